import { ScrollView } from 'react-native';

import type { Id } from '../../api/client';
import { returnOrderBaseController } from '../../api/returns/operations';
import type { ReturnItemVO } from '../../api/returns/records';
import { theme } from '../../core/layout';
import { useInit, useParams } from '../../core/page';
import { Actor, Relax, relaxed, Store, StoreProvider } from '../../core/quorra';
import { GiftList, SkuList } from '../../zokit/biz/order-goods';
import { Page } from '../../zokit/page/page';

interface GoodsState {
  returnSkus: readonly ReturnItemVO[];
  returnGifts: readonly ReturnItemVO[];
}

class ReturnGoodsActor extends Actor<GoodsState> {
  defaultState(): GoodsState {
    return { returnSkus: [], returnGifts: [] };
  }
}

class ReturnGoodsStore extends Store<ReturnGoodsActor> {
  bindActor() {
    return [new ReturnGoodsActor()];
  }

  async init(rid: Id = ''): Promise<boolean> {
    const found = await this.read(returnOrderBaseController.findByIdPost.ask(rid));
    if (found) this.set({ returnSkus: found.returnItems ?? [], returnGifts: found.returnGifts ?? [] });
    return !!found;
  }
}

const ReturnGoods = Relax(
  ({ relaxProps: { returnSkus, returnGifts } }) => (
    <ScrollView contentContainerStyle={{ padding: theme.space.md, gap: theme.space.md }}>
      <SkuList
        skus={returnSkus.map(({ skuId, pic, skuName, specDetails, num, unit }) => ({ id: skuId, img: pic, name: skuName, spec: specDetails, num, unit }))}
      />
      <GiftList gifts={returnGifts} />
    </ScrollView>
  ),
  relaxed<ReturnGoodsStore>()({ returnSkus: 'returnSkus', returnGifts: 'returnGifts' }),
);

/** All goods and gifts of a return. */
export default StoreProvider(ReturnGoodsStore)(({ store }: { store: ReturnGoodsStore }) => {
  const { rid } = useParams<'ReturnGoodsList'>();
  const opening = useInit(() => store.init(rid));
  return (
    <Page title="退货商品清单" opening={opening}>
      <ReturnGoods />
    </Page>
  );
});
