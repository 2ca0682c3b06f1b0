/*
 * Lets the buyer of tests settle how specimens travel and how many printed reports are wanted.
 * kindQL combines the way fixed by the goods with the one chosen here: 1 shows the appointment's
 * day, 2 the laboratory's address. Each part writes its own field through onChange, and switching
 * the way clears nothing, so a day already picked is there again after switching back.
 */
import { View } from 'react-native';

import { theme } from '../../../core/layout';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { shopNow } from '../../../core/shop-time';
import { formatDay } from '../../../core/util';
import { FindArea } from '../../../zokit/form/area/find-area';
import { FormItem, FormSelect } from '../../../zokit/form/form';
import { NumInput } from '../../../zokit/form/num-input';
import { DateTimePicker, Picker } from '../../../zokit/form/picker';
import { RadioBox } from '../../../zokit/form/radio';
import { kindQL } from '../actor';
import type { OrderConfirmStore } from '../store';

/**
 * The ids are those of deliverType; as const keeps them as the literals 1 and 2, which that field
 * demands.
 */
const ways = [
  { id: 1, name: '预约上门' },
  { id: 2, name: '客户自送' },
] as const;

/**
 * The day is kept as text, with '' for none; the picker gets null for that, not an unreadable
 * date. Its earliest day comes from shopNow.
 */
const Appointment = Relax(
  ({ relaxProps: { appointmentTime, onChange } }) => (
    <DateTimePicker
      title="预约上门"
      value={appointmentTime || null}
      minDate={new Date(shopNow())}
      onChange={(date) => onChange({ appointmentTime: formatDay(date) })}
    >
      <FormSelect label="预约上门" placeholder="选择时间" selected={{ value: appointmentTime }} />
    </DateTimePicker>
  ),
  relaxed<OrderConfirmStore>()({ appointmentTime: 'appointmentTime', onChange: noop }),
);

/**
 * Before the addresses are loaded the row is a button that loads them, afterwards a picker over
 * them.
 */
const Laboratory = Relax(
  ({ relaxProps: { testAddressVOList, testAddressId, onChange, getTestaddressList } }) => {
    const label = '选择送检地址';
    // Only null counts as not loaded. An empty list is truthy and opens a picker without entries.
    if (!testAddressVOList) return <FormSelect label={label} placeholder="点击加载" onPress={() => void getTestaddressList()} />;
    // An address without addressDetail gets '', or the label would end in "undefined".
    const data = testAddressVOList.map(({ testAddressId: value, provinceId, cityId, areaId, addressDetail = '' }) => ({
      value,
      label: FindArea.addressInfo(provinceId, cityId, areaId) + addressDetail,
    }));
    // Compared as text, since an id may be a number on one side and text on the other. The initial
    // '' matches no real id, so the placeholder shows.
    const chosen = data.find(({ value }) => String(value) === String(testAddressId));
    // A pick that comes back empty sets the id to '' again.
    return (
      <Picker title={label} data={data} value={testAddressId} onChange={([id = '']) => onChange({ testAddressId: id })}>
        <FormSelect label={label} placeholder="请选择" selected={{ value: chosen?.label }} />
      </Picker>
    );
  },
  relaxed<OrderConfirmStore>()({ testAddressVOList: 'testAddressVOList', testAddressId: 'testAddressId', onChange: noop, getTestaddressList: noop }),
);

/** How the specimens of a testing order reach the laboratory, and how many reports are printed. */
export const TestDelivery = Relax(
  ({ relaxProps: { kind, deliverType, reportNum, onChange } }) => (
    <>
      {kind.isTestDeliveryOpen ? (
        <FormItem
          labelName="送检方式"
          itemStyle={{ paddingVertical: 0, alignItems: 'center' }}
          placeholder={
            <View style={{ flex: 1 }}>
              <RadioBox data={ways} checked={deliverType} onCheck={(id) => onChange({ deliverType: id })} optionWidth="42%" />
            </View>
          }
        />
      ) : null}
      {kind.testDeliveryType === 1 ? <Appointment /> : <Laboratory />}
      <FormItem
        labelName="纸质报告份数"
        itemStyle={{ alignItems: 'center', marginBottom: theme.space.sm }}
        placeholder={<NumInput value={reportNum} min={1} max={8} unit="份" onChange={(count) => onChange({ reportNum: count })} />}
      />
    </>
  ),
  relaxed<OrderConfirmStore>()({ kind: kindQL, deliverType: 'deliverType', reportNum: 'reportNum', onChange: noop }),
);
