import { StyleSheet, Text, View } from 'react-native';

import { couponType as types, type MyCouponRequest } from '../../api/coupons/records';
import { theme } from '../../core/layout';
import { Gradient } from '../basic/gradient';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';
import { DropDown } from '../goods-list/drop-down';

type ChosenType = MyCouponRequest['couponType'];

const ALL = '全部券类型';

interface TitleProps {
  isOpen: boolean;
  onPress: () => void;
}

/** Stands in a title bar and opens the menu below it. */
export const CouponTypeTitle = ({ isOpen, onPress }: TitleProps) => (
  <Touch reach={12} aria-expanded={isOpen} onPress={onPress} style={styles.title}>
    <Text allowFontScaling={false} style={styles.titleText}>
      {ALL}
    </Text>
    <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={16} color={theme.color.text} />
  </Touch>
);

interface MenuProps {
  isOpen: boolean;
  couponType: ChosenType;
  onChoose: (couponType: ChosenType) => void;
  onClose: () => void;
}

const options: readonly { couponType: ChosenType; text: string }[] = [
  { couponType: null, text: ALL },
  { couponType: types.general, text: '通用券' },
  { couponType: types.store, text: '店铺券' },
];

/** The kinds of coupons that a list can show alone. */
export const CouponTypeMenu = ({ isOpen, couponType, onChoose, onClose }: MenuProps) => (
  <DropDown isOpen={isOpen} onClose={onClose}>
    <View role="radiogroup" aria-label="券类型" style={styles.options}>
      {options.map((option) => {
        const isChosen = option.couponType === couponType;
        return (
          <Touch key={option.text} role="radio" aria-checked={isChosen} reach={6} onPress={() => onChoose(option.couponType)} style={{ flex: 1 }}>
            <Gradient colors={isChosen ? theme.gradient : [theme.color.fill]} style={styles.option}>
              <Text allowFontScaling={false} style={[styles.optionText, isChosen && { color: theme.color.onMain }]}>
                {option.text}
              </Text>
            </Gradient>
          </Touch>
        );
      })}
    </View>
  </DropDown>
);

const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', gap: theme.space.xs },
  titleText: { fontSize: theme.font.xl, color: theme.color.text },
  options: { flexDirection: 'row', gap: theme.space.md, padding: theme.space.md },
  option: { height: 32, alignItems: 'center', justifyContent: 'center', borderRadius: 16 },
  optionText: { fontSize: theme.font.md, color: theme.color.text },
});
