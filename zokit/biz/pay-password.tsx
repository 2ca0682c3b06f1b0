import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';

import { customerBaseController } from '../../api/customers/operations';
import type { CustomerVO } from '../../api/customers/records';
import { customerBalanceBaseController } from '../../api/payment/operations';
import { config } from '../../core/config';
import { globals } from '../../core/globals';
import { theme } from '../../core/layout';
import { tip } from '../../core/msg';
import { goTo } from '../../core/pages';
import { momentOf, shopNow } from '../../core/shop-time';
import { optional, Visit, type VisitCalls } from '../../core/visit';
import { useAction } from '../basic/action';
import { Touch } from '../basic/touch';
import { Confirm, DialogCard } from '../overlay/dialog';
import { Overlay } from '../overlay/overlay';

const NONE_SET = 'K-010206';

/**
 * Whether a page may ask for the pay password. If not, the customer has been told why, or is led to set one. Takes the
 * calls of the page: `await canPayByPassword(this)`.
 */
export async function canPayByPassword({ ask, ifOnTop }: Pick<VisitCalls, 'ask' | 'ifOnTop'>): Promise<boolean> {
  const answer = await ask(customerBalanceBaseController.isPayPwdValid.ask(), { codes: [NONE_SET] });
  if (answer?.code !== NONE_SET) return !!answer;
  ifOnTop(() =>
    Confirm({
      text: '您还没有设置支付密码，暂时无法使用积分支付',
      cancelText: '取消',
      okText: '设置支付密码',
      okFn: () => goTo('PayPassword'),
    }),
  );
  return false;
}

const TRIES = 3;
const FREEZE_MINUTES = 30;
const FROZEN = `账户已冻结，请${FREEZE_MINUTES}分钟后重试`;

/** A phone whose clock puts the lock into the future can't tell, and leaves it to the shop. */
const isFrozen = ({ payLockTime }: CustomerVO): boolean => {
  const minutes = payLockTime ? (shopNow() - momentOf(payLockTime)) / 60_000 : FREEZE_MINUTES;
  return minutes >= 0 && minutes < FREEZE_MINUTES;
};

/** After a refusal. Where the shop has counted nothing, it has not judged the password either. */
const warningOf = ({ payErrorTime }: CustomerVO): string => {
  if (!payErrorTime) return '';
  return payErrorTime < TRIES ? `密码错误，还有${TRIES - payErrorTime}次机会` : FROZEN;
};

/** Requests that always come back: the dialog sees for itself whether it is still the same. */
const { send } = new Visit();
const readCustomer = async () => (await send(customerBaseController.getLoginCustomerInfo.ask(), optional))?.context;

interface Props {
  visible: boolean;
  onClose: () => void;
  /** Goes on with the right password. The dialog stays until its owner closes it, and can't be left meanwhile. */
  onAccepted: (password: string) => unknown;
}

/** Asks for the customer's pay password and has the shop check it, before money or points are spent. */
export const PayPassword = ({ visible, onClose, onAccepted }: Props) => {
  const [typed, setTyped] = useState('');
  const [warning, setWarning] = useState('');
  /** The present opening; what was asked for in an earlier one comes to nothing. */
  const opening = useRef<object>(undefined);
  const isSpending = useRef(false);
  const [isBound, setBound] = useState(false);

  useEffect(() => {
    if (!visible) return;
    const mine = {};
    opening.current = mine;
    void readCustomer().then((customer) => {
      if (customer && isFrozen(customer) && opening.current === mine) setWarning(FROZEN);
    });
    return () => {
      opening.current = undefined;
      setTyped('');
      setWarning('');
    };
  }, [visible]);

  const close = () => {
    if (isSpending.current) return false;
    opening.current = undefined;
    onClose();
    return true;
  };

  const spend = async (password: string) => {
    // Not the state alone, which comes with the next drawing.
    isSpending.current = true;
    setBound(true);
    try {
      await onAccepted(password);
    } finally {
      isSpending.current = false;
      setBound(false);
    }
  };

  const { busy, run } = useAction(async () => {
    if (warning === FROZEN) return tip(FROZEN);
    if (!typed) return tip('支付密码不能为空！');
    const mine = opening.current;
    const answer = await send(customerBalanceBaseController.checkCustomerPayPwd.ask({ payPassword: typed }), { codes: 'all' });
    const isRight = answer?.code === config.SUCCESS_CODE;
    if (answer && !isRight) tip(answer.message);
    // Without an answer nobody has judged the password.
    if (!answer || !mine || opening.current !== mine) return;
    if (isRight) {
      setWarning('');
      return spend(typed);
    }
    const customer = await readCustomer();
    if (customer && opening.current === mine) setWarning(warningOf(customer));
  });

  const title = '请输入支付密码';
  return (
    <Overlay visible={visible} place="center" label={title} maskCloses={false} onClose={close}>
      <DialogCard
        title={title}
        buttons={[
          { text: '取消', disabled: isBound, onPress: close },
          { text: '提交', disabled: busy, onPress: () => void run() },
        ]}
      >
        <TextInput
          // Where the keyboard opens by itself.
          autoFocus={globals.keyBoardShow}
          aria-label="支付密码"
          value={typed}
          onChangeText={setTyped}
          onSubmitEditing={() => void run()}
          secureTextEntry
          keyboardType="ascii-capable"
          returnKeyType="done"
          autoCapitalize="none"
          autoComplete="off"
          maxLength={16}
          style={styles.field}
        />
        <View style={styles.row}>
          <Text role="alert" style={styles.warning}>
            {warning}
          </Text>
          <Touch reach={12} onPress={() => close() && goTo('PayPassword', { forget: true })}>
            <Text style={styles.forgotten}>忘记密码？</Text>
          </Touch>
        </View>
      </DialogCard>
    </Overlay>
  );
};

const styles = StyleSheet.create({
  field: {
    height: theme.touch,
    paddingHorizontal: theme.space.md,
    borderRadius: theme.radius.md,
    backgroundColor: theme.color.fill,
    fontSize: theme.font.xl,
    textAlign: 'center',
    color: theme.color.text,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: theme.space.sm },
  warning: { flex: 1, fontSize: theme.font.sm, lineHeight: 18, color: theme.color.danger },
  forgotten: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.info },
});
