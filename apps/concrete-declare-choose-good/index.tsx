import { ScrollView, StyleSheet, View } from 'react-native';

import type { GoodsInfo } from '../../api/goods/records';
import { sameId } from '../../api/ids';
import { cache } from '../../core/cache';
import { theme } from '../../core/layout';
import { useInit, useParams } from '../../core/page';
import { goBack, type PageParams } from '../../core/pages';
import { Actor, noop, Relax, relaxed, Store, StoreProvider } from '../../core/quorra';
import { storage } from '../../core/storage';
import { Card } from '../../zokit/basic/card';
import { Touch } from '../../zokit/basic/touch';
import { GoodsLine } from '../../zokit/biz/goods-line';
import { Price } from '../../zokit/biz/price';
import { CheckMark } from '../../zokit/form/check';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { ZOEmpty } from '../../zokit/page/empty';
import { Page } from '../../zokit/page/page';

type Given = Partial<PageParams['ConcreteDeclareChooseGood']>;

class GoodsActor extends Actor<{ params: readonly GoodsInfo[] }> {
  defaultState() {
    return { params: [] };
  }
}

class ChooseGoodStore extends Store<GoodsActor> {
  bindActor() {
    return [new GoodsActor()];
  }

  /** A link can bring anything. */
  init(params: unknown): void {
    this.set({ params: Array.isArray(params) ? (params as GoodsInfo[]).filter((one) => one?.goodsInfoId) : [] });
  }

  handleChecked({ goodsInfoId }: GoodsInfo): void {
    this.set({ params: this.state().params.map((one) => ({ ...one, checked: sameId(one.goodsInfoId, goodsInfoId) })) });
  }

  /** The page below finds the choice. */
  async backConfirm({ tid, listShow, editFlag: edit }: Given): Promise<void> {
    const val = this.state().params.find(({ checked }) => checked);
    await storage.setJson(cache.CONCRETE_DECLARE_CHOOSE_GOOD, { val, tid, listShow, edit });
    this.ifOnTop(goBack);
  }
}

const Goods = Relax(
  ({ relaxProps: { params, handleChecked } }) => {
    const { showPrice } = useParams<'ConcreteDeclareChooseGood'>();
    if (!params.length) return <ZOEmpty desc="暂无可选商品" />;
    return (
      <ScrollView role="radiogroup" contentContainerStyle={{ paddingBottom: theme.space.md }}>
        {params.map((goods) => {
          const { goodsInfoId, goodsInfoName, goodsInfoImg, specText, marketPrice, buyPoint, checked = false } = goods;
          return (
            <Card key={goodsInfoId}>
              <Touch role="radio" aria-checked={checked} aria-label={goodsInfoName} onPress={() => handleChecked(goods)} style={styles.row}>
                <CheckMark checked={checked} size={22} />
                <View style={{ flex: 1 }}>
                  <GoodsLine picture={goodsInfoImg} name={goodsInfoName} spec={specText} price={showPrice ? <Price price={marketPrice} buyPoint={buyPoint} /> : null} />
                </View>
              </Touch>
            </Card>
          );
        })}
      </ScrollView>
    );
  },
  relaxed<ChooseGoodStore>()({ params: 'params', handleChecked: noop }),
);

/** Puts other goods of the order in the place of those that a declaration is for. */
export default StoreProvider(ChooseGoodStore)(({ store }: { store: ChooseGoodStore }) => {
  const given = useParams<'ConcreteDeclareChooseGood'>();
  const opening = useInit(() => store.init(given.params));
  return (
    <Page title="重新选择" opening={opening} footer={<BottomBar buttons={[{ text: '确认修改', onClick: () => store.backConfirm(given) }]} />}>
      <Goods />
    </Page>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingLeft: theme.space.lg },
});
