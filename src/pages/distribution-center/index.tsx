import { useEffect } from 'react';

import { isForbidden } from '../../../api/distribution/rules';
import { useCustomer } from '../../../core/login-state';
import { GoodsSharing } from '../../../zokit/share/goods-sharing';
import { StoreForbid } from '../../../zokit/biz/store-forbidden';
import { CentrePage } from '../../../zokit/distribution/centre-page';
import { HotGoodsList } from '../../../zokit/distribution/hot-goods';
import { MyUsersPanel } from '../../../zokit/distribution/users-panel';
import { page, useActions, useOpening, usePage } from './actions';
import { DistributorHeader } from './components/distributor-header';
import { EntryGrid } from './components/entry-grid';
import { InviteBanner } from './components/invite-banner';
import { PerformancePanel } from './components/performance-panel';

const Users = () => {
  const { loads } = useActions();
  return <MyUsersPanel isDistributor counts={usePage(({ main }) => main.inviteCustomer)} onRetry={loads.invited} />;
};

const HotGoods = () => {
  const { loads, startShare } = useActions();
  const { goods, isBarred } = usePage(({ main }) => ({ goods: main.hotGoodsList, isBarred: isForbidden(main.distributor) }));
  const { isDistributor } = useCustomer();
  return <HotGoodsList goods={goods} onRetry={loads.hotGoods} earning={{ isOff: isBarred || !isDistributor, onShare: startShare }} />;
};

const Sharing = () => {
  const { visible, goodsInfo, shareNum } = usePage(({ main }) => ({
    visible: main.goodsShareVisible,
    goodsInfo: main.checkedSku,
    shareNum: main.shareNum,
  }));
  const { closeShare } = useActions();
  return <GoodsSharing key={shareNum} visible={visible} goodsInfo={goodsInfo} hasOwnShop endsWithPoster onClose={closeShare} />;
};

/** A distributor's home: what was sold, by whom, and what there is to sell. */
export default page(
  () => {
    const { isDistributor } = useCustomer();
    const { followShop, whenOnTop } = useActions();
    useEffect(() => whenOnTop(() => void followShop(isDistributor)), [isDistributor, followShop, whenOnTop]);
    return (
      <>
        <CentrePage title="分销中心" opening={useOpening()}>
          <DistributorHeader />
          <PerformancePanel />
          <InviteBanner />
          <Users />
          <EntryGrid />
          <HotGoods />
        </CentrePage>
        <Sharing />
        <StoreForbid />
      </>
    );
  },
  ({ load }) => load(),
  ({ load }) => load(),
);
