import { useInit, useParams } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { Card } from '../../zokit/basic/card';
import { TruckLine } from '../../zokit/biz/truck-line';
import { RatingRow } from '../../zokit/form/rating-row';
import { ReviewForm } from '../../zokit/form/review-form';
import { Page } from '../../zokit/page/page';
import { DeclareEvaluateStore } from './store';

const Evaluation = Relax(
  ({ relaxProps: { transport, stars, remark = '', changeStars, changeRemark, addEvaluate } }) => {
    const { license, driver = '', contactPhone = '', capacity = 0 } = transport ?? {};
    const truck = (
      <Card>
        <TruckLine plate={license} notes={[`${driver} ${contactPhone}`, `运货量：${capacity}m³`]} />
      </Card>
    );
    return (
      <ReviewForm head={truck} words={remark} onWords={changeRemark} rows={5} most={Infinity} onSubmit={addEvaluate}>
        <RatingRow label="服务态度" score={stars.attitude} onScore={(attitude) => changeStars({ attitude })} />
        <RatingRow label="现场配合度" score={stars.coordination} onScore={(coordination) => changeStars({ coordination })} />
        <RatingRow label="安全防护规范程度" score={stars.security} onScore={(security) => changeStars({ security })} />
      </ReviewForm>
    );
  },
  relaxed<DeclareEvaluateStore>()({
    transport: 'transport',
    stars: 'stars',
    remark: 'remark',
    changeStars: noop,
    changeRemark: noop,
    addEvaluate: noop,
  }),
);

/** What the buyer says of a truck that has brought concrete. */
export default StoreProvider(DeclareEvaluateStore)(({ store }: { store: DeclareEvaluateStore }) => {
  const { transportId } = useParams<'DeclareEvaluate'>();
  const opening = useInit(() => store.init(transportId));
  return (
    <Page title="评价车辆" opening={opening}>
      <Evaluation />
    </Page>
  );
});
