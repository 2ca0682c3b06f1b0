/*
 * Turns the entries table into a grid of labelled icons and sends each press through forward. An
 * entry with a typeId emits a message for the router, one without it opens the Finance page with
 * the label as title and the poster as picture. A new entry therefore needs one of the two.
 */
import { StyleSheet, Text, View } from 'react-native';

import { config } from '../../../core/config';
import { theme } from '../../../core/layout';
import { msg } from '../../../core/msg';
import { goTo } from '../../../core/pages';
import { Icon, type IconName } from '../../../zokit/basic/icon';
import { Touch } from '../../../zokit/basic/touch';

interface Entry {
  label: string;
  icon: IconName;
  color: string;
  /** The classify tab's kind of goods that it opens, from 1. */
  typeId?: number;
  /** Picture of the service page that it opens. */
  poster?: string;
}

const { main, info, success } = theme.color;

/**
 * Eight entries at a width of 25% make two full rows. Labels are also the React keys, so no two
 * may be alike.
 */
const entries: readonly Entry[] = [
  { label: '数智商砼', icon: 'business', color: main, typeId: 1 },
  { label: '建材集采', icon: 'cube', color: info, typeId: 2 },
  { label: '共享新能源', icon: 'flash', color: success, typeId: 3 },
  { label: '智慧物流', icon: 'bus', color: info, poster: 'mixer-0' },
  { label: '绿色智能工厂', icon: 'leaf', color: success, poster: 'powder-1' },
  { label: '技术服务', icon: 'construct', color: info, poster: 'tester-2' },
  { label: '产业转型', icon: 'trending-up', color: main, poster: 'solar-3' },
  { label: '金融服务', icon: 'wallet', color: main, poster: 'bank-4' },
];

/**
 * Tests for truth, so a typeId of 0 would count as none. Without a typeId the poster has to be
 * there, as it becomes part of the file name: mixer-0 gives poster-mixer-0.png.
 */
const forward = ({ label, typeId, poster }: Entry) =>
  typeId
    ? msg.emit('router: goTabNext', { typeId })
    : goTo('Finance', { titleName: label, imgUrl: `${config.PICTURES}/poster-${poster}.png` });

/** The ways to the shop's kinds of goods and to its services. */
export const HomeIconGrid = () => (
  <View style={styles.grid}>
    {entries.map((entry) => (
      <Touch key={entry.label} onPress={() => forward(entry)} style={styles.entry}>
        <View style={styles.tile}>
          <View style={[StyleSheet.absoluteFill, { backgroundColor: entry.color, opacity: 0.12 }]} />
          <Icon name={entry.icon} size={26} color={entry.color} />
        </View>
        <Text allowFontScaling={false} numberOfLines={1} style={styles.label}>
          {entry.label}
        </Text>
      </Touch>
    ))}
  </View>
);

/**
 * The tint is a layer of its own behind the icon, since opacity on the tile would fade the icon
 * too; the tile's overflow cuts that layer to the round corners.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: theme.space.md, paddingTop: theme.space.xs },
  entry: { width: '25%', alignItems: 'center', gap: theme.space.sm },
  tile: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center', overflow: 'hidden', borderRadius: 16 },
  label: { fontSize: theme.font.sm, color: theme.color.text },
});
