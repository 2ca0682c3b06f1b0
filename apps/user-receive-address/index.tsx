import '../../zokit/form/area/regions-first';

import { memo } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import type { CustomerDeliveryAddressResponse } from '../../api/customers/records';
import { maskedAccount } from '../../api/customers/rules';
import { theme } from '../../core/layout';
import { useFreshInit, useMsg, useParams } from '../../core/page';
import { goTo } from '../../core/pages';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { RefreshControl } from '../../platform/refresh-control';
import { useAction } from '../../zokit/basic/action';
import { Card } from '../../zokit/basic/card';
import { Icon } from '../../zokit/basic/icon';
import { Tag } from '../../zokit/basic/tag';
import { Touch } from '../../zokit/basic/touch';
import { FindArea } from '../../zokit/form/area/find-area';
import { useRegions } from '../../zokit/form/area/use-regions';
import { SwipeRow } from '../../zokit/list/swipe-row';
import { AddBar } from '../../zokit/page/add-bar';
import { Notice } from '../../zokit/page/notice';
import { Page } from '../../zokit/page/page';
import { AddressListStore } from './store';

/** Most addresses that a customer may have. */
const MOST = 20;

interface RowProps extends Pick<AddressListStore, 'setDefault' | 'deleteAddress'> {
  address: CustomerDeliveryAddressResponse;
  /** Absent while the addresses are only managed. */
  choose?: AddressListStore['choose'];
}

const AddressRow = memo(({ address, setDefault, deleteAddress, choose }: RowProps) => {
  const { deliveryAddressId, consigneeName, consigneeNumber, provinceId, cityId, areaId, deliveryAddress } = address;
  const actions = [
    { text: '设为默认', color: theme.color.textThird, onPress: () => setDefault(deliveryAddressId) },
    { text: '删除', onPress: () => deleteAddress(deliveryAddressId) },
  ];
  return (
    <Card>
      <SwipeRow actions={actions}>
        <View style={styles.row}>
          <Touch disabled={!choose} role={choose ? 'button' : 'none'} onPress={() => void choose?.(address)} style={styles.body}>
            <View style={styles.receiver}>
              <Text style={styles.name}>{consigneeName}</Text>
              <Text style={styles.phone}>{maskedAccount(consigneeNumber)}</Text>
              {address.isDefaltAddress === 1 ? <Tag text="默认" /> : null}
            </View>
            <Text style={styles.address}>
              {FindArea.addressInfo(provinceId, cityId, areaId)}
              {deliveryAddress}
            </Text>
          </Touch>
          <Touch aria-label="编辑" onPress={() => goTo('UserAddressEdit', { addressId: deliveryAddressId })} style={styles.edit}>
            <Icon name="create-outline" size={20} color={theme.color.textThird} />
          </Touch>
        </View>
      </SwipeRow>
    </Card>
  );
});
AddressRow.displayName = 'AddressRow';

const list = relaxed<AddressListStore>()({ addressList: 'addressList', init: noop, setDefault: noop, deleteAddress: noop, choose: noop });

const AddressListView = Relax(({ isPicking, relaxProps }: Relaxed<typeof list> & { isPicking: boolean }) => {
  const { addressList, init, choose, ...operations } = relaxProps;
  const { busy, run } = useAction(init);
  // Draws again when the names of the regions are there.
  useRegions();
  if (!addressList.length) return <Notice icon="location-outline" text="还没有收货地址，快去新增吧" />;
  return (
    <ScrollView
      refreshControl={<RefreshControl refreshing={busy} onRefresh={() => void run()} tintColor={theme.color.main} />}
    >
      {addressList.map((address) => (
        <AddressRow key={address.deliveryAddressId} address={address} choose={isPicking ? choose : undefined} {...operations} />
      ))}
      <Text style={styles.end}>没有更多了</Text>
    </ScrollView>
  );
}, list);

const AddButton = Relax(
  ({ relaxProps: { addressList } }) => (
    <AddBar hint={`最多可添加${MOST}条收货地址`} text="新增收货地址" onAdd={addressList.length < MOST ? () => goTo('UserAddressEdit') : undefined} />
  ),
  relaxed<AddressListStore>()({ addressList: 'addressList' }),
);

/** The customer's addresses, to manage them or to pick one for the page below. */
export default StoreProvider(AddressListStore)(({ store }: { store: AddressListStore }) => {
  const { whereFrom } = useParams<'UserReceiveAddress'>();
  const opening = useFreshInit(() => store.init());
  useMsg('address-list:refresh', () => void store.init());
  return (
    <Page title="收货地址" opening={opening} footer={<AddButton />}>
      <AddressListView isPicking={whereFrom !== 'UserCenter'} />
    </Page>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 84,
    backgroundColor: theme.color.card,
  },
  body: { flex: 1, gap: theme.space.xs, paddingVertical: theme.space.md, paddingLeft: theme.space.lg },
  receiver: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: theme.space.sm },
  name: { flexShrink: 1, fontSize: theme.font.lg, fontWeight: '600', color: theme.color.text },
  phone: { fontSize: theme.font.md, color: theme.color.textSecond },
  address: { fontSize: theme.font.md, lineHeight: 20, color: theme.color.textSecond },
  edit: { width: 56, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center' },
  end: { padding: theme.space.lg, textAlign: 'center', fontSize: theme.font.sm, color: theme.color.textThird },
});
