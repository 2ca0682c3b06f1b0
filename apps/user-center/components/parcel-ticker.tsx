import { StyleSheet, Text, View } from 'react-native';

import type { ParcelEvent } from '../../../api/orders/deliveries';
import { parcelStateText } from '../../../api/orders/rules';
import { theme } from '../../../core/layout';
import { Relax, relaxed, type Relaxed } from '../../../core/quorra';
import { formatDay } from '../../../core/util';
import { Carousel } from '../../../zokit/media/carousel';
import { ZOImage } from '../../../zokit/media/image';
import type { UserCenterStore } from '../store';

const HEIGHT = 48;

const renderParcel = ({ time, goodsImg, state, context }: ParcelEvent) => (
  <View style={styles.parcel}>
    <ZOImage src={goodsImg} width={32} height={32} />
    <Text allowFontScaling={false} style={styles.state}>
      {parcelStateText[state ?? '']}
    </Text>
    <Text allowFontScaling={false} numberOfLines={1} style={styles.context}>
      {context}
    </Text>
    <Text allowFontScaling={false} style={styles.date}>
      {formatDay(time).slice(5)}
    </Text>
  </View>
);

const table = relaxed<UserCenterStore>()({ logisticsList: 'logisticsList' });

/** News of the customer's parcels, one after the other. The page's three begin with different ones. */
export const ParcelTicker = Relax(
  ({ start, relaxProps: { logisticsList: all } }: Relaxed<typeof table> & { start: number }) =>
    all.length ? (
      <View style={styles.ticker}>
        <Carousel data={all} renderItem={renderParcel} index={start % all.length} loop autoplay style={{ height: HEIGHT }} />
      </View>
    ) : null,
  table,
);

const styles = StyleSheet.create({
  ticker: { marginHorizontal: theme.space.md, marginBottom: theme.space.md, borderRadius: theme.radius.md, backgroundColor: theme.color.fill },
  parcel: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: theme.space.sm, paddingHorizontal: theme.space.sm },
  state: { fontSize: theme.font.sm, fontWeight: '600', color: theme.color.text },
  context: { flex: 1, fontSize: theme.font.sm, color: theme.color.textSecond },
  date: { fontSize: theme.font.sm, color: theme.color.textThird },
});
