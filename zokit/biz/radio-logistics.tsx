import { StyleSheet, Text, View } from 'react-native';

import { sameId } from '../../api/ids';
import { screenWidth, theme } from '../../core/layout';
import { CheckMark } from '../form/check';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';

export interface RadioLogisticsProps {
  /** The ways on offer; "0" is self pick-up, any other one delivery. */
  data?: readonly { logisticsType: string }[];
  /** `logisticsType` of the chosen way, as text or number. */
  checked?: string | number;
  onCheck?: (logisticsType: string) => void;
  /** Shows each way's icon. */
  isSelectDelivery?: boolean;
  /** Makes no difference. */
  isBadge?: boolean;
}

/** Choice of a delivery way. Its owner keeps the choice. */
export const RadioLogistics = ({ data = [], checked = 0, onCheck, isSelectDelivery }: RadioLogisticsProps) => (
  <View role="radiogroup" aria-label="配送方式" style={styles.group}>
    {data.map(({ logisticsType }) => {
      const isChecked = sameId(checked, logisticsType);
      const isPickUp = sameId(logisticsType, 0);
      return (
        <Touch
          key={logisticsType}
          role="radio"
          aria-checked={isChecked}
          onPress={() => onCheck?.(logisticsType)}
          style={styles.entry}
        >
          {isSelectDelivery ? (
            <Icon name={isPickUp ? 'storefront-outline' : 'car-outline'} color={theme.color.textSecond} />
          ) : null}
          <Text style={styles.label}>{isPickUp ? '买家自提' : '商家配送'}</Text>
          <CheckMark checked={isChecked} size={20} />
        </Touch>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  group: { flexDirection: 'row', flexWrap: 'wrap' },
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.sm,
    width: screenWidth - 22,
    maxWidth: '100%',
    minHeight: theme.touch,
  },
  label: { flex: 1, fontSize: theme.font.md, color: theme.color.text },
});
