import { StyleSheet, Text, View } from 'react-native';

import { globals } from '../../core/globals';
import { theme } from '../../core/layout';
import { msg } from '../../core/msg';
import { useInit, useParams, useShownAgain } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { shopNow } from '../../core/shop-time';
import { Card } from '../../zokit/basic/card';
import { HintBar } from '../../zokit/basic/hint-bar';
import { FormSelect, RowField } from '../../zokit/form/form';
import { ZoUpload } from '../../zokit/form/upload';
import { PictureRow } from '../../zokit/media/picture-row';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { Page } from '../../zokit/page/page';
import { FormScroll } from '../../zokit/page/scroll';
import { FillPaymentStore } from './store';

const PaymentSlipForm = Relax(
  ({ relaxProps: { form, chooseAccount, changeForm, changeDate, save } }) => {
    const chooseDate = () => msg.emit('datePicker:show', { date: form.time, maxDate: new Date(shopNow()), confirm: changeDate });
    return (
      <FormScroll footer={<BottomBar buttons={[{ text: '提交', onClick: save }]} />}>
        <HintBar text="若您已线下支付，请在此填写付款单" />
        <Card>
          <FormSelect label="收款账号" placeholder="点击选择商家的收款账号" selected={{ value: form.accountNm }} onPress={() => void chooseAccount()} />
          <FormSelect label="付款时间" placeholder="点击选择付款时间" selected={{ value: form.formatTime }} onPress={chooseDate} />
          <View style={styles.voucher}>
            <Text style={styles.label}>附件</Text>
            {form.encloses ? (
              <PictureRow pictures={[form.encloses]} size={82} onRemove={() => changeForm({ encloses: '' })} />
            ) : (
              <ZoUpload isSingle onChange={(encloses) => changeForm({ encloses })} />
            )}
            <Text style={styles.hint}>{'上传订单付款凭证，如汇款单等\n仅支持jpg、jpeg、png、gif文件，最多上传1张，大小不超过5M'}</Text>
          </View>
          <RowField
            label="备注"
            placeholder="点此输入付款备注（100字以内）"
            maxLength={100}
            autoFocus={globals.keyBoardShow}
            defaultValue={form.remark}
            onChange={(remark) => changeForm({ remark })}
          />
        </Card>
      </FormScroll>
    );
  },
  relaxed<FillPaymentStore>()({ form: 'form', chooseAccount: noop, changeForm: noop, changeDate: noop, save: noop }),
);

/** Tells the seller of a bank transfer for an order. */
export default StoreProvider(FillPaymentStore)(({ store }: { store: FillPaymentStore }) => {
  const { tid } = useParams<'FillPayment'>();
  const opening = useInit(() => store.init(tid));
  useShownAgain(() => void store.takeAccount());
  return (
    <Page title="填写付款单" opening={opening}>
      <PaymentSlipForm />
    </Page>
  );
});

const styles = StyleSheet.create({
  voucher: { gap: theme.space.md, padding: theme.space.lg },
  label: { fontSize: theme.font.md, color: theme.color.text },
  hint: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textThird },
});
