import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { evaluateController } from '../../../api/evaluations/operations';
import type { GoodsEvaluateVO } from '../../../api/evaluations/records';
import { theme } from '../../../core/layout';
import { isLoginOrNotOpen, useCustomerId } from '../../../core/login-state';
import type { PageParams } from '../../../core/pages';
import { Rating } from '../../../zokit/basic/rating';
import { ZoListView } from '../../../zokit/list/list-view';
import { largeUrl, ZOImgPreview } from '../../../zokit/media/image-preview';
import { ZOEmpty } from '../../../zokit/page/empty';
import { Page } from '../../../zokit/page/page';
import { useBottomSpace } from '../../../zokit/page/safe-area';
import { page, useActions, usePage } from './actions';
import { Evaluation, PraiseButton } from './evaluation';

const renderRow = (evaluation: GoodsEvaluateVO) => <Evaluation evaluation={evaluation} />;

const renderEmpty = () => <ZOEmpty emptyImg="chatbox-ellipses-outline" desc="该商品暂无评论" />;

const Evaluations = () => {
  useCustomerId();
  const goodsId = usePage(({ main }) => main.goodsId);
  const { forgetPraises } = useActions();
  const { evaluatePage, evaluatePageLogin } = evaluateController;
  return goodsId ? (
    <ZoListView<GoodsEvaluateVO>
      url={(isLoginOrNotOpen() ? evaluatePageLogin : evaluatePage).path}
      params={{ goodsId, isShow: 1 }}
      dataPropsName="context.goodsEvaluateVOPage.content"
      keyProps="evaluateId"
      onRenewed={forgetPraises}
      renderRow={renderRow}
      renderEmpty={renderEmpty}
    />
  ) : (
    renderEmpty()
  );
};

/** The evaluation that a picture belongs to. */
const Words = ({ evaluation }: { evaluation: GoodsEvaluateVO }) => (
  <View style={[styles.foot, { paddingBottom: useBottomSpace(theme.space.lg) }]}>
    <View style={styles.row}>
      <Rating rating={evaluation.evaluateScore} disabled style={{ alignSelf: 'center' }} />
      <Text numberOfLines={1} style={styles.spec}>
        {evaluation.specDetails}
      </Text>
      <PraiseButton evaluation={evaluation} isOnDark />
    </View>
    <ScrollView style={styles.scroll}>
      <Text style={styles.text}>{evaluation.evaluateContent}</Text>
    </ScrollView>
  </View>
);

/** The pictures of an evaluation over the whole screen, with its words. */
const Pictures = () => {
  const { bigImgList, bigImgIndex } = usePage(({ main }) => ({ bigImgList: main.bigImgList, bigImgIndex: main.bigImgIndex }));
  const { showBigImg } = useActions();
  if (!bigImgList.length) return null;
  return (
    <ZOImgPreview
      data={bigImgList.map(({ artworkUrl }) => largeUrl(artworkUrl))}
      index={bigImgIndex}
      renderFoot={(index) => {
        const evaluation = bigImgList[index]?.goodsEvaluate;
        return evaluation ? <Words evaluation={evaluation} /> : null;
      }}
      changeAnnexMask={() => showBigImg({ pictures: [], index: 0 })}
    />
  );
};

/** All that buyers say of a goods. */
export default page(
  () => (
    <Page title="全部评价">
      <Evaluations />
      <Pictures />
    </Page>
  ),
  ({ open }, { goods }: Partial<PageParams['GoodsDetailEvaluationList']>) => open(goods),
);

const styles = StyleSheet.create({
  foot: { alignSelf: 'stretch', gap: theme.space.sm, paddingTop: theme.space.md, paddingHorizontal: theme.space.lg },
  row: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm },
  spec: { flex: 1, fontSize: theme.font.sm, color: theme.color.onMain },
  scroll: { flexGrow: 0, maxHeight: 63 },
  text: { fontSize: theme.font.md, lineHeight: 21, color: theme.color.onMain },
});
