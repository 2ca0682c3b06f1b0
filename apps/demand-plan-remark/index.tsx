import { useInit, useParams } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { RatingRow } from '../../zokit/form/rating-row';
import { ReviewForm } from '../../zokit/form/review-form';
import { Page } from '../../zokit/page/page';
import { DemandPlanRemarkStore } from './store';

const Remark = Relax(
  ({ relaxProps: { remark, setRemarkItem, submitRemark } }) => (
    <ReviewForm words={remark.content} onWords={(content) => setRemarkItem({ content })} rows={6} onSubmit={submitRemark}>
      <RatingRow label="运输时效:" score={remark.timeliness} onScore={(timeliness) => setRemarkItem({ timeliness })} />
      <RatingRow label="运输专业性:" score={remark.speciality} onScore={(speciality) => setRemarkItem({ speciality })} />
      <RatingRow label="运输人员素质:" score={remark.quality} onScore={(quality) => setRemarkItem({ quality })} />
    </ReviewForm>
  ),
  relaxed<DemandPlanRemarkStore>()({ remark: 'remark', setRemarkItem: noop, submitRemark: noop }),
);

/** What the buyer says of the transport of a call-off. */
export default StoreProvider(DemandPlanRemarkStore)(({ store }: { store: DemandPlanRemarkStore }) => {
  const { item } = useParams<'DemandPlanRemark'>();
  const opening = useInit(() => store.init(item));
  return (
    <Page title="评价要货单" opening={opening}>
      <Remark />
    </Page>
  );
});
