import { StyleSheet, Text } from 'react-native';

import { theme } from '../../core/layout';
import { goTo } from '../../core/pages';
import { Touch } from '../basic/touch';
import { ZOImage } from '../media/image';

interface Props {
  rankBadgeImg?: string;
  customerLevelName?: string;
}

/** The customer's member level, which leads to the growth value. Draws nothing while there is none. */
export const LevelBadge = ({ rankBadgeImg, customerLevelName }: Props) =>
  customerLevelName ? (
    <Touch role="link" reach={10} onPress={() => goTo('GrowthValue')} style={styles.badge}>
      {rankBadgeImg ? <ZOImage src={rankBadgeImg} style={styles.medal} /> : null}
      <Text allowFontScaling={false} numberOfLines={1} style={styles.level}>
        {customerLevelName}
      </Text>
    </Touch>
  ) : null;

const styles = StyleSheet.create({
  badge: {
    flexShrink: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    height: 22,
    paddingLeft: theme.space.xs,
    paddingRight: theme.space.sm,
    borderRadius: 11,
    backgroundColor: '#3d3a38',
  },
  medal: { width: 16, height: 16 },
  level: { maxWidth: 100, fontSize: theme.font.xs, color: '#ffe3b8' },
});
