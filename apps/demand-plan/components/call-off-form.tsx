import { StyleSheet, Text, View } from 'react-native';

import { isIOS, theme } from '../../../core/layout';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { shopNow } from '../../../core/shop-time';
import { Card } from '../../../zokit/basic/card';
import { Touch } from '../../../zokit/basic/touch';
import { GoodsLine } from '../../../zokit/biz/goods-line';
import { CheckMark } from '../../../zokit/form/check';
import { useFieldFlow } from '../../../zokit/form/field-flow';
import { FormInput, FormSelect } from '../../../zokit/form/form';
import { DateTimePicker } from '../../../zokit/form/picker';
import type { DemandPlanStore } from '../store';

const DeliveryTime = Relax(
  ({ relaxProps: { demandDate, setDemandDate } }) => (
    <Card>
      <DateTimePicker title="配送时间" mode="hour" minDate={new Date(shopNow())} value={demandDate} onChange={setDemandDate}>
        <FormSelect label="配送时间" placeholder="选择配送时间" selected={{ value: demandDate }} />
      </DateTimePicker>
    </Card>
  ),
  relaxed<DemandPlanStore>()({ demandDate: 'demandDate', setDemandDate: noop }),
);

/** Which goods of the order are wanted when, and how many of them. */
export const CallOffFields = Relax(
  ({ relaxProps: { form, requireId, checkOne, onChangeNum } }) => {
    const flow = useFieldFlow();
    return (
      <>
        <DeliveryTime />
        {requireId ? null : <Text style={styles.heading}>从订单商品中选择你所需要商品</Text>}
        {form?.lines.map(({ check, num, image, goodsInfoName, specDetails, unit = '' }, place) => {
          const limit = form.limits[place];
          return (
            <Card key={place}>
              <Touch role="checkbox" aria-checked={check} onPress={() => checkOne(place, !check)} style={styles.goods}>
                <CheckMark checked={check} size={22} />
                <View style={{ flex: 1 }}>
                  <GoodsLine isSmall picture={image} name={goodsInfoName} spec={specDetails} />
                </View>
              </Touch>
              <FormInput
                {...flow(place, place === form.lines.length - 1)}
                label="数量"
                placeholder={limit === undefined ? '请输入数量' : `请输入数量，限${limit}${unit}`}
                defaultValue={num}
                onChange={(text) => onChangeNum(place, text)}
                keyboardType={isIOS ? 'number-pad' : 'numeric'}
                maxLength={6}
                textAlignRight={styles.right}
              />
            </Card>
          );
        })}
      </>
    );
  },
  relaxed<DemandPlanStore>()({ form: 'form', requireId: 'requireId', checkOne: noop, onChangeNum: noop }),
);

const styles = StyleSheet.create({
  heading: { marginTop: theme.space.lg, marginHorizontal: theme.space.lg, fontSize: theme.font.md, color: theme.color.textSecond },
  goods: { flexDirection: 'row', alignItems: 'center', paddingLeft: theme.space.lg },
  right: { textAlign: 'right' },
});
