/*
 * Shows the evaluation stored under the requireCode in the route: three transport scores, the text
 * if there is one, and the pictures. The record comes from useRecord, which also supplies the
 * opening state that Page is given. The choice between the rating cards and the empty notice hangs
 * on requireEvaluateVO alone, while the footer with its two ways out stands outside that choice.
 */
import { ScrollView, StyleSheet, Text } from 'react-native';

import { requireEvaluateController } from '../../api/plans/operations';
import { theme } from '../../core/layout';
import { useParams } from '../../core/page';
import { goTo } from '../../core/pages';
import { Card } from '../../zokit/basic/card';
import { RatingRow } from '../../zokit/form/rating-row';
import { AttachedPictures } from '../../zokit/orders/detail-parts';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { ZOEmpty } from '../../zokit/page/empty';
import { Page } from '../../zokit/page/page';
import { useRecord } from '../../zokit/page/use-record';

/** What the buyer has said of the transport of a call-off. */
export default function DemandRemarkDetail() {
  // The default covers an absent parameter, so ask is handed a string in either case.
  const { requireCode = '' } = useParams<'DemandRemarkDetail'>();
  const { record, opening } = useRecord((page) => page.read(requireEvaluateController.findByRequire.ask(requireCode)));
  // Undefined both while there is no record and when the record carries no evaluation; the two
  // cases end in the same empty notice.
  const remark = record?.requireEvaluateVO;
  return (
    <Page
      title="评价要货单"
      opening={opening}
      footer={
        <BottomBar
          buttons={[
            { text: '查看订单', isSecond: true, onClick: () => goTo('OrderList') },
            { text: '返回首页', onClick: () => goTo('Main') },
          ]}
        />
      }
    >
      {remark ? (
        <ScrollView contentContainerStyle={{ paddingBottom: theme.space.md }}>
          <Card>
            <RatingRow label="运输时效:" score={remark.timeliness} />
            <RatingRow label="运输专业性:" score={remark.speciality} />
            <RatingRow label="运输人员素质:" score={remark.quality} />
            {remark.content ? <Text style={styles.words}>{remark.content}</Text> : null}
          </Card>
          <Card style={{ paddingVertical: theme.space.sm }}>
            <AttachedPictures label="上传图片" joined={remark.encloses} />
          </Card>
        </ScrollView>
      ) : (
        <ZOEmpty emptyImg="star-outline" desc="暂无评价" />
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  words: {
    margin: theme.space.lg,
    padding: theme.space.md,
    borderRadius: theme.radius.md,
    fontSize: theme.font.md,
    lineHeight: 20,
    color: theme.color.text,
    backgroundColor: theme.color.fill,
  },
});
