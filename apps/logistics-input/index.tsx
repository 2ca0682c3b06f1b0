import type { Id } from '../../api/client';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { useInit, useParams, useUncovered } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { shopNow } from '../../core/shop-time';
import { formatDay } from '../../core/util';
import { Card } from '../../zokit/basic/card';
import { cleanCode } from '../../zokit/form/clean';
import { FormSelect, RowField } from '../../zokit/form/form';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { Page } from '../../zokit/page/page';
import { FormScroll } from '../../zokit/page/scroll';
import { LogisticsInputStore } from './store';

const form = relaxed<LogisticsInputStore>()({ form: 'form', changeForm: noop, chooseCompany: noop, save: noop });

const Form = Relax(({ rid, storeId, relaxProps }: Relaxed<typeof form> & { rid: Id; storeId?: Id }) => {
  const { form: { expressName, logisticsNo, time }, changeForm, chooseCompany, save } = relaxProps;
  const chooseDay = () =>
    msg.emit('datePicker:show', {
      date: new Date(time),
      maxDate: new Date(shopNow()),
      confirm: (day) => changeForm({ time: day.getTime() }),
    });
  return (
    <FormScroll footer={<BottomBar buttons={[{ text: '确定', onClick: () => save(rid) }]} />}>
      <Card>
        <FormSelect label="物流公司" selected={{ value: expressName }} placeholder="请选择物流公司" onPress={() => void chooseCompany(rid, storeId)} />
        <RowField
          label="物流单号"
          placeholder="点此输入物流单号"
          autoFocus={globals.keyBoardShow}
          autoCapitalize="characters"
          maxLength={50}
          clean={cleanCode}
          defaultValue={logisticsNo}
          onChange={(no) => changeForm({ logisticsNo: no })}
        />
        <FormSelect label="发货时间" selected={{ value: formatDay(time) }} placeholder="请选择发货时间" onPress={chooseDay} />
      </Card>
    </FormScroll>
  );
}, form);

/** By which carrier the buyer has sent returned goods back. */
export default StoreProvider(LogisticsInputStore)(({ store }: { store: LogisticsInputStore }) => {
  const { rid = '', storeId } = useParams<'LogisticsInput'>();
  const opening = useInit(() => store.open(rid));
  useUncovered(() => void store.init(rid));
  return (
    <Page title="填写物流信息" opening={opening}>
      <Form rid={rid} storeId={storeId} />
    </Page>
  );
});
