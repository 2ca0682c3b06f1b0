import { StyleSheet, Text } from 'react-native';

import { theme } from '../../core/layout';
import { Touch } from '../basic/touch';

interface Props {
  text: string;
  isChosen: boolean;
  /** Two stand in a line, else three. */
  isWide?: boolean;
  onPress: () => void;
}

/** One of several things to narrow a list down by. */
export const Chip = ({ text, isChosen, isWide, onPress }: Props) => (
  <Touch
    role="checkbox"
    aria-checked={isChosen}
    reach={4}
    onPress={onPress}
    style={[chipStyles.chip, isWide && chipStyles.wide, isChosen && { borderColor: theme.color.main }]}
  >
    <Text allowFontScaling={false} numberOfLines={1} style={[chipStyles.text, isChosen && { fontWeight: '700', color: theme.color.main }]}>
      {text}
    </Text>
  </Touch>
);

export const chipStyles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 10, columnGap: '3%' },
  chip: {
    width: '31.33%',
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: theme.space.xs,
    borderWidth: 1,
    borderColor: theme.color.fill,
    borderRadius: theme.radius.md,
    backgroundColor: theme.color.fill,
  },
  wide: { width: '48.5%' },
  text: { fontSize: theme.font.sm, color: theme.color.text },
});
