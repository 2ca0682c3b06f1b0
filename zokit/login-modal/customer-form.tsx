/*
 * Lays out the rows for a customer's details and passes each edit on at once, keeping and testing
 * no value itself. The return key leads through the four text rows by one shared flow and submits
 * from the last. Birthday, gender and region are picked instead and stand outside that flow, and
 * the region has a callback of its own because its codes change together.
 */
import { gender as genders, type Gender } from '../../api/customers/records';
import type { Id } from '../../api/client';
import { globals } from '../../core/globals';
import { AreaRow } from '../form/area/area-row';
import { BirthdayRow } from '../form/birthday-row';
import { useFieldFlow } from '../form/field-flow';
import { FormSelect, RowField } from '../form/form';
import { Picker } from '../form/picker';
import type { AccountDetail, Change } from './actors';

interface Props {
  /**
   * The customer id is left out, as no row shows or changes it.
   */
  detail: Omit<AccountDetail, 'customerId'>;
  /**
   * Gets one field at a time, such as `{ field: 'contactName', value }`, so the owner has to merge
   * it into the rest of the detail.
   */
  onChange: (change: Change<AccountDetail>) => void;
  /** Gets the codes of province, city and district. */
  onArea: (codes: readonly Id[]) => void;
  /**
   * Called from the contact's phone row. The form has no button and checks nothing first, so the
   * owner must validate.
   */
  onSubmit: () => unknown;
}

/**
 * Serves both the picker and the label of the row. An unset gender matches neither entry, which
 * leaves the label undefined and lets the placeholder show.
 */
const sexes: readonly { label: string; value: Gender }[] = [
  { label: '男', value: genders.male },
  { label: '女', value: genders.female },
];

/** What the shop wants to know of an account. */
export function CustomerForm({ detail, onChange, onArea, onSubmit }: Props) {
  // The numbers 0 to 3 follow the text rows from top to bottom, and `true` marks the last. A row
  // put in between means renumbering those after it.
  const flow = useFieldFlow(onSubmit);
  const { customerName, birthDay, gender, customerAddress, contactName, contactPhone } = detail;
  return (
    <>
      <RowField
        {...flow(0)}
        label="称呼"
        required
        placeholder="请填写您的称呼或您公司的名称"
        autoFocus={globals.keyBoardShow}
        defaultValue={customerName}
        onChange={(value) => onChange({ field: 'customerName', value })}
      />
      <BirthdayRow value={birthDay} onChange={(value) => onChange({ field: 'birthDay', value })} />
      <Picker data={sexes} value={gender} title="性别" onChange={([value]) => onChange({ field: 'gender', value })}>
        <FormSelect label="性别" selected={{ value: sexes.find(({ value }) => value === gender)?.label }} placeholder="请选择" />
      </Picker>
      <AreaRow region={detail} onChange={onArea} />
      <RowField
        {...flow(1)}
        label="详细地址"
        placeholder="请填写您的详细地址"
        maxLength={60}
        autoComplete="street-address"
        textContentType="fullStreetAddress"
        defaultValue={customerAddress}
        onChange={(value) => onChange({ field: 'customerAddress', value })}
      />
      <RowField
        {...flow(2)}
        label="联系人"
        required
        placeholder="请填写一位常用联系人"
        autoComplete="name"
        textContentType="name"
        defaultValue={contactName}
        onChange={(value) => onChange({ field: 'contactName', value })}
      />
      <RowField
        {...flow(3, true)}
        label="联系人电话"
        required
        placeholder="请填写联系人常用手机号"
        type="mobile"
        defaultValue={contactPhone}
        onChange={(value) => onChange({ field: 'contactPhone', value })}
      />
    </>
  );
}
