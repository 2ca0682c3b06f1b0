/*
 * Lists the buyer's demand sheets, filtered by business line and search words. The store holds
 * both the chosen tab key and the request form; ListFilters shows the tabs, and the form goes to
 * ZoListView as the parameters of its page request. Filters and Sheets each take from the store
 * just the one value they draw from, and pressing a row opens the sheet's detail page by id.
 */
import { StyleSheet, Text, View } from 'react-native';

import { demandController } from '../../api/demands/operations';
import type { DemandSheet } from '../../api/demands/records';
import { demandStateText } from '../../api/demands/rules';
import { isOfLine, supplierType } from '../../api/orders/codes';
import { theme } from '../../core/layout';
import { useInit, useParams } from '../../core/page';
import { goTo } from '../../core/pages';
import { Relax, relaxed, StoreProvider } from '../../core/quorra';
import { Icon } from '../../zokit/basic/icon';
import { BusinessTag } from '../../zokit/biz/business-tag';
import { ZoListView } from '../../zokit/list/list-view';
import { ListFilters } from '../../zokit/orders/list-filters';
import { OrderCard } from '../../zokit/orders/order-card';
import { useBackToMine } from '../../zokit/page/back-to-mine';
import { ZOEmpty } from '../../zokit/page/empty';
import { Page } from '../../zokit/page/page';
import { DemandSheetListStore } from './store';

/** By business line. */
const tabs = [
  { key: '', label: '全部' },
  { key: '1', label: '商砼业务' },
  { key: '2', label: '建筑材料' },
  { key: '4', label: '设备租赁' },
  { key: '3', label: '检测服务' },
  { key: '5', label: '备品配件' },
];

/**
 * A state without a text of its own is shown by its raw code, so an unexpected one stays visible.
 * The energy line gets no business tag.
 */
const renderRow = ({ id, auditState, supplier, projectInfo, consignee }: DemandSheet) => (
  <OrderCard
    tag={isOfLine(supplier?.supplierType, supplierType.energy) ? null : <BusinessTag type={supplier?.supplierType} />}
    title={id}
    state={demandStateText[auditState ?? ''] ?? auditState}
    isOver={auditState === 'REJECTED'}
    onOpen={() => goTo('DemandSheetDetail', { id })}
  >
    <View style={styles.texts}>
      {/* A lease has no project. */}
      {projectInfo?.projectName ? <Text style={styles.project}>{projectInfo.projectName}</Text> : null}
      <Text style={styles.note}>{projectInfo?.orderBuyer}</Text>
      <View style={styles.place}>
        <Icon name="location-outline" size={14} color={theme.color.textThird} />
        <Text style={styles.note}>{consignee?.detailAddress}</Text>
      </View>
    </View>
  </OrderCard>
);

/**
 * The key is one of those in tabs, where '4' stands for leases. The store's formOf turns the same
 * key into supplierType, so '4' filters by '4' and the empty key by null, meaning all lines.
 */
const Filters = Relax(
  // Leases are searched by number alone.
  ({ relaxProps: { key } }) => <ListFilters tabs={tabs} placeholder={key === '4' ? '请输入需求单号' : '请输入需求单号/工程名称'} />,
  relaxed<DemandSheetListStore>()({ key: 'key' }),
);

/**
 * The form serves twice: as request parameters, and for its keywords, which tell the empty view
 * what was searched for.
 */
const Sheets = Relax(
  ({ relaxProps: { form } }) => (
    <ZoListView
      url={demandController.page.path}
      params={form}
      isFreshOnReturn
      renderRow={renderRow}
      renderEmpty={() => <ZOEmpty emptyImg="receipt-outline" desc="您暂时还没有需求单哦" searchedFor={form.keywords} isToGoodsList />}
      endSpace={theme.space.md}
    />
  ),
  relaxed<DemandSheetListStore>()({ form: 'form' }),
);

/** What the buyer has asked the stores for. */
export default StoreProvider(DemandSheetListStore)(({ store }: { store: DemandSheetListStore }) => {
  const { tabKey, orderPay } = useParams<'DemandSheetList'>();
  // The tab named in the route is handed to the store as the page opens, so a link can lead
  // straight to one business line.
  const opening = useInit(() => store.init(tabKey));
  return (
    <Page title="需求单列表" opening={opening} onLeftMenuPress={useBackToMine(!!orderPay)}>
      <Filters />
      <Sheets />
    </Page>
  );
});

/**
 * Text doesn't shrink in a React Native row unless told to; flexShrink lets a long address wrap
 * beside the location icon.
 */
const styles = StyleSheet.create({
  texts: { gap: theme.space.xs, paddingHorizontal: theme.space.lg, paddingBottom: theme.space.lg },
  project: { fontSize: theme.font.lg, lineHeight: 22, fontWeight: '600', color: theme.color.text },
  note: { flexShrink: 1, fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textSecond },
  place: { flexDirection: 'row', gap: 2, paddingTop: 2 },
});
