import { StyleSheet, View } from 'react-native';

import { isOffShelf } from '../../api/goods/rules';
import type { GrouponInstanceWithCustomerInfoVO } from '../../api/groupon/records';
import { theme } from '../../core/layout';
import { dealNotLogin } from '../../core/login-state';
import { useInit, useParams, useShownAgain, type Opening } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { Card } from '../../zokit/basic/card';
import { ZOGrouponChoose } from '../../zokit/goods-choose/groupon-choose';
import { GoodsCouponRow } from '../../zokit/goods-detail/coupon-row';
import { GoodsCouponSheet } from '../../zokit/goods-detail/coupon-sheet';
import { GoodsDescription } from '../../zokit/goods-detail/description';
import { GoodsPageFrame } from '../../zokit/goods-detail/frame';
import { GoodsGallery } from '../../zokit/goods-detail/gallery';
import { GoodsSpecRow } from '../../zokit/goods-detail/spec-row';
import { GoodsStoreCard } from '../../zokit/goods-detail/store-card';
import { GoodsTitle } from '../../zokit/goods-detail/title';
import { OpenGroups } from '../../zokit/groupon/open-groups';
import { useRenewAtEnd } from '../../zokit/basic/renew-at-end';
import { GroupRules } from '../../zokit/groupon/rules-strip';
import { WaitingGroups } from '../../zokit/groupon/waiting-groups';
import { SpellGroupBottomBar } from './components/bottom-bar';
import { SpellGroupCountdownStrip } from './components/countdown-strip';
import { SpellGroupJoinNotice } from './components/join-notice';
import { SpellGroupPriceBlock } from './components/price-block';
import { SpellGroupTopMenu } from './components/top-menu';
import { SpellGroupDetailStore } from './store';

/** Also for visitors, who see in the chooser what there is. */
const SpellGroupSpecRow = Relax(
  ({ relaxProps: { changeRetailSaleVisible } }) => <GoodsSpecRow onPress={() => changeRetailSaleVisible(true)} />,
  relaxed<SpellGroupDetailStore>()({ changeRetailSaleVisible: noop }),
);

const SpellGroupChooser = Relax(({ relaxProps: { spuContext, grouponDetails, showRetailSaleVisible, changeRetailSaleVisible, changeSpecVisibleAndRender, renewGroups } }) => (
  <ZOGrouponChoose
    openGroupon
    data={spuContext}
    grouponData={grouponDetails}
    visible={showRetailSaleVisible}
    changeSpecVisible={changeRetailSaleVisible}
    dataCallBack={changeSpecVisibleAndRender}
    onRefused={renewGroups}
  />
), relaxed<SpellGroupDetailStore>()({
  spuContext: 'spuContext',
  grouponDetails: 'grouponDetails',
  showRetailSaleVisible: 'showRetailSaleVisible',
  changeRetailSaleVisible: noop,
  changeSpecVisibleAndRender: noop,
  renewGroups: noop,
}));

const join = ({ grouponNo }: GrouponInstanceWithCustomerInfoVO) => dealNotLogin('GroupBuyDetail', { grouponNo });

const shown = relaxed<SpellGroupDetailStore>()({
  goodsInfos: 'goodsInfos',
  grouponDetails: 'grouponDetails',
  grouponInsts: 'grouponInsts',
  waitGroupModal: 'waitGroupModal',
  toggleWaitGroupModal: noop,
  renewGroups: noop,
});

const Content = Relax(({ relaxProps, opening }: Relaxed<typeof shown> & { opening: Opening }) => {
  const { goodsInfos, grouponDetails, grouponInsts, waitGroupModal, toggleWaitGroupModal, renewGroups } = relaxProps;
  const renewAtEnd = useRenewAtEnd(renewGroups);
  const row = { button: '立即参团', disabled: goodsInfos.every(isOffShelf), isWhole: true, onPress: join };
  return (
    <GoodsPageFrame
      opening={opening}
      top={
        <>
          <SpellGroupTopMenu />
          <SpellGroupJoinNotice />
        </>
      }
      footer={
        <>
          <SpellGroupBottomBar />
          <SpellGroupChooser />
          <GoodsCouponSheet />
          <WaitingGroups
            {...row}
            visible={waitGroupModal}
            grouponActivityId={grouponDetails.grouponActivity?.grouponActivityId}
            onClose={() => toggleWaitGroupModal(false)}
          />
        </>
      }
    >
      <GoodsGallery />
      <SpellGroupCountdownStrip onOver={renewAtEnd} />
      <View style={styles.head}>
        <SpellGroupPriceBlock />
        <GoodsTitle withoutFollow />
      </View>
      <Card>
        <GoodsCouponRow />
        <SpellGroupSpecRow />
      </Card>
      <OpenGroups {...row} groups={grouponInsts} onOver={renewAtEnd} onMore={() => toggleWaitGroupModal(true)} />
      <GoodsStoreCard withFigures withScores />
      <GroupRules />
      <GoodsDescription />
    </GoodsPageFrame>
  );
}, shown);

/** A goods that several buyers get for less. */
const SpellGroupDetail = ({ store }: { store: SpellGroupDetailStore }) => {
  const { skuId } = useParams<'SpellGroupDetail'>();
  const opening = useInit(() => store.init(skuId));
  useShownAgain((isOutdated) => {
    if (opening.phase !== 'ready') return;
    // Prices may have changed while the client lay in the background.
    if (isOutdated) return void store.init(store.state().goodsInfo.goodsInfoId);
    void store.renewGroups();
    void store.fetchFollow();
  });
  return <Content opening={opening} />;
};

export default StoreProvider(SpellGroupDetailStore)(SpellGroupDetail);

const styles = StyleSheet.create({
  head: { gap: theme.space.md, padding: theme.space.lg, backgroundColor: theme.color.card },
});
