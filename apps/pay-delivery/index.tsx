/*
 * Lets the buyer choose how an order under confirmation is paid and delivered. The store loads
 * both choices from the checkout drafts and the back-end, the radio lists change them in its
 * state, and only the button in the footer writes them back to the drafts and leaves the page.
 * Going back without it therefore keeps the earlier choice.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import { theme } from '../../core/layout';
import { useFreshInit, useParams } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { Card, CardHead } from '../../zokit/basic/card';
import { RadioLogistics } from '../../zokit/biz/radio-logistics';
import { RadioBox } from '../../zokit/form/radio';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { LoadFailed } from '../../zokit/page/load-failed';
import { Page } from '../../zokit/page/page';
import { PayDeliveryStore } from './store';

/**
 * The id has to equal the payType that the store holds for online payment, or the option would not
 * show as checked.
 */
const payOptions = [{ id: '0', name: '在线支付' }];

/**
 * The card for payment disappears when online payment is closed. The ways of delivery stay null
 * after a failed request and after an empty answer alike, so both cases offer a retry.
 */
const Choices = Relax(
  ({ relaxProps: { payType, isClosed, delivers, deliver, fetchDeliveryTypes, onSelectPayInfo, onSelectDeliver } }) => {
    // The store does not keep the id, so a retry has to pass on the one from the route.
    const { storeId } = useParams<'PayDelivery'>();
    return (
      <ScrollView>
        {isClosed ? null : (
          <Card>
            <CardHead title="支付方式" />
            <RadioBox data={payOptions} checked={payType} onCheck={onSelectPayInfo} isSelectPay optionWidth="100%" style={styles.choices} />
          </Card>
        )}
        <Card>
          <CardHead title="配送方式" />
          {delivers ? (
            <View style={styles.choices}>
              <RadioLogistics data={delivers} checked={deliver} onCheck={onSelectDeliver} isSelectDelivery />
            </View>
          ) : (
            <LoadFailed isLine onRetry={() => fetchDeliveryTypes(storeId)} />
          )}
        </Card>
      </ScrollView>
    );
  },
  relaxed<PayDeliveryStore>()({
    payType: 'payType',
    isClosed: 'isClosed',
    delivers: 'delivers',
    deliver: 'deliver',
    fetchDeliveryTypes: noop,
    onSelectPayInfo: noop,
    onSelectDeliver: noop,
  }),
);

/** How an order that is being confirmed is paid and delivered. */
export default StoreProvider(PayDeliveryStore)(({ store }: { store: PayDeliveryStore }) => {
  const { storeId } = useParams<'PayDelivery'>();
  // Ways that are already there are not fetched again: fetching also sets the chosen way from the
  // draft and would undo a choice not yet saved.
  const opening = useFreshInit(
    () => store.init(storeId),
    () => store.state().delivers ?? store.fetchDeliveryTypes(storeId),
  );
  return (
    <Page title="配送" opening={opening} footer={<BottomBar buttons={[{ text: '确定', onClick: () => store.save() }]} />}>
      <Choices />
    </Page>
  );
});

const styles = StyleSheet.create({
  choices: { paddingHorizontal: theme.space.lg },
});
