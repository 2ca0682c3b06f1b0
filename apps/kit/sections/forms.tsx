import { useState } from 'react';
import { Text, TextInput } from 'react-native';

import { theme } from '../../../core/layout';
import { msg, tip } from '../../../core/msg';
import { formatDate, formatDay, formatHour } from '../../../core/util';
import { Submit } from '../../../zokit/basic/button';
import { FormInput, FormItem, FormSelect, FormSwitch, RowField } from '../../../zokit/form/form';
import { ZoModal, ZoPrompt } from '../../../zokit/overlay/modal';
import { AddCart, NumInput, NumInputDelay } from '../../../zokit/form/num-input';
import { DateTimePicker, Picker } from '../../../zokit/form/picker';
import { RatingRow } from '../../../zokit/form/rating-row';
import { GrowingInput, TextArea } from '../../../zokit/form/text-area';
import { Sample } from '../sample';

const genders = [
  { value: 0, label: '女' },
  { value: 1, label: '男' },
  { value: 2, label: '暂时保密' },
];

const regions = [
  {
    value: '530000',
    label: '云南省',
    children: [
      {
        value: '530100',
        label: '昆明市',
        children: [
          { value: '530103', label: '盘龙区' },
          { value: '530111', label: '官渡区' },
        ],
      },
      {
        value: '530900',
        label: '临沧市',
        children: [
          { value: '530902', label: '临翔区' },
          { value: '530925', label: '双江拉祜族佤族布朗族傣族自治县' },
        ],
      },
    ],
  },
  {
    value: '150000',
    label: '内蒙古自治区',
    children: [{ value: '150100', label: '呼和浩特市', children: [{ value: '150102', label: '新城区' }] }],
  },
  { value: '710000', label: '台湾省' },
];

const Rows = () => {
  const [name, setName] = useState('');
  const [phone, setPhone] = useState('13800000018');
  const [isDefault, setDefault] = useState(true);
  const [score, setScore] = useState(4);
  return (
    <Sample title="FormInput, RowField, FormSelect, FormSwitch, FormItem" wide>
      <FormInput label="收货人" placeholder="请输入姓名" required maxLength={10} defaultValue={name} onChange={setName} />
      <FormInput label="联系电话" type="mobile" placeholder="可粘贴 +86 138 0000 0018" defaultValue={phone} onChange={setPhone} textAlignRight={{ textAlign: 'right' }} />
      <FormInput label="客户编号" disabled defaultValue="C20240018" />
      <RowField label="发票抬头" placeholder="请填写发票抬头" defaultValue={name} onChange={setName} />
      <FormSelect label="发票信息" placeholder="不需要发票" onPress={() => tip('发票信息')} />
      <FormSelect label="配送方式" selected={{ key: 1, value: '商家配送' }} disabled iconVisible={false} />
      <FormSwitch label="设为默认" value={isDefault} onChange={setDefault} />
      <RatingRow label="运输时效" score={score} onScore={setScore} />
      <FormItem labelName="备注" placeholder="请送到三号门，联系门卫登记后从东侧进入工地，卸货前请先电话联系收货人" />
    </Sample>
  );
};

const Pickers = () => {
  const [gender, setGender] = useState<number>();
  const [region, setRegion] = useState<string[]>([]);
  const [day, setDay] = useState('');
  const [time, setTime] = useState('');
  const [hour, setHour] = useState('');
  const [paid, setPaid] = useState('');
  return (
    <Sample title="Picker with one column and with levels, DateTimePicker, DatePicker by event" wide>
      <Picker title="性别" data={genders} value={gender} onChange={([value]) => setGender(value)}>
        <FormSelect label="性别" placeholder="请选择" selected={{ value: genders.find((g) => g.value === gender)?.label }} />
      </Picker>
      <Picker title="选择地区" columnNames={['省', '市', '区']} data={regions} value={region} onChange={setRegion}>
        <FormSelect label="所在地区" request placeholder="请选择所在地区" selected={{ value: region.join(' ') }} />
      </Picker>
      <DateTimePicker
        title="生日"
        minDate="1900-01-01"
        maxDate={new Date()}
        value={day}
        onChange={(date) => setDay(formatDay(date))}
      >
        <FormSelect label="生日" placeholder="暂时保密" selected={{ value: day }} />
      </DateTimePicker>
      <DateTimePicker
        title="配送时间"
        mode="datetime"
        minDate={new Date()}
        value={time}
        onChange={(date) => setTime(formatDate(date))}
      >
        <FormSelect label="配送时间" placeholder="选择时间" selected={{ value: time }} />
      </DateTimePicker>
      <DateTimePicker title="到场时间" mode="hour" value={hour} onChange={(date) => setHour(formatHour(date))}>
        <FormSelect label="到场时间" placeholder="选择整点" selected={{ value: hour }} />
      </DateTimePicker>
      <FormSelect
        label="付款时间"
        placeholder="请选择付款时间"
        selected={{ value: paid }}
        onPress={() =>
          msg.emit('datePicker:show', {
            date: new Date(),
            maxDate: new Date(),
            confirm: (date) => setPaid(formatDay(date)),
          })
        }
      />
      <Picker title="不可选" data={genders} onChange={() => undefined} disabled>
        <FormSelect label="性别（不可选）" placeholder="女" />
      </Picker>
    </Sample>
  );
};

const Steppers = () => {
  const [count, setCount] = useState(1);
  const [typed, setTyped] = useState(1);
  const [settled, setSettled] = useState(1);
  return (
    <>
      <Sample title="NumInput: 1 to 5, with unit and error, fixed" row>
        <NumInput
          value={count}
          min={1}
          max={5}
          onChange={setCount}
          onDelayChange={setSettled}
          onAddClick={(disabled, next) => disabled && next > 5 && tip('库存数量：5！')}
        />
        <NumInput value={count} max={200} unit="方" error="最小购买量:2" onChange={setCount} />
        <NumInput value={count} disableNumberInput />
        <Text style={{ color: theme.color.textSecond }}>{`已提交 ${settled}`}</Text>
      </Sample>
      <Sample title="NumInputDelay, and a button that takes what was typed; AddCart" row>
        <NumInputDelay value={typed} min={1} max={100} onChange={setTyped} onDelayChange={setTyped} />
        <Submit text="确定" onClick={() => tip(`数量 ${typed}`)} />
        <AddCart skuId="8a01" disableAdd={false} spuAddCartFunc={(skuId) => tip(`加入 ${skuId}`)} />
        <AddCart />
      </Sample>
    </>
  );
};

const Texts = () => {
  const [reason, setReason] = useState('');
  const [remark, setRemark] = useState('');
  const [open, setOpen] = useState(false);
  const [email, setEmail] = useState('');
  return (
    <>
      <Sample title="TextArea with counter, GrowingInput">
        <TextArea placeholder="点此输入退货说明（100字以内）" maxLength={100} value={reason} onChange={setReason} />
        <GrowingInput label="订单备注" placeholder="点击输入，100字以内" maxLength={100} value={remark} onChange={setRemark} />
      </Sample>
      <Sample title="ZoModal, ZoPrompt" row>
        <Submit text="邮箱" onClick={() => setOpen(true)} />
        <Submit text="输入" onClick={() => ZoPrompt('请输入名称', undefined, (text) => tip(text))} />
        <ZoModal
          visible={open}
          title="财务邮箱"
          onClose={() => setOpen(false)}
          footer={[
            { text: '取消', onPress: () => setOpen(false) },
            { text: '确定', onPress: () => (email ? setOpen(false) : tip('请输入邮箱地址')) },
          ]}
        >
          <TextInput
            aria-label="邮箱地址"
            placeholder="请输入邮箱地址"
            placeholderTextColor={theme.color.textThird}
            value={email}
            onChangeText={setEmail}
            style={{ height: theme.touch, padding: theme.space.sm, borderRadius: theme.radius.md, backgroundColor: theme.color.fill }}
          />
        </ZoModal>
      </Sample>
    </>
  );
};

export const Forms = () => (
  <>
    <Rows />
    <Pickers />
    <Steppers />
    <Texts />
  </>
);
