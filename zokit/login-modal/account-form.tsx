/*
 * Collects the number, code and password of a registration and writes every edit straight into the
 * account store, so the component holds no copy of its own. Values come down through `relaxProps`
 * and go back through `setFieldValue`, one field per call. Sending the code and submitting are
 * left to the props.
 */
import { noop, Relax, relaxed, type Relaxed } from '../../core/quorra';
import { useFieldFlow } from '../form/field-flow';
import type { AccountStore } from './account-store';
import { CodeField, MobileField, PasswordField, testCodeTel } from './fields';

/**
 * The strings name fields of the store's state; `noop` stands in the place of its method
 * `setFieldValue`.
 */
const accountForm = relaxed<AccountStore>()({
  registerAccount: 'registerAccount',
  registerCode: 'registerCode',
  registerPass: 'registerPass',
  showRegisterPass: 'showRegisterPass',
  setFieldValue: noop,
});

interface Props {
  /**
   * Gets the number from the store, the same value that `clickValid` tests.
   */
  sendCode: (mobile: string) => Promise<void>;
  onSubmit: () => unknown;
}

/** Number, code and password of a new account, a person's or a company's. */
export const AccountForm = Relax(({ relaxProps, sendCode, onSubmit }: Relaxed<typeof accountForm> & Props) => {
  // The indices follow the fields from top to bottom, and `true` goes with the last one.
  const flow = useFieldFlow(onSubmit);
  const { registerAccount, registerCode, registerPass, showRegisterPass, setFieldValue } = relaxProps;
  return (
    <>
      <MobileField
        {...flow(0)}
        placeholder="请输入您的手机号码"
        defaultValue={registerAccount}
        onChange={(value) => setFieldValue({ field: 'registerAccount', value })}
      />
      <CodeField
        {...flow(1)}
        defaultValue={registerCode}
        onChange={(value) => setFieldValue({ field: 'registerCode', value })}
        clickValid={() => testCodeTel(registerAccount)}
        onSend={() => sendCode(registerAccount)}
      />
      <PasswordField
        {...flow(2, true)}
        isNew
        placeholder="请输入6-16位字母或数字密码"
        defaultValue={registerPass}
        onChange={(value) => setFieldValue({ field: 'registerPass', value })}
        shown={showRegisterPass}
        onToggle={() => setFieldValue({ field: 'showRegisterPass', value: !showRegisterPass })}
      />
    </>
  );
}, accountForm);
