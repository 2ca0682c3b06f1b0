import { StyleSheet, Text, View } from 'react-native';

import type { GoodsEvaluateVO } from '../../../api/evaluations/records';
import { praiseRate } from '../../../api/evaluations/rules';
import { screenWidth, theme } from '../../../core/layout';
import { div } from '../../../core/money';
import { goTo } from '../../../core/pages';
import { Relax, relaxed } from '../../../core/quorra';
import type { IepSetting } from '../../../core/vas';
import { Card } from '../../../zokit/basic/card';
import { Icon } from '../../../zokit/basic/icon';
import { PillButton } from '../../../zokit/basic/pill-button';
import { Rating } from '../../../zokit/basic/rating';
import { Touch } from '../../../zokit/basic/touch';
import { EvaluationAuthor } from '../../../zokit/evaluations/author';
import { ZOImage } from '../../../zokit/media/image';
import type { GoodsDetailStore } from '../store';

interface ItemProps {
  evaluation: GoodsEvaluateVO;
  /** Names the companies among the authors, where the shop has them. */
  iepInfo: IepSetting | null;
}

const GoodsEvaluationItem = ({ evaluation, iepInfo }: ItemProps) => (
  <View style={styles.item}>
    <View style={styles.author}>
      <EvaluationAuthor evaluation={evaluation} iepInfo={iepInfo} />
      <Rating rating={evaluation.evaluateScore} disabled style={{ alignSelf: 'center' }} />
    </View>
    {evaluation.evaluateContent ? (
      <Text numberOfLines={2} style={styles.text}>
        {evaluation.evaluateContent}
      </Text>
    ) : null}
    {evaluation.evaluateImageList?.length ? (
      <View style={styles.pictures}>
        {evaluation.evaluateImageList.slice(0, 4).map(({ artworkUrl }, place) => (
          <ZOImage key={place} src={artworkUrl} width={PICTURE} height={PICTURE} resizeMode="cover" zoom alt="评价图片" style={styles.picture} />
        ))}
      </View>
    ) : null}
  </View>
);

/** "1.2万+" */
const countText = (count: number): string => (count > 10000 ? `${div(count, 10000).toFixed(1)}万+` : String(count));

/** How buyers like the goods, with a few of their words. */
export const GoodsEvaluationSummary = Relax(({ relaxProps: { isShow, top3Evaluate, iepInfo, goods } }) => {
  if (!isShow || !top3Evaluate) return null;
  const counts = top3Evaluate.goodsEvaluateCountResponse;
  const count = Number(counts?.evaluateConut ?? 0);
  const evaluations = top3Evaluate.listResponse?.goodsEvaluateVOList ?? [];
  const openAll = () => goTo('GoodsDetailEvaluationList', { goods: goods.goodsId });
  return (
    <Card>
      <Touch onPress={openAll} style={styles.head}>
        <Text style={styles.title}>评价 {countText(count)}</Text>
        {count ? <Text style={styles.rate}>好评率{praiseRate(counts)}%</Text> : null}
        <Icon name="chevron-forward" size={16} color={theme.color.textThird} />
      </Touch>
      {count ? null : (
        <View style={styles.none}>
          <Icon name="chatbox-ellipses-outline" size={32} color={theme.color.textDisabled} />
          <Text style={styles.rate}>暂无评论</Text>
        </View>
      )}
      {count && evaluations.length ? (
        <>
          {evaluations.map((evaluation, place) => (
            <GoodsEvaluationItem key={place} evaluation={evaluation} iepInfo={iepInfo} />
          ))}
          <View style={styles.all}>
            <PillButton text="查看全部评价" onClick={openAll} />
          </View>
        </>
      ) : null}
    </Card>
  );
}, relaxed<GoodsDetailStore>()({ isShow: 'isShow', top3Evaluate: 'top3Evaluate', iepInfo: 'iepInfo', goods: 'goods' }));

const PICTURE = Math.floor((screenWidth - 2 * theme.space.md - 2 * theme.space.lg - 3 * theme.space.sm) / 4);

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: theme.space.xs, minHeight: theme.touch, paddingHorizontal: theme.space.lg },
  title: { flex: 1, fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  rate: { fontSize: theme.font.sm, color: theme.color.textThird },
  none: { alignItems: 'center', gap: theme.space.sm, paddingTop: theme.space.sm, paddingBottom: theme.space.xl },
  item: { gap: theme.space.sm, paddingHorizontal: theme.space.lg, paddingBottom: theme.space.lg },
  author: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm },
  text: { fontSize: theme.font.md, lineHeight: 20, color: theme.color.text },
  pictures: { flexDirection: 'row', gap: theme.space.sm },
  picture: { borderRadius: theme.radius.sm },
  all: { alignItems: 'center', paddingBottom: theme.space.lg },
});
