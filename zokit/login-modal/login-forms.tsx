/*
 * Offers two ways to fill in a login, by password or by code, and the foot of the page. The forms
 * keep no text themselves: values come from the owner and each edit goes back through a setter.
 * Both submit by the return key in their last field. For a code, the number is tested here first,
 * while the sending is left to the owner.
 */
import { View } from 'react-native';

import { testTel } from '../../core/field-tests';
import { theme } from '../../core/layout';
import { tipped } from '../../core/page';
import { OwnerLine } from '../biz/owner-line';
import { useFieldFlow } from '../form/field-flow';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';
import { CodeField, MobileField, PasswordField } from './fields';
import { TextLink } from './parts';

/**
 * Common to both forms. Since the number is held by the owner, it can outlast a switch from one
 * form to the other.
 */
interface FormProps {
  account: string;
  setAccount: (text: string) => void;
  /** The return key in the last field. */
  onSubmit: () => unknown;
  /**
   * Puts the cursor in the number field, the first of either form.
   */
  autoFocus?: boolean;
}

/**
 * The owner also holds whether the password is readable; `showPass` is called by the eye button
 * and has to flip `isShowpwd`.
 */
interface PasswordFormProps extends FormProps {
  password: string;
  setPassword: (text: string) => void;
  isShowpwd: boolean;
  showPass: () => void;
  forgetPass: () => void;
}

export function PasswordForm({ account, setAccount, onSubmit, autoFocus, ...props }: PasswordFormProps) {
  // Field 0 is the number and field 1 the password; `true` marks the last one, where the return
  // key submits instead of moving on.
  const flow = useFieldFlow(onSubmit);
  return (
    <>
      <MobileField {...flow(0)} placeholder="请输入手机号" autoFocus={autoFocus} defaultValue={account} onChange={setAccount} />
      <PasswordField
        {...flow(1, true)}
        placeholder="请输入密码"
        defaultValue={props.password}
        onChange={props.setPassword}
        shown={props.isShowpwd}
        onToggle={props.showPass}
      >
        <TextLink text="忘记密码" onPress={props.forgetPass} />
      </PasswordField>
    </>
  );
}

/**
 * `sendCode` gets the number as an argument and has to reject on failure, because the send button
 * resets on an error.
 */
interface CodeFormProps extends FormProps {
  verificationCode: string;
  setVerificationCode: (text: string) => void;
  /** Rejects when no code was sent. */
  sendCode: (mobile: string) => Promise<void>;
}

/**
 * Both the test and the sending use the `account` of the latest render. The owner therefore has to
 * pass the new text back down after `setAccount`, or the code would go to the number typed before.
 */
export function CodeForm({ account, setAccount, onSubmit, autoFocus, ...props }: CodeFormProps) {
  const flow = useFieldFlow(onSubmit);
  return (
    <>
      <MobileField {...flow(0)} placeholder="请输入手机号" autoFocus={autoFocus} defaultValue={account} onChange={setAccount} />
      <CodeField
        {...flow(1, true)}
        defaultValue={props.verificationCode}
        onChange={props.setVerificationCode}
        clickValid={() => testTel(account)}
        onSend={() => props.sendCode(account)}
      />
    </>
  );
}

/** The foot of a login page: login by WeChat, if the shop offers it, and whose shop it is. */
export const LoginFoot = ({ size, onWechat }: { size: number; onWechat?: () => Promise<void> }) => (
  <View style={{ alignItems: 'center', gap: theme.space.lg }}>
    {onWechat ? (
      <Touch
        aria-label="微信登录"
        // Can be pressed again at any time: the end of a login without an answer takes a while to tell.
        onPress={() => void onWechat().catch(tipped)}
        style={{
          width: size,
          height: size,
          alignItems: 'center',
          justifyContent: 'center',
          borderRadius: size / 2,
          backgroundColor: '#07c160',
        }}
      >
        <Icon name="logo-wechat" size={size * 0.55} color={theme.color.onMain} />
      </Touch>
    ) : null}
    <OwnerLine />
  </View>
);
