import { View } from 'react-native';

import type { EsGoodsInfo } from '../../../../api/goods/lists';
import { config } from '../../../../core/config';
import { theme } from '../../../../core/layout';
import { ProgrammeBanner } from '../../../../zokit/distribution/banner';
import { CustomerCard } from '../../../../zokit/distribution/customer-card';
import { CustomerRow } from '../../../../zokit/distribution/customer-row';
import { HotGoodsList } from '../../../../zokit/distribution/hot-goods';
import { RulesHead } from '../../../../zokit/distribution/rules-head';
import { MyUsersPanel } from '../../../../zokit/distribution/users-panel';
import { Sample } from '../../sample';

const retry = () => new Promise((resolve) => setTimeout(resolve, 2000));
const picture = (name: string) => `${config.PICTURES}/${name}.png`;

const goods: readonly EsGoodsInfo[] = [5, 0].map((stock) => ({
  id: `sku1016-${stock}`,
  goodsInfo: {
    goodsInfoId: `sku1016-${stock}`, goodsId: 'spu1016', goodsInfoName: 'PP-R 冷热给水管', specText: 'DN20 白色', goodsInfoImg: picture('pipe-0'),
    stock, marketPrice: 4.6, distributionCommission: 0.28, distributionGoodsAudit: 2, storeId: 1007, goodsEvaluateNum: 12345, goodsFavorableCommentNum: 12000,
  },
}));

const setting = { openFlag: 1, applyFlag: 1, inviteFlag: 1, shopOpenFlag: 1 };
const programme = { distributionSettingSimVO: setting, distributionCustomerSimVO: { customerId: 'C1', customerName: '林晓梅' } };
const bannerOf = () => ({ picture: picture('earning-0'), opens: 'InvitHome' as const });

export const Distribution = () => (
  <>
    <Sample title="CustomerCard, MyUsersPanel, ProgrammeBanner: there, failed" wide>
      <View style={{ paddingBottom: theme.space.md, backgroundColor: theme.color.page }}>
        <CustomerCard customer={{ customerId: 'C2', customerAccount: '', customerName: '周建国' }} programme={programme} onRetry={retry} />
        <CustomerCard customer={null} onRetry={retry} />
        <MyUsersPanel isDistributor counts={{ inviteNum: 12, validInviteNum: 10, myCustomerNum: 11 }} onRetry={retry} />
        <MyUsersPanel counts={null} onRetry={retry} />
        <ProgrammeBanner label="邀请好友" programme={programme} bannerOf={bannerOf} onRetry={retry} />
        <ProgrammeBanner label="邀请好友" programme={null} bannerOf={bannerOf} onRetry={retry} />
      </View>
    </Sample>
    <Sample title="HotGoodsList: to buy, to share" wide>
      <View style={{ paddingBottom: theme.space.md, backgroundColor: theme.color.page }}>
        <HotGoodsList goods={goods} onRetry={retry} />
        <HotGoodsList goods={goods} onRetry={retry} earning={{ isOff: false, onShare: () => undefined }} />
      </View>
    </Sample>
    <Sample title="RulesHead, CustomerRow" wide>
      <View style={{ alignItems: 'center', paddingVertical: theme.space.md, backgroundColor: theme.color.page }}>
        <RulesHead picture={picture('earning-3')} height={120} onRules={retry} />
        <View style={{ alignSelf: 'stretch' }}>
          <CustomerRow name="孙志远" since="注册时间：" time="2026-03-09T08:05:00" amount={360.5} orderNum={1} />
          <CustomerRow name="13912670107" since="首单时间：" />
        </View>
      </View>
    </Sample>
  </>
);
