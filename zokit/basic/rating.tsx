import { View, type StyleProp, type ViewStyle } from 'react-native';

import { theme } from '../../core/layout';
import { Icon } from './icon';
import { Touch } from './touch';

export interface RatingProps {
  /** Full stars; none when missing. */
  rating?: number;
  maxRating?: number;
  /** Read-only. */
  disabled?: boolean;
  /** Gets the number of the pressed star. */
  selectedStar?: (score: number) => void;
  starSize?: number;
  emptyStarColor?: string;
  fullStarColor?: string;
  style?: StyleProp<ViewStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
  activeOpacity?: number;
}

/** A score in stars, to read or to give. */
export const Rating = ({
  rating = 0,
  maxRating = 5,
  disabled = false,
  selectedStar,
  starSize = 12,
  emptyStarColor = theme.color.textDisabled,
  fullStarColor = theme.color.main,
  style,
  buttonStyle,
  activeOpacity,
}: RatingProps) => {
  const score = Math.round(rating);
  const row = { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start' } as const;
  const stars = Array.from({ length: maxRating }, (_, index) => index + 1);
  const star = (value: number) => (
    <Icon name="star" size={starSize} color={value <= score ? fullStarColor : emptyStarColor} />
  );
  if (disabled) {
    return (
      <View accessible role="img" aria-label={`${score}星，共${maxRating}星`} style={[row, { gap: 2 }, style]}>
        {stars.map((value) => (
          <View key={value} style={buttonStyle}>
            {star(value)}
          </View>
        ))}
      </View>
    );
  }
  return (
    <View role="radiogroup" aria-label="评分" style={[row, style]}>
      {stars.map((value) => (
        <Touch
          key={value}
          role="radio"
          aria-label={`${value}星`}
          aria-checked={value === score}
          activeOpacity={activeOpacity || 0.8}
          onPress={() => selectedStar?.(value)}
          style={[{ paddingHorizontal: 2, paddingVertical: (theme.touch - starSize) / 2 }, buttonStyle]}
        >
          {star(value)}
        </Touch>
      ))}
    </View>
  );
};
