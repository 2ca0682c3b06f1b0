import { StyleSheet, Text, View } from 'react-native';

import type { GoodsEvaluateVO } from '../../../api/evaluations/records';
import { evaluationAuthor, praiseRate } from '../../../api/evaluations/rules';
import { pictureUrls } from '../../../api/json-text';
import { Const } from '../../../core/const';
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
import { ZOImage } from '../../../zokit/media/image';
import type { GoodsDetailStore } from '../store';

interface ItemProps {
  evaluation: GoodsEvaluateVO;
  /** Names the companies among the authors, where the shop has them. */
  iepInfo: IepSetting | null;
}

const GoodsEvaluationItem = ({ evaluation, iepInfo }: ItemProps) => {
  const { name, picture } = evaluationAuthor(evaluation);
  const isCompany = !!iepInfo && !!evaluation.customerLabelList?.includes(Const.customerLabel.IEPCustomer);
  const badge = isCompany ? pictureUrls(iepInfo.enterpriseCustomerLogo)[0] : undefined;
  return (
    <View style={styles.item}>
      <View style={styles.author}>
        {picture ? (
          <ZOImage src={picture} width={FACE} height={FACE} resizeMode="cover" style={styles.face} />
        ) : (
          <View style={[styles.face, styles.noFace]}>
            <Icon name="person" size={16} color={theme.color.textDisabled} />
          </View>
        )}
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        {badge ? (
          <>
            <ZOImage src={badge} width={16} height={16} />
            <Text numberOfLines={1} style={styles.company}>{iepInfo?.enterpriseCustomerName}</Text>
          </>
        ) : null}
        <Rating rating={evaluation.evaluateScore} disabled style={styles.stars} />
      </View>
      {evaluation.evaluateContent ? (
        <Text numberOfLines={2} style={styles.text}>
          {evaluation.evaluateContent}
        </Text>
      ) : null}
      {evaluation.evaluateImageList?.length ? (
        <View style={styles.pictures}>
          {evaluation.evaluateImageList.slice(0, 4).map(({ imageId, artworkUrl }) => (
            <ZOImage key={imageId} src={artworkUrl} width={PICTURE} height={PICTURE} resizeMode="cover" zoom alt="评价图片" style={styles.picture} />
          ))}
        </View>
      ) : null}
    </View>
  );
};

/** "1.2万+" */
const countText = (count: number): string => (count > 10000 ? `${div(count, 10000).toFixed(1)}万+` : String(count));

/** How buyers like the goods, with a few of their words. */
export const GoodsEvaluationSummary = Relax(({ relaxProps: { isShow, top3Evaluate, iepInfo, goods } }) => {
  if (!isShow || !top3Evaluate) return null;
  const counts = top3Evaluate.goodsEvaluateCountResponse;
  const count = counts?.evaluateConut ?? 0;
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
          {evaluations.map((evaluation) => (
            <GoodsEvaluationItem key={evaluation.evaluateId} evaluation={evaluation} iepInfo={iepInfo} />
          ))}
          <View style={styles.all}>
            <PillButton text="查看全部评价" onClick={openAll} />
          </View>
        </>
      ) : null}
    </Card>
  );
}, relaxed<GoodsDetailStore>()({ isShow: 'isShow', top3Evaluate: 'top3Evaluate', iepInfo: 'iepInfo', goods: 'goods' }));

const FACE = 28;
const PICTURE = Math.floor((screenWidth - 2 * theme.space.md - 2 * theme.space.lg - 3 * theme.space.sm) / 4);

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: theme.space.xs, minHeight: theme.touch, paddingHorizontal: theme.space.lg },
  title: { flex: 1, fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  rate: { fontSize: theme.font.sm, color: theme.color.textThird },
  none: { alignItems: 'center', gap: theme.space.sm, paddingTop: theme.space.sm, paddingBottom: theme.space.xl },
  item: { gap: theme.space.sm, paddingHorizontal: theme.space.lg, paddingBottom: theme.space.lg },
  author: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm },
  face: { width: FACE, height: FACE, borderRadius: FACE / 2 },
  noFace: { alignItems: 'center', justifyContent: 'center', backgroundColor: theme.color.fill },
  name: { flexShrink: 1, fontSize: theme.font.sm, color: theme.color.textSecond },
  company: { flexShrink: 0, fontSize: theme.font.xs, color: theme.color.main },
  stars: { alignSelf: 'center', marginLeft: 'auto' },
  text: { fontSize: theme.font.md, lineHeight: 20, color: theme.color.text },
  pictures: { flexDirection: 'row', gap: theme.space.sm },
  picture: { borderRadius: theme.radius.sm },
  all: { alignItems: 'center', paddingBottom: theme.space.lg },
});
