import { StyleSheet, Text } from 'react-native';

import { grouponGoodsStatus } from '../../../api/goods/detail';
import { theme } from '../../../core/layout';
import { dealNotLogin, isLoginOrNotOpen } from '../../../core/login-state';
import { goTo } from '../../../core/pages';
import { noop, Relax, relaxed, type Relaxed } from '../../../core/quorra';
import { addZero } from '../../../core/util';
import { GoodsBottomBar } from '../../../zokit/goods-detail/bottom-bar';
import type { BottomBarProps } from '../../../zokit/page/bottom-bar';
import type { SpellGroupDetailStore } from '../store';

const shown = relaxed<SpellGroupDetailStore>()({ goodsInfo: 'goodsInfo', grouponDetails: 'grouponDetails', openGroup: noop });

const Offer = ({ price, text }: { price: string; text: string }) => (
  <>
    {`${price}\n`}
    <Text style={styles.small}>{text}</Text>
  </>
);

/** What the buyer can do about groups; nothing in a state that the client doesn't know. */
function groupButtons({ goodsInfo, grouponDetails, openGroup }: Relaxed<typeof shown>['relaxProps']): NonNullable<BottomBarProps['buttons']> {
  const { grouponDetailOptStatus, grouponActivity, tradeGroupon } = grouponDetails;
  switch (grouponDetailOptStatus) {
    case grouponGoodsStatus.open:
      return [{ text: <Offer price={`￥${addZero(goodsInfo.grouponPrice)}`} text={`${grouponActivity?.grouponNum ?? ''}人拼`} />, onClick: openGroup }];
    case grouponGoodsStatus.inGroup:
      return [{ text: '查看团详情', onClick: () => tradeGroupon && dealNotLogin('GroupBuyDetail', { grouponNo: tradeGroupon.grouponNo }) }];
    case grouponGoodsStatus.ended:
      return [{ text: '拼团已结束', disabled: true }];
    default:
      return [];
  }
}

/** Buys the goods alone, or with others. */
export const SpellGroupBottomBar = Relax(({ relaxProps }: Relaxed<typeof shown>) => {
  const { goodsInfoId, salePrice, marketPrice, buyPoint } = relaxProps.goodsInfo;
  const price = `￥${addZero(isLoginOrNotOpen() ? salePrice : marketPrice)}`;
  const alone = {
    text: <Offer price={buyPoint ? `${buyPoint}积分+${price}` : price} text="单独购买" />,
    isSecond: true,
    onClick: () => goTo('GoodsDetail', { skuId: goodsInfoId }),
  };
  return <GoodsBottomBar buttons={[alone, ...groupButtons(relaxProps)]} />;
}, shown);

const styles = StyleSheet.create({ small: { fontSize: theme.font.xs, fontWeight: '400' } });
