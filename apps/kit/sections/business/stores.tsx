import type { StoreVO } from '../../../../api/stores/records';
import { Check } from '../../../../zokit/form/check';
import { StoreFigures, StoreScoreRow } from '../../../../zokit/stores/figures';
import { StoreLogo } from '../../../../zokit/stores/logo';
import { MemberCard, NonMemberCard } from '../../../../zokit/stores/member-card';
import { MemberRights, merchantRights } from '../../../../zokit/stores/member-rights';
import { StoreRow } from '../../../../zokit/stores/row';
import { Sample } from '../../sample';

const store: StoreVO = {
  storeId: 1004,
  storeName: '磐石水泥旗舰店',
  supplierName: '唐山磐石水泥有限公司河北省唐山市丰润区分公司',
  provinceId: 130000,
  cityId: 130200,
};
const sum = { sumCompositeScore: 4.7, sumGoodsScore: 4.8, sumServerScore: 4.9 };
const levels = [
  { name: '铜牌客户', discount: 0.99, terms: '购物满3笔\n或消费50000元' },
  { name: '银牌客户', discount: 0.98, terms: '消费300000元' },
];

export const Stores = () => (
  <>
    <Sample wide title="StoreRow: open, closed, with a check box">
      <StoreRow store={store} />
      <StoreRow store={store} state="已关店" isClosed />
      <StoreRow store={store} lead={<Check label={store.storeName} />} isClosed />
    </Sample>
    <Sample title="StoreLogo: of a store without one" row>
      <StoreLogo size={64} />
      <StoreLogo size={48} isRound />
    </Sample>
    <Sample title="StoreFigures, StoreScoreRow">
      <StoreFigures followers={15300} goods={25} sum={sum} />
      <StoreScoreRow sum={sum} />
    </Sample>
    <Sample title="MemberCard, NonMemberCard">
      <MemberCard customerName="周建国" levelName="铜牌客户" discount={0.99} note="当前购物 3笔 消费129600元" />
      <NonMemberCard title="您还不是该店铺会员噢~" />
    </Sample>
    <Sample title="MemberRights">
      <MemberRights text={merchantRights} termsTitle="升级规则" levels={levels} />
    </Sample>
  </>
);
