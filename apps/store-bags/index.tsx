/*
 * Lists the gift bags that turn their buyers into distributors, two in a row, under a banner that
 * opens the rules. The page reads one record, and offered lets it through only while buying a bag
 * is the way in. Banner, bags and rules all come from that filtered record, so otherwise the page
 * shows its empty notice. A tap on a bag leads to the detail page of its SKU.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { distributionController } from '../../api/distribution/operations';
import { recruitment, type DistributionSetting4StoreBagsResponse } from '../../api/distribution/records';
import type { GoodsInfo } from '../../api/goods/records';
import { theme } from '../../core/layout';
import { goTo } from '../../core/pages';
import { Tag } from '../../zokit/basic/tag';
import { Touch } from '../../zokit/basic/touch';
import { Price } from '../../zokit/biz/price';
import { RulesDialog } from '../../zokit/biz/rules-dialog';
import { HEAD_WIDTH, RulesHead } from '../../zokit/distribution/rules-head';
import { ZOImage } from '../../zokit/media/image';
import { ZOEmpty } from '../../zokit/page/empty';
import { Page } from '../../zokit/page/page';
import { useRecord } from '../../zokit/page/use-record';

/** Unlike other goods, a bag without a told stock is there. */
const isGone = ({ stock }: GoodsInfo): boolean => stock !== undefined && stock <= 0;

/**
 * A told stock of 0 greys the name, blocks the tap and adds the tag "缺货". With no stock told, none
 * of this happens.
 */
const Bag = ({ sku }: { sku: GoodsInfo }) => {
  // False for a bag that is there, and React Native skips a false entry in a list of styles.
  const grey = isGone(sku) && { color: theme.color.textDisabled };
  return (
    <Touch role="link" disabled={isGone(sku)} onPress={() => goTo('StoreBagsGoodsDetail', { skuId: sku.goodsInfoId })} style={styles.bag}>
      <ZOImage src={sku.goodsInfoImg} width={CELL} height={CELL} resizeMode="cover" />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[styles.name, grey]}>
          {sku.goodsInfoName}
        </Text>
        <Text allowFontScaling={false} numberOfLines={1} style={styles.spec}>
          {sku.specText}
        </Text>
        <View style={styles.price}>
          <Price price={sku.salePrice} buyPoint={sku.buyPoint} />
          {isGone(sku) ? <Tag text="缺货" color={theme.color.textThird} /> : null}
        </View>
      </View>
    </Touch>
  );
};

/** What the programme sells to whoever wants to become a distributor; nothing while there are other ways to it. */
const offered = (answer: DistributionSetting4StoreBagsResponse | null) =>
  answer?.applyFlag === 1 && answer.applyType === recruitment.giftBag ? answer : null;

/** The goods whose buyers become distributors. */
const StoreBags = () => {
  const { record, opening } = useRecord((page) => page.read(distributionController.storeBags.ask()));
  const [detailState, setDetailState] = useState(false);
  // Null without a record as well as for a programme with another way in. The bags then fall back
  // to an empty list, even if the answer held goods.
  const offer = offered(record);
  const bags = offer?.goodsInfos ?? [];
  // The dialog stands beside the page and gets its text from the same offer. It is opened from the
  // banner, which is drawn only when there are bags.
  return (
    <>
      <Page title="开店礼包" opening={opening}>
        {bags.length ? (
          <ScrollView contentContainerStyle={styles.content}>
            <RulesHead picture={offer?.recruitImg} height={HEAD_WIDTH * 0.48} isWhole onRules={() => setDetailState(true)} />
            <Text role="heading" aria-level={2} style={styles.title}>
              超值开店礼包
            </Text>
            <View style={styles.grid}>
              {bags.map((sku) => (
                <Bag key={sku.goodsInfoId} sku={sku} />
              ))}
            </View>
          </ScrollView>
        ) : (
          <ZOEmpty emptyImg="gift-outline" desc="暂无开店礼包" />
        )}
      </Page>
      <RulesDialog visible={detailState} title="详细说明" html={offer?.recruitDesc} onClose={() => setDetailState(false)} />
    </>
  );
};
export default StoreBags;

/**
 * Two cells and the gap between them fill the width exactly. Were the width 350 and the gap 10, a
 * cell would be 170, as 170 + 10 + 170 = 350, and a third bag wraps. Bag can use this from further
 * up because it reads it while drawing, but the styles below read it at once, so it must stay
 * above them.
 */
const CELL = (HEAD_WIDTH - theme.space.md) / 2;

/**
 * The line for the specification keeps its 16 points when the text is missing, and the price row
 * at least 24 with or without the tag, so bags side by side stay equally high. The specification
 * doesn't scale with the system's font, as it would outgrow its line.
 */
const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: theme.space.md, paddingVertical: theme.space.md },
  title: { fontSize: theme.font.title, lineHeight: 24, fontWeight: '700', color: theme.color.text },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: theme.space.md, width: HEAD_WIDTH },
  bag: { width: CELL, overflow: 'hidden', borderRadius: theme.radius.lg, backgroundColor: theme.color.card },
  texts: { gap: theme.space.xs, padding: theme.space.sm },
  name: { fontSize: theme.font.md, lineHeight: 20, color: theme.color.text },
  spec: { height: 16, fontSize: theme.font.sm, lineHeight: 16, color: theme.color.textThird },
  price: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 24 },
});
