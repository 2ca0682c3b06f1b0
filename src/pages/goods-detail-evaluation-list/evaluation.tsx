import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import type { GoodsEvaluateVO } from '../../../api/evaluations/records';
import { screenWidth, theme } from '../../../core/layout';
import { formatDay } from '../../../core/util';
import { useAction } from '../../../zokit/basic/action';
import { Icon } from '../../../zokit/basic/icon';
import { Rating } from '../../../zokit/basic/rating';
import { Touch } from '../../../zokit/basic/touch';
import { EvaluationAuthor } from '../../../zokit/evaluations/author';
import { ZOImage } from '../../../zokit/media/image';
import { useActions, usePage } from './actions';

interface Props {
  evaluation: GoodsEvaluateVO;
  isOnDark?: boolean;
}

/** How often an evaluation was praised; a press praises it too, or takes that back. */
export const PraiseButton = ({ evaluation, isOnDark }: Props) => {
  const change = usePage(({ main }) => main.praises[evaluation.evaluateId]);
  const { giveLike } = useActions();
  const shown = { ...evaluation, ...change };
  const { busy, run } = useAction(() => giveLike(shown));
  const isPraised = shown.isPraise === 1;
  const color = isPraised ? theme.color.main : isOnDark ? theme.color.onMain : theme.color.textThird;
  return (
    <Touch aria-label={`点赞 ${shown.goodNum ?? 0}`} aria-pressed={isPraised} aria-busy={busy} reach={8} onPress={() => void run()} style={styles.praise}>
      <Text allowFontScaling={false} style={[styles.count, { color }]}>
        {shown.goodNum ?? 0}
      </Text>
      <Icon name={isPraised ? 'thumbs-up' : 'thumbs-up-outline'} size={18} color={color} />
    </Touch>
  );
};

const LINE = 21;
const MOST_LINES = 5;

/** Shows the beginning of a long text, until asked for all of it. */
const Words = ({ evaluation: { evaluateId, evaluateContent } }: Props) => {
  const isWhole = usePage(({ main }) => !!main.visibleMap[evaluateId]);
  const { changeText } = useActions();
  const [isLong, setLong] = useState(false);
  return (
    <View>
      {/* The text itself keeps its height, by which it is measured. */}
      <View style={!isWhole && styles.folded}>
        <Text
          numberOfLines={isLong && !isWhole ? MOST_LINES : undefined}
          onLayout={({ nativeEvent }) => nativeEvent.layout.height > MOST_LINES * LINE + 1 && setLong(true)}
          style={styles.text}
        >
          {evaluateContent}
        </Text>
      </View>
      {isLong ? (
        <Touch reach={8} onPress={() => changeText(evaluateId)} style={styles.fold}>
          <Text style={styles.foldText}>{isWhole ? '收起' : '展开'}</Text>
        </Touch>
      ) : null}
    </View>
  );
};

/** What one buyer says of the goods. */
export const Evaluation = ({ evaluation }: Props) => {
  const iepInfo = usePage(({ main }) => main.iepInfo);
  const { showBigImg } = useActions();
  const { evaluateScore, evaluateTime, evaluateContent, evaluateImageList: pictures, specDetails } = evaluation;
  return (
    <View role="article" style={styles.evaluation}>
      <View style={styles.head}>
        <EvaluationAuthor evaluation={evaluation} iepInfo={iepInfo}>
          <Rating rating={evaluateScore} disabled />
        </EvaluationAuthor>
        <Text style={styles.note}>{evaluateTime ? formatDay(evaluateTime) : ''}</Text>
      </View>
      {evaluateContent ? <Words evaluation={evaluation} /> : null}
      {pictures?.length ? (
        <View style={styles.pictures}>
          {pictures.map(({ imageId, artworkUrl }, index) => (
            <Touch key={imageId} aria-label={`查看图片 ${index + 1}`} onPress={() => showBigImg({ pictures, index })}>
              <ZOImage src={artworkUrl} width={PICTURE} height={PICTURE} resizeMode="cover" style={styles.picture} />
            </Touch>
          ))}
        </View>
      ) : null}
      <View style={styles.head}>
        <Text numberOfLines={1} style={[styles.note, { flex: 1 }]}>
          {specDetails}
        </Text>
        <PraiseButton evaluation={evaluation} />
      </View>
    </View>
  );
};

const PICTURE = Math.floor((screenWidth - 2 * theme.space.lg - 2 * theme.space.sm) / 3);

const styles = StyleSheet.create({
  evaluation: { gap: theme.space.md, marginBottom: theme.space.sm, padding: theme.space.lg, backgroundColor: theme.color.card },
  head: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm },
  folded: { maxHeight: MOST_LINES * LINE, overflow: 'hidden' },
  text: { fontSize: theme.font.md, lineHeight: LINE, color: theme.color.text },
  fold: { alignSelf: 'flex-start', paddingTop: theme.space.xs },
  foldText: { fontSize: theme.font.sm, color: theme.color.main },
  pictures: { flexDirection: 'row', flexWrap: 'wrap', gap: theme.space.sm },
  picture: { borderRadius: theme.radius.sm },
  note: { fontSize: theme.font.sm, color: theme.color.textThird },
  praise: { flexDirection: 'row', alignItems: 'center', gap: theme.space.xs },
  count: { fontSize: theme.font.sm },
});
