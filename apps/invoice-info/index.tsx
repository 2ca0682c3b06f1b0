import { ScrollView, StyleSheet } from 'react-native';

import { sameId } from '../../api/ids';
import { invoiceType } from '../../api/orders/codes';
import { tradeBaseController } from '../../api/orders/operations';
import type { Invoice } from '../../api/orders/records';
import { theme } from '../../core/layout';
import { useParams } from '../../core/page';
import { Card } from '../../zokit/basic/card';
import { Fact } from '../../zokit/basic/fact';
import { Page } from '../../zokit/page/page';
import { useRecord } from '../../zokit/page/use-record';

const InvoiceFacts = ({ type, generalInvoice = {}, specialInvoice = {}, projectName, contacts, phone, address }: Invoice) => {
  const isSpecial = sameId(type, invoiceType.special);
  const isPersonal = Number(generalInvoice.flag ?? 0) === 0;
  return (
    <Card style={styles.card}>
      <Fact label="发票信息">{isSpecial ? '增值税专用发票' : '普通发票'}</Fact>
      {isSpecial ? (
        <>
          <Fact label="单位全称">{specialInvoice.companyName}</Fact>
          <Fact label="纳税人识别号">{specialInvoice.identification}</Fact>
          <Fact label="注册电话">{specialInvoice.phoneNo}</Fact>
          <Fact label="注册地址">{specialInvoice.address}</Fact>
          <Fact label="银行基本户号">{specialInvoice.account}</Fact>
          <Fact label="开户行">{specialInvoice.bank}</Fact>
        </>
      ) : (
        <>
          <Fact label="发票抬头">{isPersonal ? '个人' : generalInvoice.title}</Fact>
          {isPersonal ? null : <Fact label="纳税人识别号">{generalInvoice.identification || '无'}</Fact>}
        </>
      )}
      <Fact label="开票项目">{projectName || '无'}</Fact>
      <Fact label="发票收货地址">{[contacts, phone, address].filter(Boolean).join(' ') || '无'}</Fact>
    </Card>
  );
};

/** The invoice that the buyer asked for with an order. */
const InvoiceInfo = () => {
  const { tid = '' } = useParams<'InvoiceInfo'>();
  const { record: invoice, opening } = useRecord((page) => page.read(tradeBaseController.invoice.ask(tid, 0)));
  return (
    <Page title="发票信息" opening={opening}>
      <ScrollView>{invoice ? <InvoiceFacts {...invoice} /> : null}</ScrollView>
    </Page>
  );
};
export default InvoiceInfo;

const styles = StyleSheet.create({
  card: { paddingVertical: theme.space.sm },
});
