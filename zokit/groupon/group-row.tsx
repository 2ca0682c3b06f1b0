import { StyleSheet, Text, View } from 'react-native';

import type { GrouponInstanceWithCustomerInfoVO } from '../../api/groupon/records';
import { memberName } from '../../api/groupon/rules';
import { theme } from '../../core/layout';
import { sub } from '../../core/money';
import { ShopCountDown } from '../basic/shop-count-down';
import { Touch } from '../basic/touch';
import { Avatar } from '../biz/avatar';

export interface GroupRowProps {
  group: GrouponInstanceWithCustomerInfoVO;
  button: string;
  /** Nobody can join. */
  disabled?: boolean;
  /** The whole row can be pressed, not the button alone. */
  isWhole?: boolean;
  onPress: (group: GrouponInstanceWithCustomerInfoVO) => void;
  /** The group's time has run out. */
  onOver?: () => void;
}

/** A group that still takes members: who has opened it, how many are missing, how much time is left. */
export const GroupRow = ({ group, button, disabled = false, isWhole = false, onPress, onOver }: GroupRowProps) => {
  const { customerName, headimgurl, grouponNum, joinNum, endTime } = group;
  const join = () => onPress(group);
  const buttonStyle = [styles.button, disabled && { backgroundColor: theme.color.textDisabled }];
  const label = (
    <Text allowFontScaling={false} style={styles.label}>
      {button}
    </Text>
  );
  const content = (
    <>
      <Avatar src={headimgurl} size={40} />
      <Text numberOfLines={1} style={styles.name}>
        {memberName(customerName)}
      </Text>
      <View style={styles.facts}>
        <Text allowFontScaling={false} style={styles.missing}>
          还差<Text style={{ color: theme.color.danger }}>{sub(grouponNum, joinNum)}人</Text>成团
        </Text>
        <ShopCountDown until={endTime} label={isWhole ? '' : '距结束 '} showTimeDays style={styles.time} overHandler={onOver} />
      </View>
      {isWhole ? (
        <View style={buttonStyle}>{label}</View>
      ) : (
        <Touch reach={8} disabled={disabled} onPress={join} style={buttonStyle}>
          {label}
        </Touch>
      )}
    </>
  );
  return isWhole ? (
    <Touch disabled={disabled} onPress={join} style={styles.row}>
      {content}
    </Touch>
  ) : (
    <View style={styles.row}>{content}</View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm, minHeight: 60, paddingHorizontal: theme.space.md },
  name: { flex: 1, fontSize: theme.font.md, color: theme.color.text },
  facts: { alignItems: 'flex-end', gap: 2 },
  missing: { fontSize: theme.font.sm, color: theme.color.text },
  time: { fontSize: theme.font.xs, color: theme.color.textThird },
  button: { height: 30, justifyContent: 'center', paddingHorizontal: theme.space.md, borderRadius: theme.radius.round, backgroundColor: theme.color.danger },
  label: { fontSize: theme.font.sm, fontWeight: '600', color: theme.color.onMain },
});
