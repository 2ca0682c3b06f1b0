import { StyleSheet } from 'react-native';

import { sameId } from '../../api/ids';
import { supplierType } from '../../api/orders/codes';
import { theme } from '../../core/layout';
import { useFreshInit, useParams, type Opening } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { OrderLine } from '../../zokit/biz/order-line';
import { useBackToMine } from '../../zokit/page/back-to-mine';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { Page } from '../../zokit/page/page';
import { FormScroll } from '../../zokit/page/scroll';
import { CallOffFields } from './components/call-off-form';
import { CallOffs } from './components/call-offs';
import { DemandPlanStore } from './store';

const plan = relaxed<DemandPlanStore>()({ order: 'order', form: 'form', requireId: 'requireId', changeView: noop });

/** The call-offs, or in their place the form for one. */
const Plan = Relax(({ relaxProps, opening }: Relaxed<typeof plan> & { opening: Opening }) => {
  const { order, form, requireId, changeView } = relaxProps;
  const { tid, expressPushFlag, orderPay } = useParams<'DemandPlan'>();
  const leave = useBackToMine(!!orderPay);
  const isParts = sameId(order.supplier?.supplierType, supplierType.parts);
  const head = <OrderLine type={isParts ? supplierType.parts : supplierType.materials} tid={tid} />;
  const canAdd = order.settlementType === 'SETTLE_NEXT' && (order.isShowRequire || !!requireId);
  const button = canAdd ? <BottomBar buttons={[{ text: form ? '提交要货单' : '添加要货单', onClick: changeView }]} /> : null;
  return form ? (
    <Page title={requireId ? '编辑要货单' : '添加要货单'} onLeftMenuPress={leave}>
      <FormScroll contentContainerStyle={styles.form} footer={button}>
        {head}
        <CallOffFields />
      </FormScroll>
    </Page>
  ) : (
    <Page title="要货计划" opening={opening} onLeftMenuPress={leave} footer={button}>
      <CallOffs head={head} expressPushFlag={expressPushFlag} />
    </Page>
  );
}, plan);

/** The parts of an order that its buyer calls off bit by bit. */
export default StoreProvider(DemandPlanStore)(({ store }: { store: DemandPlanStore }) => {
  const { tid } = useParams<'DemandPlan'>();
  const opening = useFreshInit(
    () => store.init(tid),
    // A form keeps the goods that it was opened with.
    () => store.state().form || store.init(tid),
  );
  return <Plan opening={opening} />;
});

const styles = StyleSheet.create({
  form: { paddingBottom: theme.space.md },
});
