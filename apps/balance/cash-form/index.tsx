import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../../core/layout';
import { useFreshInit } from '../../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../../core/quorra';
import { optional } from '../../../core/visit';
import { Card } from '../../../zokit/basic/card';
import { Touch } from '../../../zokit/basic/touch';
import { Avatar } from '../../../zokit/biz/avatar';
import { PayPassword } from '../../../zokit/biz/pay-password';
import { useFieldFlow } from '../../../zokit/form/field-flow';
import { FormInput } from '../../../zokit/form/form';
import { BottomBar } from '../../../zokit/page/bottom-bar';
import { Page } from '../../../zokit/page/page';
import { FormScroll } from '../../../zokit/page/scroll';
import { amountNotice } from './amount';
import { BalanceCashFormStore, mostQL } from './store';

const table = relaxed<BalanceCashFormStore>()({
  wechat: 'wechat',
  amount: 'amount',
  remark: 'remark',
  most: mostQL,
  setAmount: noop,
  setRemark: noop,
  takeAll: noop,
  drawNext: noop,
});

const Application = Relax(({ relaxProps: { wechat, amount, remark, most, setAmount, setRemark, takeAll, drawNext } }) => {
  const notice = amountNotice(amount, most);
  const flow = useFieldFlow();
  return (
    <FormScroll footer={<BottomBar buttons={[{ text: '提交', disabled: !amount || !!notice, onClick: drawNext }]} />}>
      <Card>
        <View style={styles.wallet}>
          <Avatar src={wechat.headimgurl} size={64} />
          <Text style={styles.nickname}>{wechat.nickname}</Text>
        </View>
        <FormInput
          {...flow(0)}
          label="提现金额"
          placeholder="请输入提现金额"
          keyboardType="decimal-pad"
          maxLength={8}
          defaultValue={amount}
          onChange={setAmount}
        >
          <Touch reach={12} onPress={takeAll}>
            <Text allowFontScaling={false} style={styles.all}>
              全部提现
            </Text>
          </Touch>
        </FormInput>
        <Text role={notice ? 'alert' : undefined} style={[styles.limit, !!notice && { color: theme.color.danger }]}>
          {notice || `本次最多可提现￥${most}`}
        </Text>
        <FormInput {...flow(1, true)} label="备注" placeholder="(非必填)最多输入50字" maxLength={50} defaultValue={remark} onChange={setRemark} />
      </Card>
    </FormScroll>
  );
}, table);

const Password = Relax(
  ({ relaxProps: { visible, closePassword, apply } }) => <PayPassword visible={visible} onClose={closePassword} onAccepted={apply} />,
  relaxed<BalanceCashFormStore>()({ visible: 'pwdModalVisible', closePassword: noop, apply: noop }),
);

/** Applies for money to be paid out to the customer's WeChat wallet. */
export default StoreProvider(BalanceCashFormStore)(({ store }: { store: BalanceCashFormStore }) => {
  const opening = useFreshInit(
    () => store.init(),
    () => store.loadFigures(optional),
  );
  return (
    <Page title="提现申请单" opening={opening}>
      <Application />
      <Password />
    </Page>
  );
});

const styles = StyleSheet.create({
  wallet: { alignItems: 'center', gap: theme.space.sm, padding: theme.space.xl },
  nickname: { minHeight: 22, fontSize: theme.font.lg, color: theme.color.text },
  all: { fontSize: theme.font.md, color: theme.color.info },
  limit: { paddingVertical: theme.space.sm, paddingHorizontal: theme.space.lg, fontSize: theme.font.sm, color: theme.color.textThird },
});
