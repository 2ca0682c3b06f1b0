import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { noop, Relax, relaxed, type Relaxed } from '../../core/quorra';
import { useAction } from '../basic/action';
import { Icon } from '../basic/icon';
import { Tag } from '../basic/tag';
import { Touch } from '../basic/touch';
import { shownState } from './shown-goods';
import type { GoodsPageStore } from './store';

/** Puts the goods among the buyer's favourites, and takes it out again. */
export const FollowButton = Relax(({ relaxProps: { follow, collect } }) => {
  const { busy, run } = useAction(collect);
  return (
    <Touch aria-busy={busy} reach={4} onPress={() => void run()} style={styles.follow}>
      <Icon name={follow ? 'heart' : 'heart-outline'} size={22} color={follow ? theme.color.danger : theme.color.textSecond} />
      <Text allowFontScaling={false} style={[styles.followText, follow && { color: theme.color.danger }]}>
        {follow ? '已收藏' : '收藏'}
      </Text>
    </Touch>
  );
}, relaxed<GoodsPageStore>()({ follow: 'follow', collect: noop }));

const title = relaxed<GoodsPageStore>()({ goods: 'goods', goodsInfo: 'goodsInfo', goodsInfos: 'goodsInfos' });

interface TitleProps extends Relaxed<typeof title> {
  /** The page has the heart elsewhere. */
  withoutFollow?: boolean;
  /** The page sells all SKUs at once. */
  isWhole?: boolean;
  /** What is left, where that isn't the stock of the SKU. */
  stock?: number;
}

/** Name and promise of the goods, and why it can't be bought. */
export const GoodsTitle = Relax(({ relaxProps: { goods, goodsInfo, goodsInfos }, withoutFollow, isWhole, stock = goodsInfo.stock }: TitleProps) => {
  const state = shownState(isWhole ? goodsInfos : [{ ...goodsInfo, stock }]);
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Text role="heading" aria-level={1} numberOfLines={2} style={styles.name}>
          {goods.goodsName}
        </Text>
        {goods.goodsSubtitle ? (
          <Text numberOfLines={1} style={styles.subtitle}>
            {goods.goodsSubtitle}
          </Text>
        ) : null}
        {state ? (
          <View style={styles.state}>
            <Tag text={state} color={theme.color.textThird} />
          </View>
        ) : null}
      </View>
      {withoutFollow ? null : <FollowButton />}
    </View>
  );
}, title);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: theme.space.md },
  texts: { flex: 1, gap: theme.space.xs },
  name: { fontSize: theme.font.title, lineHeight: 24, fontWeight: '600', color: theme.color.text },
  subtitle: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textThird },
  state: { flexDirection: 'row' },
  follow: { minWidth: theme.touch, alignItems: 'center', gap: 2 },
  followText: { fontSize: theme.font.xs, color: theme.color.textSecond },
});
