import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { transportPlanController } from '../../api/declarations/operations';
import { pictures } from '../../api/orders/rules';
import { theme } from '../../core/layout';
import { useParams } from '../../core/page';
import { Card, CardHead } from '../../zokit/basic/card';
import { TruckLine } from '../../zokit/biz/truck-line';
import { RatingRow } from '../../zokit/form/rating-row';
import { PictureRow } from '../../zokit/media/picture-row';
import { Page } from '../../zokit/page/page';
import { useRecord } from '../../zokit/page/use-record';

/** What the buyer has said of a truck that has brought concrete. */
export default function DeclareEvaluateDetail() {
  const { transportId = '' } = useParams<'DeclareEvaluateDetail'>();
  const { record, opening } = useRecord(async (page) => (await page.read(transportPlanController.findById.ask(transportId)))?.transportPlanVO ?? null);
  const { license, driver = '', contactPhone = '', capacity = 0, attitude, coordination, security, remark, enclose } = record ?? {};
  return (
    <Page title="查看评价" opening={opening}>
      <ScrollView contentContainerStyle={{ paddingBottom: theme.space.md }}>
        <Card>
          <TruckLine plate={license} notes={[`${driver} ${contactPhone}`, `运货量：${capacity}m³`]} />
        </Card>
        <Card>
          <RatingRow label="服务态度" score={attitude || 5} />
          <RatingRow label="现场配合度" score={coordination || 5} />
          <RatingRow label="安全防护规范程度" score={security || 5} />
        </Card>
        <Card style={styles.block}>
          <CardHead title="评价" />
          {remark ? <Text style={styles.words}>{remark}</Text> : null}
        </Card>
        <Card style={styles.block}>
          <CardHead title="附件" />
          {enclose ? (
            <View style={styles.pictures}>
              <PictureRow pictures={pictures(enclose)} size={82} />
            </View>
          ) : null}
        </Card>
      </ScrollView>
    </Page>
  );
}

const styles = StyleSheet.create({
  block: { paddingBottom: theme.space.sm },
  words: { paddingHorizontal: theme.space.lg, paddingBottom: theme.space.sm, fontSize: theme.font.md, lineHeight: 20, color: theme.color.text },
  pictures: { alignItems: 'flex-start', paddingHorizontal: theme.space.lg, paddingBottom: theme.space.sm },
});
