import { payBaseController } from '../../api/payment/operations';
import { goTo } from '../../core/pages';
import { optional } from '../../core/visit';
import { Card } from '../../zokit/basic/card';
import { FormSelect } from '../../zokit/form/form';
import { Page } from '../../zokit/page/page';
import { useRecord } from '../../zokit/page/use-record';

/** The way to all that concerns the customer's money and invoices. */
export default function UserFinance() {
  const { record } = useRecord(({ read }) => read(payBaseController.enterpriseBankConfig.ask(), optional));
  return (
    <Page title="财务信息">
      <Card>
        <FormSelect label="银行账户" onPress={() => goTo('UserAccount')} />
        <FormSelect label="增票资质" onPress={() => goTo('UserInvoice')} />
        {/* The addresses only serve payments by enterprise online banking. */}
        {record?.payGateway?.isOpen === 1 ? <FormSelect label="财务邮箱" onPress={() => goTo('UserEmail')} /> : null}
      </Card>
    </Page>
  );
}
