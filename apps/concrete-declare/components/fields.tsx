import { StyleSheet, Text, View } from 'react-native';

import { pourType, settingType, type SettingType } from '../../../api/declarations/records';
import { arePricesShown, pourSummary, pourTypeText, settingsOf } from '../../../api/declarations/rules';
import type { Id } from '../../../api/client';
import { sameId } from '../../../api/ids';
import { supplierType } from '../../../api/orders/codes';
import { isIOS, theme } from '../../../core/layout';
import { noop, Relax, relaxed, type Relaxed } from '../../../core/quorra';
import { shopNow } from '../../../core/shop-time';
import { addZero, formatMinute } from '../../../core/util';
import { Card, CardHead } from '../../../zokit/basic/card';
import { Icon } from '../../../zokit/basic/icon';
import { Touch } from '../../../zokit/basic/touch';
import { GoodsLine } from '../../../zokit/biz/goods-line';
import { PourSummary } from '../../../zokit/biz/pour-summary';
import { Price } from '../../../zokit/biz/price';
import { useFieldFlow } from '../../../zokit/form/field-flow';
import { FormSelect, RowField } from '../../../zokit/form/form';
import { DateTimePicker, Picker } from '../../../zokit/form/picker';
import { RadioBox } from '../../../zokit/form/radio';
import { isPumped } from '../form';
import { grades } from '../special';
import { isVolumeFixed, type DeclareStore } from '../store';

/** What is declared; goods of an order that is settled later can take each other's place. */
const Goods = Relax(
  ({ relaxProps: { form, head, settings = [], toChooseGood } }) => {
    if (!form?.line) return null;
    const { declaration, line, goods } = form;
    const order = head?.tradeVO;
    const canSwitch = order?.settlementType === 'SETTLE_NEXT' && !!goods;
    const isPriced = arePricesShown(settings) && !sameId(order?.supplier?.supplierType, supplierType.concrete);
    const ofPour = pourSummary(settings, { ...declaration, specDetails: line.specDetails }, ['specDetails', 'impermeability', 'stone', 'alkali', 'remark', 'drought']);
    const summary = [ofPour, declaration.specialRequireName?.replace(/\s/g, '')].filter(Boolean).join(',');
    return (
      <Card>
        <CardHead title="报单商品" />
        <Touch disabled={!canSwitch} role={canSwitch ? 'button' : 'none'} onPress={() => toChooseGood(line)} style={styles.goods}>
          <View style={styles.line}>
            <GoodsLine
              isSmall
              picture={line.pic}
              name={line.skuName}
              spec={line.specDetails}
              price={isPriced ? <Price price={addZero(line.originalPrice)} /> : null}
              num={isVolumeFixed(head) ? line.num : null}
            unit={line.unit}
            >
              <PourSummary spec={line.specDetails}>{summary}</PourSummary>
            </GoodsLine>
          </View>
          {canSwitch ? <Icon name="chevron-down" size={18} color={theme.color.textThird} /> : null}
        </Touch>
      </Card>
    );
  },
  relaxed<DeclareStore>()({ form: 'form', head: 'head', settings: 'settings', toChooseGood: noop }),
);

const setting = relaxed<DeclareStore>()({ settings: 'settings' });

interface SettingProps extends Relaxed<typeof setting> {
  label: string;
  type: SettingType;
  value?: Id | null;
  required?: boolean;
  onChoose: (settingId: Id) => void;
}

const SettingRow = Relax(
  ({ relaxProps: { settings }, label, type, value, required, onChoose }: SettingProps) => {
    const options = settingsOf(settings, type).map(({ settingId, settingValue }) => ({ value: settingId, label: settingValue }));
    const chosen = options.find((option) => sameId(option.value, value));
    return (
      <Picker title={label} data={options} value={value} onChange={([settingId]) => onChoose(settingId!)}>
        <FormSelect label={label} required={required} placeholder="请选择" selected={{ value: chosen?.label }} />
      </Picker>
    );
  },
  setting,
);

const pourWays = [pourType.crane, pourType.dump, pourType.pump].map((way) => ({ id: `${way}` as const, name: pourTypeText[way] }));

const Pour = Relax(
  ({ relaxProps: { form, head, settings, changeValue, changeVolume, openSpecial } }) => {
    const flow = useFieldFlow();
    const declaration = form?.declaration;
    if (!declaration) return null;
    const named = grades.map(({ field, type }) => settingsOf(settings, type).find(({ settingId }) => sameId(settingId, declaration[field]))?.settingValue);
    const special = [...named, declaration.specialRequireName].filter(Boolean).join(',') || '无';
    return (
      <Card>
        {isVolumeFixed(head) ? null : (
          <RowField
            {...flow(0)}
            label="方量"
            required
            placeholder="请输入方量，仅支持输入数字"
            keyboardType={isIOS ? 'decimal-pad' : 'numeric'}
            maxLength={6}
            defaultValue={String(declaration.skuNum ?? '')}
            onChange={changeVolume}
          />
        )}
        <RowField
          {...flow(1, !isPumped(declaration))}
          label="浇筑部位"
          required
          placeholder="请填写（40个字内）"
          defaultValue={declaration.position}
          onChange={(position) => changeValue({ position })}
        />
        <View style={styles.ways}>
          <Text aria-hidden style={styles.star}>
            *
          </Text>
          <Text style={styles.label}>浇筑方式</Text>
          <RadioBox
            data={pourWays}
            checked={declaration.pourType ?? ''}
            optionWidth={58}
            style={styles.options}
            onCheck={(way) => changeValue({ pourType: way })}
          />
        </View>
        {isPumped(declaration) ? (
          <>
            <SettingRow label="泵车型号" required type={settingType.pumpTruckModel} value={declaration.pumpTruckModel} onChoose={(pumpTruckModel) => changeValue({ pumpTruckModel })} />
            <RowField {...flow(2, true)} placeholder="请输入泵车型号" defaultValue={declaration.customModel} onChange={(customModel) => changeValue({ customModel })} />
          </>
        ) : null}
        <SettingRow label="坍落度" required type={settingType.slump} value={declaration.slump} onChoose={(slump) => changeValue({ slump })} />
        <SettingRow label="抗渗等级" type={settingType.impermeability} value={declaration.impermeability} onChoose={(impermeability) => changeValue({ impermeability })} />
        <FormSelect label="特殊类型" selected={{ value: special }} onPress={openSpecial} />
      </Card>
    );
  },
  relaxed<DeclareStore>()({ form: 'form', head: 'head', settings: 'settings', changeValue: noop, changeVolume: noop, openSpecial: noop }),
);

const Receiver = Relax(
  ({ relaxProps: { form, changeValue } }) => {
    const flow = useFieldFlow();
    const declaration = form?.declaration;
    if (!declaration) return null;
    const deliveryTime = declaration.deliveryTime ? formatMinute(declaration.deliveryTime) : '';
    return (
      <Card>
        <RowField {...flow(0)} label="收货人" required placeholder="请填写收货人，1-5字以内" defaultValue={declaration.registrant} onChange={(registrant) => changeValue({ registrant })} />
        <RowField
          {...flow(1)}
          label="收货人联系方式"
          required
          type="mobile"
          placeholder="请输入收货人联系方式"
          defaultValue={declaration.registrantPhone}
          onChange={(registrantPhone) => changeValue({ registrantPhone })}
        />
        <RowField
          {...flow(2, true)}
          label="报单说明"
          placeholder="请填写特殊要求，1-15字以内"
          maxLength={15}
          defaultValue={declaration.remark}
          onChange={(remark) => changeValue({ remark })}
        />
        <DateTimePicker title="配送日期" mode="datetime" minDate={new Date(shopNow())} value={deliveryTime} onChange={(time) => changeValue({ deliveryTime: formatMinute(time) })}>
          <FormSelect label="配送日期" required placeholder="选择时间" selected={{ value: deliveryTime }} />
        </DateTimePicker>
      </Card>
    );
  },
  relaxed<DeclareStore>()({ form: 'form', changeValue: noop }),
);

/** What is poured, how, and who takes it in. */
export const DeclareFields = () => (
  <>
    <Goods />
    <Pour />
    <Receiver />
  </>
);

const styles = StyleSheet.create({
  goods: { flexDirection: 'row', alignItems: 'center', paddingRight: theme.space.lg },
  line: { flex: 1 },
  ways: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.lg,
    paddingHorizontal: theme.space.lg,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: theme.color.line,
  },
  star: { position: 'absolute', left: theme.space.xs + 2, fontSize: theme.font.md, color: theme.color.danger },
  label: { fontSize: theme.font.md, color: theme.color.text },
  options: { flex: 1, maxWidth: 240, marginLeft: 'auto' },
});
