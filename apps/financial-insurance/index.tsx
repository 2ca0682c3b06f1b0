import { StyleSheet, Text, View } from 'react-native';

import { insIntentionController } from '../../api/insurance/operations';
import type { InsIntentionVO } from '../../api/insurance/records';
import { theme } from '../../core/layout';
import { useParams } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { Card, CardHead } from '../../zokit/basic/card';
import { ZoListView } from '../../zokit/list/list-view';
import { useBackToMine } from '../../zokit/page/back-to-mine';
import { ZOEmpty } from '../../zokit/page/empty';
import { Page } from '../../zokit/page/page';
import { SearchRow } from '../../zokit/page/search-field';
import { FinancialInsuranceStore } from './store';

const renderRow = ({ insCode, name, mobile }: InsIntentionVO) => (
  <Card>
    <CardHead title={insCode} state="已提交" />
    <View style={styles.person}>
      <Text style={styles.name}>{name}</Text>
      <Text style={styles.mobile}>{mobile}</Text>
    </View>
  </Card>
);

const Intentions = Relax(
  ({ relaxProps: { form, handleQueryString } }) => (
    <>
      <SearchRow value={form.insCode} onChange={handleQueryString} placeholder="请输入单号" />
      <ZoListView<InsIntentionVO>
        url={insIntentionController.page.path}
        params={form}
        renderRow={renderRow}
        renderEmpty={() => <ZOEmpty emptyImg="receipt-outline" desc="您暂时还没有业务单哦" searchedFor={form.insCode} isToGoodsList />}
        endSpace={theme.space.md}
      />
    </>
  ),
  relaxed<FinancialInsuranceStore>()({ form: 'form', handleQueryString: noop }),
);

/** What the customer wants to have insured. */
export default StoreProvider(FinancialInsuranceStore)(() => {
  const { orderPay } = useParams<'FinancialInsurance'>();
  return (
    <Page title="金融服务" onLeftMenuPress={useBackToMine(!!orderPay)}>
      <Intentions />
    </Page>
  );
});

const styles = StyleSheet.create({
  person: { gap: 2, paddingHorizontal: theme.space.lg, paddingBottom: theme.space.md },
  name: { fontSize: theme.font.lg, lineHeight: 24, fontWeight: '600', color: theme.color.text },
  mobile: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textThird },
});
