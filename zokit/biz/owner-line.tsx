import { StyleSheet, Text } from 'react-native';

import { config } from '../../core/config';
import { theme } from '../../core/layout';

interface Props {
  /** By the device's clock unless given. */
  lastYear?: number;
}

/** Whose shop it is, and since when. */
export const OwnerLine = ({ lastYear = config.LAST_YEAR }: Props) => {
  const { START_YEAR, OWNER } = config;
  return (
    <Text allowFontScaling={false} style={styles.owner}>
      © {START_YEAR === String(lastYear) ? START_YEAR : `${START_YEAR} - ${lastYear}`} {OWNER}
    </Text>
  );
};

const styles = StyleSheet.create({
  owner: { fontSize: theme.font.xs, textAlign: 'center', color: theme.color.textThird },
});
