import { ScrollView, StyleSheet } from 'react-native';

import { sameId } from '../../api/ids';
import { supplierType, type SupplierType } from '../../api/orders/codes';
import { theme } from '../../core/layout';
import { useFreshInit, useParams } from '../../core/page';
import { Relax, relaxed, StoreProvider } from '../../core/quorra';
import { HintBar } from '../../zokit/basic/hint-bar';
import { AddressCard } from '../../zokit/biz/address-card';
import { OrderAmounts, OrderRemarks } from '../../zokit/orders/detail-parts';
import { Page } from '../../zokit/page/page';
import { isBookingSaleGoodsQL } from './actor';
import { BookingAmounts } from './components/booking';
import { ContractCard, OrderFacts, ProjectCard } from './components/facts';
import { OrderDetailFooter } from './components/footer';
import { OrderGoods } from './components/goods';
import { ForemenCard, PlantCard } from './components/plant';
import { OrderDetailStore } from './store';

const Content = Relax(
  ({ relaxProps: { detail, isBookingSaleGoods } }) => {
    const { consignee, projectInfo, planningInfo, settlementType, supplier, orderTypeFlag, contractSuspend } = detail;
    const isOf = (...lines: readonly SupplierType[]) => lines.some((line) => sameId(supplier?.supplierType, line));
    const { concrete, materials, parts, energy } = supplierType;
    const isRequisition = orderTypeFlag === 'REQUISITION_PURCHASING' && isOf(materials, parts);
    const foremen = planningInfo?.declarationForemanList ?? [];
    return (
      <>
        {contractSuspend ? <HintBar isAlarm text="当前合同逾期未回款，请联系业务员!" /> : null}
        <ScrollView contentContainerStyle={styles.content}>
          <OrderFacts order={detail} />
          <AddressCard address={consignee?.detailAddress} name={consignee?.name} phone={consignee?.phone} />
          {projectInfo?.orderBuyer ? <ProjectCard order={detail} /> : null}
          <OrderGoods order={detail} isBookingSaleGoods={isBookingSaleGoods} />
          {isOf(concrete) && settlementType === 'SETTLE_NEXT' ? <ContractCard order={detail} /> : null}
          {isOf(concrete) && foremen.length ? <ForemenCard foremen={foremen} /> : null}
          {isBookingSaleGoods || isRequisition ? null : <OrderRemarks order={detail} />}
          {isOf(concrete) ? <PlantCard /> : null}
          {isBookingSaleGoods ? <BookingAmounts /> : isOf(concrete, materials, energy) ? null : <OrderAmounts order={detail} />}
        </ScrollView>
      </>
    );
  },
  relaxed<OrderDetailStore>()({ detail: 'detail', isBookingSaleGoods: isBookingSaleGoodsQL }),
);

/** One order of the buyer, of whatever business line, with what can be done next. */
export default StoreProvider(OrderDetailStore)(({ store }: { store: OrderDetailStore }) => {
  const { oId, demendFlag } = useParams<'OrderDetail'>();
  const opening = useFreshInit(
    () => store.init(oId, !!demendFlag),
    () => store.refresh(),
  );
  return (
    <Page title="订单详情" opening={opening} footer={<OrderDetailFooter />}>
      <Content />
    </Page>
  );
});

const styles = StyleSheet.create({
  content: { paddingBottom: theme.space.md },
});
