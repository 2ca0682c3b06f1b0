/*
 * Draws the form on which a lease plan is added or changed. The page's parameters go to the
 * store's `init`, and the fields appear once that has put goods into `tradeItems`; with none, a
 * notice takes their place. Inputs report each change to the store and read it back only as their
 * default value. The button calls `save`, which checks the collected state, sends it and moves on
 * to the list.
 */
import { supplierType } from '../../api/orders/codes';
import { isIOS } from '../../core/layout';
import { useInit, useParams, type Opening } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { shopNow } from '../../core/shop-time';
import { Card } from '../../zokit/basic/card';
import { GoodsLine } from '../../zokit/biz/goods-line';
import { OrderLine } from '../../zokit/biz/order-line';
import { Price } from '../../zokit/biz/price';
import { AreaRow } from '../../zokit/form/area/area-row';
import { useFieldFlow } from '../../zokit/form/field-flow';
import { FormSelect, RowField, type FormInputProps } from '../../zokit/form/form';
import { DateTimePicker } from '../../zokit/form/picker';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { Notice } from '../../zokit/page/notice';
import { Page } from '../../zokit/page/page';
import { FormScroll } from '../../zokit/page/scroll';
import { hasPlanVolume, type PlanForm } from './form';
import { LeaseAddStore } from './store';

/**
 * On iOS `numeric` brings a decimal key and `number-pad` has none, which suits a volume that must
 * be whole. The keyboard is only a help: `isComplete` still refuses a text such as 1.5.
 */
const digits = isIOS ? 'number-pad' : 'numeric';

/**
 * A string names the piece of state to hand over, `noop` marks a method of the store that is taken
 * by its key.
 */
const record = relaxed<LeaseAddStore>()({ address: 'address', onChange: noop });

/**
 * `defaultValue` and `onChange` are taken out of the input's props because Field derives both from
 * `name`; a caller that passed its own would cut the field off from the plan.
 */
interface FieldProps extends Relaxed<typeof record>, Omit<FormInputProps, 'defaultValue' | 'onChange'> {
  name: keyof PlanForm;
  placeholder?: string;
}

/**
 * `name` is both the key that is read and the key that is written: `contactPhone` starts with
 * `address.contactPhone`, and typing calls `onChange('contactPhone', text)`. A missing value
 * becomes an empty text, not the word "undefined".
 */
const Field = Relax(
  ({ relaxProps: { address, onChange }, name, placeholder = '请输入', ...field }: FieldProps) => (
    <RowField {...field} placeholder={placeholder} defaultValue={String(address[name] ?? '')} onChange={(text) => onChange(name, text)} />
  ),
  record,
);

const line = relaxed<LeaseAddStore>()({ tradeItems: 'tradeItems', settlementType: 'settlementType', limit: 'limit', onChangeNum: noop });

/** `flow` leads on from its field. */
const Goods = Relax(
  ({ relaxProps: { tradeItems, settlementType, limit, onChangeNum }, flow }: Relaxed<typeof line> & { flow: Partial<FormInputProps> }) => {
    // `originalPrice` steps in only where `price` is undefined; a price of 0 stays and is shown as
    // ￥0. Below, an order that is settled first shows its fixed number, one that is settled next
    // asks for the volume instead.
    const { pic, skuName, originalPrice, price = originalPrice, num, unit = '', skuNum } = tradeItems[0] ?? {};
    return (
      <Card>
        <GoodsLine
          isSmall
          picture={pic}
          name={skuName}
          price={price ? <Price price={price} /> : '￥0'}
          num={settlementType === 'SETTLE_FIRST' ? num : null}
          unit={unit}
        />
        {settlementType === 'SETTLE_NEXT' ? (
          <RowField
            {...flow}
            required
            label="方量"
            placeholder={`请输入方量，数量不可超过${limit} ${unit}`}
            defaultValue={String(skuNum ?? '')}
            onChange={onChangeNum}
            maxLength={6}
            keyboardType={digits}
          />
        ) : null}
      </Card>
    );
  },
  line,
);

/**
 * The date picker reads `shopNow` while this is drawn. The store waits for `findShopTime` before
 * it sets the goods, so these fields don't appear ahead of that.
 */
const Fields = Relax(
  ({ relaxProps: { tradeItems, address, getArea, setLeaseDate } }) => {
    // The numbers follow the fields down the page, and the last one also passes true. Fields 0 and
    // 3 may be absent, yet the others keep their numbers, so a new field means renumbering those
    // after it.
    const flow = useFieldFlow();
    return (
      <>
        <Goods flow={flow(0)} />
        <Card>
          <DateTimePicker title="租赁时间" mode="datetime" minDate={new Date(shopNow())} value={address.leaseDate} onChange={setLeaseDate}>
            <FormSelect required label="租赁时间" placeholder="选择日期" selected={{ value: address.leaseDate }} />
          </DateTimePicker>
          <Field {...flow(1)} required name="contactPerson" label="联系人" maxLength={40} />
          <Field {...flow(2)} required name="contactPhone" label="联系电话" type="mobile" />
          {hasPlanVolume(tradeItems) ? <Field {...flow(3)} required name="planVolume" label="计划方量" maxLength={9} keyboardType="numeric" /> : null}
        </Card>
        <Card>
          <Field {...flow(4)} required name="projectName" label="工程名称" maxLength={40} />
          <AreaRow region={address} onChange={getArea} />
          <Field {...flow(5)} name="address" label="详细地址" placeholder="请填写详细地址" maxLength={60} />
          <Field {...flow(6)} required name="constructionUnit" label="施工单位" placeholder="请填写施工单位" maxLength={40} />
          <Field {...flow(7, true)} name="deviceNo" label="设备编号" placeholder="请填写设备编号" maxLength={40} />
        </Card>
      </>
    );
  },
  relaxed<LeaseAddStore>()({ tradeItems: 'tradeItems', address: 'address', getArea: noop, setLeaseDate: noop }),
);

const form = relaxed<LeaseAddStore>()({ tradeItems: 'tradeItems', isChecked: 'isChecked', save: noop });

/**
 * After an `init` that went well, empty goods have two causes, told apart by `isChecked`: the plan
 * is no longer WAIT_CHECK, or there is no line to lease. `planId` decides the title here; whether
 * `save` edits or creates hangs on the store's `editFlag`.
 */
const Form = Relax(({ relaxProps: { tradeItems, isChecked, save }, opening }: Relaxed<typeof form> & { opening: Opening }) => {
  const { tid, planId } = useParams<'LeaseAdd'>();
  return (
    <Page title={planId ? '编辑计划单' : '添加计划单'} opening={opening}>
      {tradeItems.length ? (
        <FormScroll footer={<BottomBar buttons={[{ text: '提交计划单', onClick: save }]} />}>
          <OrderLine type={supplierType.lease} tid={tid} />
          <Fields />
        </FormScroll>
      ) : (
        <Notice icon="receipt-outline" text={isChecked ? '计划单状态已更新，不能再编辑' : '该订单没有可租赁的商品'} />
      )}
    </Page>
  );
}, form);

/** When, where and by whom the goods of an order are to be leased. */
export default StoreProvider(LeaseAddStore)(({ store }: { store: LeaseAddStore }) => {
  const { tid, planId } = useParams<'LeaseAdd'>();
  // Resolves to false when the order, the plan to change or the goods' records could not be read;
  // the page learns of it through `opening`.
  const opening = useInit(() => store.init(tid, planId));
  return <Form opening={opening} />;
});
