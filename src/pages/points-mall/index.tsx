import { View } from 'react-native';

import { sameId } from '../../../api/ids';
import type { PointsCouponVO, PointsGoodsVO } from '../../../api/points/records';
import { popupPages } from '../../../api/popup';
import { theme } from '../../../core/layout';
import { useUncovered } from '../../../core/page';
import { ZOIntegralFooter } from '../../../zokit/biz/footers';
import { usePointsOff } from '../../../zokit/biz/switched-off';
import { HotExchange } from '../../../zokit/biz/hot-exchange';
import { ZoListView } from '../../../zokit/list/list-view';
import { PopupAdModal } from '../../../zokit/overlay/popup-ad';
import { usePopups } from '../../../zokit/overlay/popups';
import { ZOEmpty } from '../../../zokit/page/empty';
import { Notice } from '../../../zokit/page/notice';
import { Page } from '../../../zokit/page/page';
import { page, useActions, usePage } from './actions';
import { PointsCateSortBar } from './components/cate-sort-bar';
import { PointsExchangeModal } from './components/exchange';
import { PointsMemberHeader } from './components/member-header';
import { PointsCouponCard, PointsGoodsCard } from './components/rows';
import { rowsOf } from './list';

type Row = PointsGoodsVO | PointsCouponVO;

const PointsHotExchange = () => <HotExchange goods={usePage(({ main }) => main.hotExchange)} />;

const renderHeader = () => (
  <View style={{ paddingBottom: theme.space.md }}>
    <PointsMemberHeader />
    <PointsHotExchange />
  </View>
);

const renderPinned = () => <PointsCateSortBar />;

interface Extra {
  latest: readonly Partial<PointsCouponVO>[];
  onExchange: (coupon: PointsCouponVO) => unknown;
}

// While one list is loading, the rows of the other are still there.
const renderRow = (row: Row, { latest, onExchange }: Extra) => {
  if ('pointsGoodsId' in row) return <PointsGoodsCard pointGoods={row} />;
  const known = latest.find(({ pointsCouponId }) => sameId(pointsCouponId, row.pointsCouponId));
  return <PointsCouponCard pointCoupon={{ ...row, ...known }} onExchange={onExchange} />;
};

const PointsMallList = () => {
  const { pointsCouponListFlag, latestPointsCouponInfoList: latest, ...choice } = usePage(({ main }) => main);
  const { isPayPwdValid, rowsAsked, loadWithRows, keepRenewal } = useActions();
  return (
    <ZoListView<Row, unknown, Extra>
      {...rowsOf({ pointsCouponListFlag, ...choice })}
      keyProps={pointsCouponListFlag ? 'pointsCouponId' : 'pointsGoodsId'}
      onAsked={rowsAsked}
      onRenewed={loadWithRows}
      toRefresh={keepRenewal}
      isFreshOnReturn
      extraData={{ latest, onExchange: isPayPwdValid }}
      renderHeader={renderHeader}
      renderPinned={renderPinned}
      renderRow={renderRow}
      renderEmpty={() => (
        <ZOEmpty emptyImg="gift-outline" desc={pointsCouponListFlag ? '没有符合您要求的优惠券~' : '没有符合您要求的商品~'} />
      )}
      endSpace={theme.space.md}
    />
  );
};

/** What the shop gives for points: goods on pages of their own, coupons right here. */
export default page(
  () => {
    const popups = usePopups(popupPages.pointsMall);
    const { refresh } = useActions();
    const isOff = usePointsOff();
    useUncovered(refresh);
    return (
      <>
        <Page title="积分商城" footer={<ZOIntegralFooter currTab="积分商城" />}>
          {isOff ? (
            <>
              <PointsMemberHeader />
              <Notice icon="gift-outline" text="商城暂未开放积分兑换" />
            </>
          ) : (
            <PointsMallList />
          )}
        </Page>
        <PointsExchangeModal />
        <PopupAdModal {...popups} />
      </>
    );
  },
  ({ load }) => load(),
);
