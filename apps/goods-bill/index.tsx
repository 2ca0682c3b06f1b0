import { ScrollView } from 'react-native';

import type { Id } from '../../api/client';
import { sameId } from '../../api/ids';
import type { TradeConfirmItem } from '../../api/orders/answers';
import { tradeBaseController } from '../../api/orders/operations';
import { config } from '../../core/config';
import { reasonOf } from '../../core/fetch';
import { theme } from '../../core/layout';
import { useInit, useParams } from '../../core/page';
import { replaceWith } from '../../core/pages';
import { Actor, Relax, relaxed, Store, StoreProvider } from '../../core/quorra';
import { Card } from '../../zokit/basic/card';
import { GiftList, SkuList } from '../../zokit/biz/order-goods';
import { wholePurchase } from '../../zokit/checkout/purchase';
import { turnAway } from '../../zokit/overlay/turn-away';
import { Notice } from '../../zokit/page/notice';
import { Page } from '../../zokit/page/page';

type GoodsBillState = Pick<TradeConfirmItem, 'tradeItems' | 'gifts'>;

class GoodsBillActor extends Actor<GoodsBillState> {
  defaultState(): GoodsBillState {
    return { tradeItems: [], gifts: [] };
  }
}

class GoodsBillStore extends Store<GoodsBillActor> {
  bindActor() {
    return [new GoodsBillActor()];
  }

  async fetchWillBuyGoodsList(storeId?: Id): Promise<boolean> {
    const answer = await this.ask(tradeBaseController.getPurchaseItems.ask(), { codes: 'all' });
    if (!answer) return false;
    if (answer.code !== config.SUCCESS_CODE) return turnAway(this, { text: reasonOf(answer), fn: () => replaceWith('PurchaseOrderWithoutBottom') });
    const { tradeItems = [], gifts = [] } = wholePurchase(answer.context).tradeConfirmItems.find(({ supplier }) => sameId(supplier.storeId, storeId)) ?? {};
    this.set({ tradeItems, gifts });
    return true;
  }
}

const Goods = Relax(({ relaxProps: { tradeItems, gifts } }) => {
  if (!tradeItems.length) return <Notice icon="file-tray-outline" text="该订单中没有此店铺的商品" />;
  const skus = tradeItems.map(({ skuId, pic, skuName, specDetails, num, unit }) => ({ id: skuId, img: pic, name: skuName, spec: specDetails, num, unit }));
  return (
    <ScrollView contentContainerStyle={{ paddingBottom: theme.space.md }}>
      <Card>
        <SkuList skus={skus} />
        <GiftList gifts={gifts} />
      </Card>
    </ScrollView>
  );
}, relaxed<GoodsBillStore>()({ tradeItems: 'tradeItems', gifts: 'gifts' }));

/** All goods and gifts of one store in the order that is being confirmed. */
export default StoreProvider(GoodsBillStore)(({ store }: { store: GoodsBillStore }) => {
  const { storeId } = useParams<'GoodsBill'>();
  const opening = useInit(() => store.fetchWillBuyGoodsList(storeId));
  return (
    <Page title="商品清单" opening={opening}>
      <Goods />
    </Page>
  );
});
