import { memo } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import type { SnapshotLine } from '../../api/returns/records';
import { theme } from '../../core/layout';
import { tip } from '../../core/msg';
import { useInit, useParams } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { addZero } from '../../core/util';
import { Card } from '../../zokit/basic/card';
import { Fact } from '../../zokit/basic/fact';
import { Icon } from '../../zokit/basic/icon';
import { Tag } from '../../zokit/basic/tag';
import { GoodsLine } from '../../zokit/biz/goods-line';
import { SplitPrice } from '../../zokit/biz/price';
import { Check } from '../../zokit/form/check';
import { NumInput } from '../../zokit/form/num-input';
import { BarSum, BottomBar } from '../../zokit/page/bottom-bar';
import { Notice } from '../../zokit/page/notice';
import { Page } from '../../zokit/page/page';
import { canGoOnQL, checkedAllQL, refundQL, ReturnGoodsStore } from './store';

interface SkuProps extends Pick<ReturnGoodsStore, 'checkOne' | 'changeNum'> {
  sku: SnapshotLine;
}

const ReturnSkuItem = memo(({ sku, checkOne, changeNum }: SkuProps) => {
  const { skuId, skuName, specDetails, pic, price, num, canReturnNum = 0, skuChecked = false } = sku;
  const tellMost = (isRefused: boolean) => isRefused && tip(`可退数量：${canReturnNum}！`);
  return (
    <View style={styles.row}>
      <Check checked={skuChecked} onCheck={(isChecked) => checkOne(skuId, isChecked)} label={skuName} />
      <View style={styles.line}>
        <GoodsLine
          picture={pic}
          name={String(skuName ?? '').trim()}
          spec={specDetails}
          price={<SplitPrice price={addZero(price)} />}
          count={
            <NumInput
              value={num}
              max={canReturnNum}
              disableSubtraction={skuChecked && num === 1}
              onChange={(count) => changeNum(skuId, count)}
              onAddClick={tellMost}
              error={skuChecked && !num ? '退货数量不可小于1' : ''}
            />
          }
        />
      </View>
    </View>
  );
});
ReturnSkuItem.displayName = 'ReturnSkuItem';

const ReturnGoodsSection = Relax(
  ({ relaxProps: { skus, isAll, checkAll, checkOne, changeNum } }) => (
    <Card>
      <View style={styles.head}>
        <Check checked={isAll} onCheck={checkAll} label="全选" text="选择退货商品" textStyle={styles.title} />
      </View>
      <View style={styles.hint}>
        <Icon name="information-circle-outline" size={14} color={theme.color.textThird} />
        <Text style={styles.hintText}>如因退货导致满赠活动失效，您需要返还赠品哦</Text>
      </View>
      {skus.map((sku) => (
        <ReturnSkuItem key={sku.skuId} sku={sku} checkOne={checkOne} changeNum={changeNum} />
      ))}
    </Card>
  ),
  relaxed<ReturnGoodsStore>()({ skus: 'skus', isAll: checkedAllQL, checkAll: noop, checkOne: noop, changeNum: noop }),
);

/** Gifts are given back as the rules of their promotion say: nothing to choose. */
const ReturnGiftList = Relax(
  ({ relaxProps: { gifts } }) =>
    gifts.length ? (
      <Card>
        {gifts.map(({ skuId, skuName, specDetails, pic, price, num, giftChecked }) => (
          <View key={skuId} style={styles.row}>
            <Check disable checked={giftChecked} label={skuName} />
            <View style={styles.line}>
              <GoodsLine
                isSmall
                picture={pic}
                tag={<Tag text="赠品" color={theme.color.info} />}
                name={String(skuName ?? '').trim()}
                spec={specDetails}
                price={<SplitPrice price={addZero(price)} />}
                num={num}
              />
            </View>
          </View>
        ))}
      </Card>
    ) : null,
  relaxed<ReturnGoodsStore>()({ gifts: 'gifts' }),
);

const ReturnAmountBar = Relax(
  ({ relaxProps: { refund, canGoOn, returnSkuSecond } }) => (
    <BottomBar buttons={[{ text: '下一步', disabled: !canGoOn, onClick: returnSkuSecond }]}>
      <BarSum label="应退金额：" note={`应退积分：${refund.points}`}>
        <SplitPrice price={addZero(refund.price)} />
      </BarSum>
    </BottomBar>
  ),
  relaxed<ReturnGoodsStore>()({ refund: refundQL, canGoOn: canGoOnQL, returnSkuSecond: noop }),
);

const ReturnGoods = Relax(
  ({ relaxProps: { tid, skus } }) =>
    skus.length ? (
      <ScrollView contentContainerStyle={{ paddingBottom: theme.space.md }}>
        <Card>
          <Fact label="订单号">{tid}</Fact>
        </Card>
        <ReturnGoodsSection />
        <ReturnGiftList />
      </ScrollView>
    ) : (
      <Notice icon="cube-outline" text="无可退商品" />
    ),
  relaxed<ReturnGoodsStore>()({ tid: 'tid', skus: 'skus' }),
);

/** Which goods of a completed order go back, and how many of each. */
export default StoreProvider(ReturnGoodsStore)(({ store }: { store: ReturnGoodsStore }) => {
  const { tid } = useParams<'ReturnFirstStep'>();
  const opening = useInit(() => store.init(tid));
  return (
    <Page title="申请退货退款" opening={opening} footer={<ReturnAmountBar />}>
      <ReturnGoods />
    </Page>
  );
});

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: theme.space.md, minHeight: theme.touch, paddingHorizontal: theme.space.lg },
  title: { marginLeft: theme.space.xs, fontWeight: '600' },
  hint: { flexDirection: 'row', alignItems: 'center', gap: theme.space.xs, paddingHorizontal: theme.space.lg },
  hintText: { flex: 1, fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textThird },
  row: { flexDirection: 'row', alignItems: 'center', paddingLeft: theme.space.lg },
  line: { flex: 1, marginLeft: -theme.space.xs },
});
