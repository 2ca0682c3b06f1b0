import type { Id } from '../../api/client';
import { customerAccountBaseController as accounts } from '../../api/customers/operations';
import type { CustomerAccountVO } from '../../api/customers/records';
import { tip } from '../../core/msg';
import { isDone, isThere, once } from '../../core/once';
import { useInit, useParams } from '../../core/page';
import { goBack } from '../../core/pages';
import { Actor, noop, Relax, relaxed, Store, StoreProvider } from '../../core/quorra';
import { FormRegexUtil, trimTexts } from '../../core/valid';
import { useAction } from '../../zokit/basic/action';
import { Card } from '../../zokit/basic/card';
import { ownChanges } from '../../zokit/form/changes';
import { useFieldFlow } from '../../zokit/form/field-flow';
import { FormInput } from '../../zokit/form/form';
import { readStored } from '../../zokit/form/stored';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { Page } from '../../zokit/page/page';
import { FormScroll } from '../../zokit/page/scroll';

/** What an account is known by: bank, holder and number belong together. */
const fields = ['customerBankName', 'customerAccountName', 'customerAccountNo'] as const;

const newAccount: CustomerAccountVO = { customerAccountId: '', customerBankName: '', customerAccountName: '', customerAccountNo: '' };

const isNew = (accountId: Id | undefined): boolean => !accountId || accountId === -1 || accountId === '-1';

class UserAccountEditActor extends Actor<{ account: CustomerAccountVO }> {
  defaultState() {
    return { account: newAccount };
  }
}

export class UserAccountEditStore extends Store<UserAccountEditActor> {
  private readonly changes = ownChanges<CustomerAccountVO>(fields);
  private readonly add = once(this, {
    list: async (ask) => {
      const answer = await ask(() => accounts.findAll.ask());
      return answer && (answer.context ?? []);
    },
    isIt: (one, sent: CustomerAccountVO) => fields.every((field) => String(one[field]) === String(sent[field])),
  });

  bindActor() {
    return [new UserAccountEditActor()];
  }

  async init(accountId?: Id): Promise<boolean> {
    if (isNew(accountId)) return true;
    const stored = await this.read(accounts.findById.ask(accountId!));
    // The record need not name itself.
    if (stored) this.set({ account: this.changes.over({ ...stored, customerAccountId: String(accountId) }) });
    return !!stored;
  }

  changeValue(change: Partial<CustomerAccountVO>): void {
    this.set({ account: this.changes.add(this.state().account, change) });
  }

  async doSave(): Promise<void> {
    const account = trimTexts(this.state().account);
    if (!FormRegexUtil(account.customerBankName, '开户行', { required: true, maxLength: 50 })) return;
    if (!FormRegexUtil(account.customerAccountName, '账户名称', { required: true, maxLength: 50 })) return;
    if (!FormRegexUtil(account.customerAccountNo, '账号', { required: true, maxLength: 30 })) return;
    const { customerAccountId } = account;
    if (customerAccountId) {
      const stored = await readStored(() => accounts.findById.ask(customerAccountId));
      if (!stored || !(await this.send(accounts.editCustomerAccount.ask(trimTexts({ ...this.changes.over(stored), customerAccountId }))))) return;
      tip('编辑成功');
    } else {
      const sent = await this.add(account, () => accounts.addCustomerAccount.ask(account));
      if (!isThere(sent)) return;
      if (isDone(sent)) tip('新增成功');
    }
    this.ifOnTop(goBack);
  }
}

const right = { textAlign: 'right' } as const;

const AccountForm = Relax(
  ({ relaxProps: { account, changeValue, doSave } }) => {
    const { run } = useAction(doSave);
    const flow = useFieldFlow(run);
    return (
      <FormScroll footer={<BottomBar buttons={[{ text: '保存', onClick: run }]} />}>
        <Card>
          <FormInput
            {...flow(0)}
            textAlignRight={right}
            label="开户行"
            placeholder="请输入您开户行的名称"
            maxLength={50}
            defaultValue={account.customerBankName}
            onChange={(customerBankName) => changeValue({ customerBankName })}
          />
          <FormInput
            {...flow(1)}
            textAlignRight={right}
            label="账户名称"
            placeholder="请输入您的账户名称"
            maxLength={50}
            defaultValue={account.customerAccountName}
            onChange={(customerAccountName) => changeValue({ customerAccountName })}
          />
          <FormInput
            {...flow(2, true)}
            textAlignRight={right}
            label="账号"
            placeholder="请输入您的账号"
            maxLength={30}
            keyboardType="number-pad"
            defaultValue={account.customerAccountNo}
            onChange={(customerAccountNo) => changeValue({ customerAccountNo })}
          />
        </Card>
      </FormScroll>
    );
  },
  relaxed<UserAccountEditStore>()({ account: 'account', changeValue: noop, doSave: noop }),
);

/** A new bank account, or one that is being changed. */
export default StoreProvider(UserAccountEditStore)(({ store }: { store: UserAccountEditStore }) => {
  const { accountId } = useParams<'UserAccountEdit'>();
  const opening = useInit(() => store.init(accountId));
  return (
    <Page title={isNew(accountId) ? '新增银行账户' : '编辑银行账户'} opening={opening}>
      <AccountForm />
    </Page>
  );
});
