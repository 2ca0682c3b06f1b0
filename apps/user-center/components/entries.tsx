import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../../core/layout';
import { Badge } from '../../../zokit/basic/badge';
import { Card } from '../../../zokit/basic/card';
import { Icon, type IconName } from '../../../zokit/basic/icon';
import { Touch } from '../../../zokit/basic/touch';
import { ParcelTicker } from './parcel-ticker';

export interface Entry {
  label: string;
  /** Without one the place stays blank, but can be pressed. */
  icon?: IconName;
  color?: string;
  /** Text of a count. */
  badge?: string;
  onPress: () => unknown;
}

interface Props {
  title: ReactNode;
  rows: readonly (readonly Entry[])[];
  /** The card's place on the page, from 0. */
  place: number;
}

/** One card of the page: ways to other pages, and the news of the customer's parcels. */
export const Entries = ({ title, rows, place }: Props) => (
  <Card>
    {title}
    {rows.map((row, index) => (
      <View key={index} style={styles.row}>
        {row.map(({ label, icon, color = theme.color.textSecond, badge, onPress }) => (
          <Touch key={label} aria-label={badge ? `${label}，${badge}` : label} onPress={() => void onPress()} style={styles.entry}>
            {icon ? (
              <>
                <Badge text={badge}>
                  <Icon name={icon} size={26} color={color} />
                </Badge>
                <Text allowFontScaling={false} numberOfLines={1} style={styles.label}>
                  {label}
                </Text>
              </>
            ) : null}
          </Touch>
        ))}
      </View>
    ))}
    <ParcelTicker start={place} />
  </Card>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: theme.space.xs, paddingBottom: theme.space.sm },
  entry: { flex: 1, minHeight: 64, alignItems: 'center', justifyContent: 'center', gap: theme.space.sm },
  label: { fontSize: theme.font.sm, color: theme.color.text },
});
