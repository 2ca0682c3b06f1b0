import { memo, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import type { StoreVO } from '../../api/stores/records';
import { theme } from '../../core/layout';
import { goTo } from '../../core/pages';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';
import { FindArea } from '../form/area/find-area';
import { useRegions } from '../form/area/use-regions';
import { EnterStore } from './enter';
import { StoreLogo } from './logo';

type Listed = Pick<StoreVO, 'storeId' | 'storeName' | 'storeLogo' | 'supplierName' | 'provinceId' | 'cityId'>;

/** Provinces that are one city. */
const cityStates = ['110000', '120000', '310000', '500000'];

const StorePlace = ({ provinceId, cityId }: Pick<Listed, 'provinceId' | 'cityId'>) => {
  // Draws again when the names of the regions are there.
  useRegions();
  const name = cityStates.includes(String(provinceId)) ? FindArea.findProviceName(provinceId) : FindArea.findCity(cityId);
  return name ? (
    <View style={styles.place}>
      <Icon name="location-outline" size={13} color={theme.color.textThird} />
      <Text allowFontScaling={false} numberOfLines={1} style={styles.note}>
        {name}
      </Text>
    </View>
  ) : null;
};

interface Props {
  store: Listed;
  /** Over the logo: why the store isn't open. */
  state?: string;
  /** Before the logo, as a check box. */
  lead?: ReactNode;
  /** The row only tells of the store. */
  isClosed?: boolean;
}

/** A store in a list; leads to its home page. */
export const StoreRow = memo(({ store, state, lead, isClosed }: Props) => (
  <View role="article" style={styles.row}>
    {lead}
    <Touch role="link" disabled={isClosed} onPress={() => goTo('StoreMain', { storeId: store.storeId })} style={styles.body}>
      <View style={styles.logo}>
        <StoreLogo src={store.storeLogo} size={64} />
        {state ? (
          <View style={styles.cover}>
            <Text allowFontScaling={false} style={styles.state}>{`店铺\n${state}`}</Text>
          </View>
        ) : null}
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {store.storeName}
        </Text>
        <Text numberOfLines={1} style={styles.note}>
          {store.supplierName}
        </Text>
        <StorePlace provinceId={store.provinceId} cityId={store.cityId} />
      </View>
      {isClosed ? null : <EnterStore />}
    </Touch>
  </View>
));
StoreRow.displayName = 'StoreRow';

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.md,
    marginTop: theme.space.md,
    marginHorizontal: theme.space.md,
    paddingHorizontal: theme.space.md,
    borderRadius: theme.radius.lg,
    backgroundColor: theme.color.card,
  },
  body: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: theme.space.md, paddingVertical: theme.space.md },
  logo: { overflow: 'hidden', borderRadius: theme.radius.md },
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.6)' },
  state: { fontSize: theme.font.sm, lineHeight: 18, textAlign: 'center', color: theme.color.onMain },
  texts: { flex: 1, gap: theme.space.xs },
  name: { fontSize: theme.font.lg, fontWeight: '600', color: theme.color.text },
  note: { flexShrink: 1, fontSize: theme.font.sm, color: theme.color.textThird },
  place: { flexDirection: 'row', alignItems: 'center', gap: 2 },
});
