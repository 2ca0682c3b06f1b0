import { StyleSheet, Text, View } from 'react-native';

import { goodsProps as factsOf } from '../../api/goods/categories';
import { theme } from '../../core/layout';
import { Relax, relaxed, type Relaxed } from '../../core/quorra';
import { Notice } from '../page/notice';
import { HtmlView } from '../web/html-view';
import type { GoodsPageStore } from './store';

const shown = relaxed<GoodsPageStore>()({ goods: 'goods', spuContext: 'spuContext', goodsBrand: 'goodsBrand', goodsProps: 'goodsProps' });

interface Props extends Relaxed<typeof shown> {
  title?: string;
  /** In place of a description that the seller hasn't written. */
  emptyText?: string;
}

/** Sellers paste their pictures one below the other, and expect no gaps between them. */
const css = `
  p, li { margin: 0; padding: 0 3px; }
  li { clear: both; }
  img { display: block; width: 100%; margin: 0; padding: 0; border: 0; }
`;

/** Brand, properties and the seller's own description. */
export const GoodsDescription = Relax(({ relaxProps, title = '———— 商品详情 ————', emptyText = '暂无图片介绍' }: Props) => {
  const { goods, spuContext, goodsBrand, goodsProps } = relaxProps;
  const facts = factsOf(goodsProps, spuContext.goodsPropDetailRels).map(({ propName, detailName }) => [propName, detailName] as const);
  const { brandName, nickName } = goodsBrand ?? {};
  const brand = brandName ? [['品牌', nickName ? `${brandName}（${nickName}）` : brandName] as const] : [];
  const rows = [...brand, ...facts];
  return (
    <View>
      <Text role="heading" aria-level={2} allowFontScaling={false} style={styles.title}>
        {title}
      </Text>
      <View style={styles.body}>
        {rows.length ? (
          <View style={styles.facts}>
            {rows.map(([name, value], place) => (
              <View key={place} style={[styles.fact, place > 0 && styles.ruled]}>
                <Text style={styles.name}>{name}</Text>
                <Text style={styles.value}>{value}</Text>
              </View>
            ))}
          </View>
        ) : null}
        {goods.goodsDetail ? (
          <HtmlView html={goods.goodsDetail} css={css} />
        ) : (
          <Notice icon="image-outline" text={emptyText} />
        )}
      </View>
    </View>
  );
}, shown);

const styles = StyleSheet.create({
  title: { paddingVertical: theme.space.lg, textAlign: 'center', fontSize: theme.font.md, color: theme.color.textThird },
  body: { backgroundColor: theme.color.card },
  facts: { margin: theme.space.md, paddingHorizontal: theme.space.md, borderRadius: theme.radius.md, backgroundColor: theme.color.page },
  fact: { flexDirection: 'row', gap: theme.space.md, paddingVertical: theme.space.sm },
  ruled: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: theme.color.line },
  name: { width: 72, fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textThird },
  value: { flex: 1, fontSize: theme.font.sm, lineHeight: 18, color: theme.color.text },
});
