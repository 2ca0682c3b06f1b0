import '../form/area/regions-first';

import { StyleSheet, Text, View } from 'react-native';

import type { CustomerDeliveryAddressResponse } from '../../api/customers/records';
import { theme } from '../../core/layout';
import { Card } from '../basic/card';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';
import { FindArea } from '../form/area/find-area';
import { useRegions } from '../form/area/use-regions';

interface Props {
  /** With the names of its region. */
  address?: string | null;
  name?: string | null;
  phone?: string | null;
  /** In the place of a missing address, which may be there all the same. */
  hint?: string;
  /** Leads to the choice of another address, or of a first one. */
  onPress?: () => void;
}

/** Where an order goes. Without an address it asks for one. */
export const AddressCard = ({ address, name, phone, hint, onPress }: Props) => (
  <Card>
    <Touch disabled={!onPress} role={onPress ? 'button' : 'none'} onPress={onPress} style={styles.row}>
      <View style={styles.disc}>
        <Icon name={address ? 'location' : 'add'} size={18} color={theme.color.main} />
      </View>
      {address ? (
        <View style={styles.texts}>
          <Text style={styles.address}>{address}</Text>
          <Text style={styles.receiver}>
            {name}
            {'  '}
            {phone}
          </Text>
        </View>
      ) : (
        <Text style={[styles.texts, styles.receiver]}>{hint ?? (onPress ? '您的收货地址为空，点击新增收货地址' : '无收货地址')}</Text>
      )}
      {onPress ? <Icon name="chevron-forward" size={16} color={theme.color.textThird} /> : null}
    </Touch>
    <View style={styles.edge}>
      {stripes.map((color, place) => (
        <View key={place} style={[styles.stripe, { backgroundColor: color }]} />
      ))}
    </View>
  </Card>
);

interface ChosenProps {
  /** One of the customer's list. */
  chosen?: Partial<CustomerDeliveryAddressResponse> | null;
  /** Without a `chosen` one, while it isn't known whether there is any. */
  hint?: string;
  onPress: () => void;
}

/** The address chosen for an order that is being made. */
export const ChosenAddress = ({ chosen, hint, onPress }: ChosenProps) => {
  // Draws again when the names of the regions are there.
  useRegions();
  if (!chosen?.deliveryAddressId) return <AddressCard hint={hint} onPress={onPress} />;
  const { provinceId, cityId, areaId, deliveryAddress, consigneeName, consigneeNumber } = chosen;
  const address = FindArea.addressInfo(provinceId, cityId, areaId) + (deliveryAddress ?? '');
  return <AddressCard address={address} name={consigneeName} phone={consigneeNumber} onPress={onPress} />;
};

/** As on an airmail letter. */
const stripes = Array.from({ length: 24 }, (_, place) => (place % 2 ? theme.color.info : theme.color.main));

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: theme.space.md, padding: theme.space.lg },
  disc: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: theme.color.mainLight,
  },
  texts: { flex: 1, gap: theme.space.xs },
  address: { fontSize: theme.font.lg, lineHeight: 22, fontWeight: '600', color: theme.color.text },
  receiver: { fontSize: theme.font.md, lineHeight: 20, color: theme.color.textSecond },
  edge: { flexDirection: 'row', gap: theme.space.sm, height: 3, marginHorizontal: -theme.space.sm },
  stripe: { flex: 1, opacity: 0.6, transform: [{ skewX: '-45deg' }] },
});
