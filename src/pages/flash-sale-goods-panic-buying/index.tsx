/*
 * Shows the goods and a turning wheel while the shop decides, and runs the polling only as long as
 * it is of use. Opening the page loads the goods; once it is ready, on show and undecided, the
 * effect starts `poll`. What `poll` returns stops it again, and the effect hands that on as its
 * cleanup, so covering or leaving the page or a decision ends the questions.
 */
import { useEffect } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { theme } from '../../../core/layout';
import { useParams, useShown } from '../../../core/page';
import { addZero } from '../../../core/util';
import { Card } from '../../../zokit/basic/card';
import { Icon } from '../../../zokit/basic/icon';
import { GoodsLine } from '../../../zokit/biz/goods-line';
import { Page } from '../../../zokit/page/page';
import { page, useActions, usePage, type Rush } from './actions';

const Goods = () => {
  const { goodPrice, goodImage, goodName, goodIntro } = usePage(({ main }) => main.goodsInfo);
  const price = (
    <Text allowFontScaling={false} style={styles.price}>
      ￥<Text style={styles.amount}>{addZero(goodPrice)}</Text>
    </Text>
  );
  // Goods that could not be read have no price, and null then keeps a made-up amount off the page.
  return <GoodsLine picture={goodImage} name={goodName} spec={goodIntro} price={goodPrice === undefined ? null : price} />;
};

const Wheel = () => (
  <View style={styles.wheel}>
    <ActivityIndicator size={WHEEL} color={theme.color.main} aria-label="正在抢购" />
    <View style={styles.middle}>
      <Icon name="flash" size={36} color={theme.color.main} />
    </View>
  </View>
);

/** A buyer who wants goods of the flash sale waits here until the shop has decided. */
export default page(
  () => {
    const { flashSaleGoodsId = '', flashSaleGoodsNum } = useParams<'FlashSaleGoodsPanicBuying'>();
    const isWaiting = usePage(({ main }) => main.isReady && !main.isOver);
    const { getFlashSaleGoodsQualifications: poll } = useActions();
    // `useShown` has to stand first: behind `&&` it would be skipped while `isWaiting` is false,
    // and hooks must run on every render.
    const isAsking = useShown() && isWaiting;
    useEffect(() => (isAsking ? poll({ flashSaleGoodsId, flashSaleGoodsNum }) : undefined), [isAsking, poll, flashSaleGoodsId, flashSaleGoodsNum]);
    return (
      <Page title="抢购中">
        <Card>
          <Goods />
        </Card>
        <Card style={styles.waiting}>
          <Wheel />
          <Text style={styles.text}>正在为您排队，请稍候…</Text>
        </Card>
      </Page>
    );
  },
  ({ getGoodsInfoDetail }, params: Partial<Rush>) => getGoodsInfoDetail(params),
);

/**
 * Size of the spinner and of the box around it; `middle` fills that box, which puts the flash in
 * the spinner's centre.
 */
const WHEEL = 96;

const styles = StyleSheet.create({
  price: { fontSize: theme.font.sm, fontWeight: '700', color: theme.color.price },
  amount: { fontSize: theme.font.xxl },
  waiting: { alignItems: 'center', gap: theme.space.xl, paddingVertical: 56 },
  wheel: { width: WHEEL, height: WHEEL },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: theme.font.md, color: theme.color.textSecond },
});
