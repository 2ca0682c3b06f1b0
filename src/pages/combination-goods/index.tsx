/*
 * Draws the suits that contain one product as a list of cards, of which at most one is open. An
 * open card lists its goods, each a link to its detail page, and has the button to buy; a closed
 * one shows just the pictures. Which card is open is kept in the page's state, and the cards
 * change it through the actions. The page is loaded with the `skuId` it was opened with, and shows
 * a notice if there are no suits.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import type { MarketingMoreGoodsInfoResponse, SuitsRelationGoodsInfoVO } from '../../../api/marketing/records';
import { sameId } from '../../../api/ids';
import { theme } from '../../../core/layout';
import { goTo, type PageParams } from '../../../core/pages';
import { addZero } from '../../../core/util';
import { Submit } from '../../../zokit/basic/button';
import { Card } from '../../../zokit/basic/card';
import { Icon } from '../../../zokit/basic/icon';
import { Touch } from '../../../zokit/basic/touch';
import { GoodsLine } from '../../../zokit/biz/goods-line';
import { Price } from '../../../zokit/biz/price';
import { ZOImage } from '../../../zokit/media/image';
import { Notice } from '../../../zokit/page/notice';
import { Page } from '../../../zokit/page/page';
import { page, useActions, useOpening, usePage } from './actions';

/**
 * Sets both the width of a cell, 100 / 4 = 25%, and the places without a plus sign. With six goods
 * the sign follows places 0, 1, 2 and 4: place 3 ends a row, since (3 + 1) % 4 is 0, and place 5
 * is the last.
 */
const IN_A_ROW = 4;

/** What a closed suit consists of. */
const Pictures = ({ goods }: { goods: readonly SuitsRelationGoodsInfoVO[] }) => (
  <View style={styles.pictures}>
    {goods.map(({ mainImage }, place) => (
      <View key={place} style={styles.cell}>
        <View style={styles.square}>
          <ZOImage src={mainImage} width="100%" height="100%" resizeMode="cover" style={styles.picture} />
        </View>
        <View style={styles.between}>
          {(place + 1) % IN_A_ROW && place < goods.length - 1 ? <Icon name="add" size={14} color={theme.color.textThird} /> : null}
        </View>
      </View>
    ))}
  </View>
);

const Suit = ({ suit }: { suit: MarketingMoreGoodsInfoResponse }) => {
  // A suit that comes without goods is treated as an empty one: closed it has no pictures, open it
  // has only the button.
  const { marketingSuitsGoodsInfoDetailVO: detail, suitsRelationGoodsInfoVOList: goods = [] } = suit;
  const { marketingId, marketingName, mainImage, suitsPrice, suitsNoNeedPrice } = detail;
  // Compared with the one id in the state, so opening a suit closes the other without the cards
  // knowing of each other.
  const isOpen = usePage(({ main }) => sameId(main.currId, marketingId));
  const { changeCheck, immediateBuy } = useActions();
  return (
    <Card>
      <View style={styles.head}>
        <View style={{ flex: 1 }}>
          <GoodsLine
            picture={mainImage}
            name={marketingName}
            price={<Price price={suitsPrice} bigPriceStyle={{ fontSize: theme.font.xl }} />}
            count={`最高省￥${addZero(suitsNoNeedPrice)}`}
          />
        </View>
        <Touch aria-label={isOpen ? '收起' : '展开'} aria-expanded={isOpen} onPress={() => changeCheck(marketingId)} style={styles.arrow}>
          <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} color={theme.color.textThird} />
        </Touch>
      </View>
      {isOpen ? (
        <>
          {goods.map(({ goodInfoId, mainImage: picture, goodsInfoName, specDetail, goodsInfoNum = 0 }) => (
            <Touch key={goodInfoId} role="link" onPress={() => goTo('GoodsDetail', { skuId: goodInfoId })}>
              <GoodsLine isSmall picture={picture} name={goodsInfoName} spec={specDetail} num={goodsInfoNum} />
            </Touch>
          ))}
          <Submit aotuFixed isLinear colors={theme.gradient} boxStyle={styles.buy} text="立即购买" onClick={() => immediateBuy(marketingId)} />
        </>
      ) : (
        <Pictures goods={goods} />
      )}
    </Card>
  );
};

/** Sets of goods that are cheaper than their parts, all with the goods that the buyer comes from. */
export default page(
  () => {
    const { isReady, combinationList } = usePage(({ main }) => ({ isReady: main.isReady, combinationList: main.combinationList }));
    return (
      <Page title={`优惠套餐${isReady ? combinationList.length : ''}`} opening={useOpening()}>
        {combinationList.length ? (
          <ScrollView contentContainerStyle={{ paddingBottom: theme.space.lg }}>
            {combinationList.map((suit) => (
              <Suit key={suit.marketingSuitsGoodsInfoDetailVO.marketingId} suit={suit} />
            ))}
          </ScrollView>
        ) : (
          <Notice icon="cube-outline" text="该商品暂无优惠套餐" />
        )}
      </Page>
    );
  },
  ({ load }, { skuId }: Partial<PageParams['CombinationGoods']>) => load(skuId),
);

/**
 * The room for the plus sign beside each picture. It is kept even where no sign is drawn, so that
 * all pictures are equally wide. The last cell of a row has it too, and the right margin of
 * `pictures` is smaller by the same 18: the edge of the last picture then lies `theme.space.lg`
 * from the card's, as on the left.
 */
const BETWEEN = 18;

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center' },
  arrow: { width: theme.touch, height: theme.touch, alignItems: 'center', justifyContent: 'center' },
  buy: { height: theme.touch, marginHorizontal: theme.space.lg, marginTop: theme.space.sm, marginBottom: theme.space.lg, borderRadius: theme.radius.round },
  pictures: { flexDirection: 'row', flexWrap: 'wrap', marginLeft: theme.space.lg, marginRight: theme.space.lg - BETWEEN, marginBottom: theme.space.sm },
  cell: { width: `${100 / IN_A_ROW}%`, flexDirection: 'row', alignItems: 'center', marginBottom: theme.space.sm },
  square: { flex: 1, aspectRatio: 1 },
  picture: { borderRadius: theme.radius.md },
  between: { width: BETWEEN, alignItems: 'center' },
});
