import { useState, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { goodsBaseController } from '../../api/goods/operations';
import { ON_SHELF, saleType, type Goods, type GoodsInfo } from '../../api/goods/records';
import { globals } from '../../core/globals';
import { theme } from '../../core/layout';
import { useInit, useVisit } from '../../core/page';
import { addZero } from '../../core/util';
import { optional, Visit } from '../../core/visit';
import { ZOImage } from '../media/image';
import { QrCode } from '../media/qr-code';
import { POSTER_WIDTH, SharePoster } from './poster';

interface CardProps {
  logo?: string;
  picture?: string | null;
  goodsInfo: Partial<GoodsInfo>;
  price?: number;
  buyPoint?: number;
  /** Shows where it is higher. */
  linePrice?: number | null;
  /** What kind of price it is. */
  tag?: string;
  /** Leads to the goods, `POSTER_CODE` points wide. */
  code?: ReactNode;
}

/** A goods with its price and code, as a `SharePoster` shows it. */
export const GoodsPosterCard = ({ logo, picture, goodsInfo, price, buyPoint = 0, linePrice, tag, code }: CardProps) => (
  <View style={styles.card}>
    {logo ? <ZOImage src={logo} width={120} height={36} /> : null}
    <ZOImage src={picture} width={PICTURE} height={PICTURE} />
    <View style={styles.info}>
      <View style={styles.texts}>
        <Text numberOfLines={2} style={styles.name}>
          {goodsInfo.goodsInfoName}
        </Text>
        {goodsInfo.specText ? (
          <Text numberOfLines={1} style={styles.note}>
            {goodsInfo.specText}
          </Text>
        ) : null}
        {tag ? <Text style={styles.tag}>{tag}</Text> : null}
        <Text style={styles.price}>
          {buyPoint > 0 ? `${buyPoint}积分+` : ''}¥{addZero(price)}
        </Text>
        {linePrice && Number(linePrice) > Number(price ?? 0) ? <Text style={styles.linePrice}>¥{addZero(linePrice)}</Text> : null}
      </View>
      {code ? (
        <View style={styles.code}>
          {code}
          <Text allowFontScaling={false} style={styles.note}>
            长按立即购买
          </Text>
        </View>
      ) : null}
    </View>
  </View>
);

interface Props {
  goodsInfo: GoodsInfo;
  /** All SKUs of the goods. */
  goodsInfos?: readonly GoodsInfo[];
  goods?: Partial<Goods>;
  images?: readonly string[];
  logo?: string;
  /** Address of the shop's mobile site, without a closing slash. */
  h5Url?: string;
  onClose: () => void;
}

/** Asks the shop for the picture of a SKU's code. The poster does without. */
function useSkuQrCode(skuId: string) {
  const [visit] = useState(() => new Visit());
  const [picture, setPicture] = useState('');
  useVisit(visit);
  const opening = useInit(async () => {
    const answer = await visit.ask(goodsBaseController.getSkuQrCode.ask({ skuId, shareUserId: globals.customerId || null }), optional);
    setPicture(answer?.context ?? '');
  });
  return { picture, opening };
}

/** The poster of a goods that anybody may share. */
export const GoodsSharePoster = ({ goodsInfo, goodsInfos = [], goods = {}, images = [], logo, h5Url = '', onClose }: Props) => {
  // A wholesale goods is offered as a whole.
  const sku = (goods.saleType === saleType.wholesale && goodsInfos.find(({ addedFlag }) => addedFlag === ON_SHELF)) || goodsInfo;
  const { picture, opening } = useSkuQrCode(sku.goodsInfoId);
  const drawn = h5Url ? <QrCode text={`${h5Url}/goods-detail/${sku.goodsInfoId}`} size={POSTER_CODE} label="商品码" /> : null;
  const code = picture ? <ZOImage src={picture} width={POSTER_CODE} height={POSTER_CODE} alt="商品码" /> : drawn;
  return (
    <SharePoster opening={opening} canSend={!!h5Url} onClose={onClose}>
      <GoodsPosterCard logo={logo} picture={images[0]} goodsInfo={sku} price={sku.marketPrice} linePrice={goods.linePrice} code={code} />
    </SharePoster>
  );
};

const PICTURE = POSTER_WIDTH - 2 * theme.space.lg;
export const POSTER_CODE = 112;

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: theme.space.md, padding: theme.space.lg },
  info: { flexDirection: 'row', gap: theme.space.md, width: PICTURE },
  texts: { flex: 1, gap: theme.space.xs },
  name: { fontSize: theme.font.lg, lineHeight: 22, fontWeight: '600', color: theme.color.text },
  note: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textThird },
  price: { marginTop: 'auto', fontSize: theme.font.xl, lineHeight: 24, fontWeight: '700', color: theme.color.price },
  tag: {
    alignSelf: 'flex-start',
    overflow: 'hidden',
    paddingHorizontal: theme.space.xs,
    borderRadius: 2,
    fontSize: theme.font.xs,
    lineHeight: 16,
    color: theme.color.onMain,
    backgroundColor: theme.color.danger,
  },
  linePrice: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textThird, textDecorationLine: 'line-through' },
  code: { alignItems: 'center', gap: 2 },
});
