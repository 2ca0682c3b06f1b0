import { StyleSheet } from 'react-native';

import { theme } from '../../core/layout';
import { useInit, useParams } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { Card } from '../../zokit/basic/card';
import { AttachedCard } from '../../zokit/form/attached-card';
import { RatingRow } from '../../zokit/form/rating-row';
import { TextArea } from '../../zokit/form/text-area';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { Page } from '../../zokit/page/page';
import { FormScroll } from '../../zokit/page/scroll';
import { DemandPlanRemarkStore } from './store';

const Words = Relax(
  ({ relaxProps: { remark, setRemarkItem } }) => (
    <Card>
      <RatingRow label="运输时效:" score={remark.timeliness} onScore={(timeliness) => setRemarkItem({ timeliness })} />
      <RatingRow label="运输专业性:" score={remark.speciality} onScore={(speciality) => setRemarkItem({ speciality })} />
      <RatingRow label="运输人员素质:" score={remark.quality} onScore={(quality) => setRemarkItem({ quality })} />
      <TextArea
        placeholder="评价一下这辆车吧"
        rows={6}
        maxLength={200}
        value={remark.content}
        onChange={(content) => setRemarkItem({ content })}
        style={styles.words}
      />
    </Card>
  ),
  relaxed<DemandPlanRemarkStore>()({ remark: 'remark', setRemarkItem: noop }),
);

const Bar = Relax(
  ({ relaxProps: { isUploading, submitRemark } }) => <BottomBar buttons={[{ text: '提交', disabled: isUploading, onClick: submitRemark }]} />,
  relaxed<DemandPlanRemarkStore>()({ isUploading: 'isUploading', submitRemark: noop }),
);

/** What the buyer says of the transport of a call-off. */
export default StoreProvider(DemandPlanRemarkStore)(({ store }: { store: DemandPlanRemarkStore }) => {
  const { item } = useParams<'DemandPlanRemark'>();
  const opening = useInit(() => store.init(item));
  return (
    <Page title="评价要货单" opening={opening}>
      <FormScroll contentContainerStyle={{ paddingBottom: theme.space.md }} footer={<Bar />}>
        <Words />
        <AttachedCard />
      </FormScroll>
    </Page>
  );
});

const styles = StyleSheet.create({
  words: { margin: theme.space.lg },
});
