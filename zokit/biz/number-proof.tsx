import { StyleSheet, Text } from 'react-native';

import { globals } from '../../core/globals';
import { theme } from '../../core/layout';
import { Card } from '../basic/card';
import { useFieldFlow } from '../form/field-flow';
import { FormItem } from '../form/form';
import { CodeField, MobileField, testCodeTel } from '../login-modal/fields';
import { FormScroll } from '../page/scroll';

const proof = '为了保障您的账户信息安全，在您变更账户重要信息时，需要对您的身份进行验证。感谢您的理解和支持！';
const noSms = '如出现收不到短信的情况，可能是由于通信网络异常造成，请您稍后重新尝试操作！';

interface HintsProps {
  /** What comes of the change, in place of why a proof is needed. */
  text?: string;
}

/** What customers should know before they change how they log in or pay. */
export const SafetyHints = ({ text = proof }: HintsProps) => (
  <>
    <Text style={styles.title}>提示</Text>
    <Text style={styles.line}>1.{text}</Text>
    <Text style={styles.line}>2.{noSms}</Text>
  </>
);

interface Props {
  mobile: string;
  code: string;
  label?: string;
  placeholder?: string;
  hint?: string;
  /** Without it the number is the account's own, and can't be changed here. */
  getMobile?: (mobile: string) => void;
  getCode: (code: string) => void;
  /** Whether a code can be sent to the number; it tells the user if not. */
  clickValid?: () => boolean;
  /** Rejects when no code was sent. */
  sendCode: () => Promise<void>;
  /** The return key in the last field. */
  onSubmit: () => unknown;
}

/** A mobile number, and the code that proves that it is at hand. */
export const NumberProof = ({ mobile, code, label = '手机号', placeholder, hint, getMobile, getCode, clickValid, sendCode, onSubmit }: Props) => {
  const flow = useFieldFlow(onSubmit);
  return (
    <FormScroll>
      <Card>
        {getMobile ? (
          <MobileField {...flow(0)} label={label} placeholder={placeholder} autoFocus={globals.keyBoardShow} defaultValue={mobile} onChange={getMobile} />
        ) : (
          <FormItem labelName={label} placeholder={mobile} />
        )}
        <CodeField
          {...flow(1, true)}
          label="验证码"
          defaultValue={code}
          onChange={getCode}
          clickValid={clickValid ?? (() => testCodeTel(mobile, '！'))}
          onSend={sendCode}
        />
      </Card>
      <SafetyHints text={hint} />
    </FormScroll>
  );
};

const styles = StyleSheet.create({
  title: { padding: theme.space.lg, paddingBottom: theme.space.xs, fontSize: theme.font.md, color: theme.color.textSecond },
  line: { paddingHorizontal: theme.space.lg, paddingBottom: theme.space.xs, fontSize: theme.font.sm, lineHeight: 20, color: theme.color.textThird },
});
