import { StyleSheet } from 'react-native';

import { theme } from '../../core/layout';
import { useInit, useParams } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { Card } from '../../zokit/basic/card';
import { TruckLine } from '../../zokit/biz/truck-line';
import { AttachedCard } from '../../zokit/form/attached-card';
import { RatingRow } from '../../zokit/form/rating-row';
import { TextArea } from '../../zokit/form/text-area';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { Page } from '../../zokit/page/page';
import { FormScroll } from '../../zokit/page/scroll';
import { DeclareEvaluateStore } from './store';

const Truck = Relax(
  ({ relaxProps: { transport: { license, driver = '', contactPhone = '', capacity = 0 } = {} } }) => (
    <Card>
      <TruckLine plate={license} notes={[`${driver} ${contactPhone}`, `运货量：${capacity}m³`]} />
    </Card>
  ),
  relaxed<DeclareEvaluateStore>()({ transport: 'transport' }),
);

const Words = Relax(
  ({ relaxProps: { stars, remark, changeStars, changeRemark } }) => (
    <Card>
      <RatingRow label="服务态度" score={stars.attitude} onScore={(attitude) => changeStars({ attitude })} />
      <RatingRow label="现场配合度" score={stars.coordination} onScore={(coordination) => changeStars({ coordination })} />
      <RatingRow label="安全防护规范程度" score={stars.security} onScore={(security) => changeStars({ security })} />
      <TextArea placeholder="评价一下这辆车吧" rows={5} maxLength={200} value={remark ?? ''} onChange={changeRemark} style={styles.words} />
    </Card>
  ),
  relaxed<DeclareEvaluateStore>()({ stars: 'stars', remark: 'remark', changeStars: noop, changeRemark: noop }),
);

const Bar = Relax(
  ({ relaxProps: { isUploading, addEvaluate } }) => <BottomBar buttons={[{ text: '提交', disabled: isUploading, onClick: addEvaluate }]} />,
  relaxed<DeclareEvaluateStore>()({ isUploading: 'isUploading', addEvaluate: noop }),
);

/** What the buyer says of a truck that has brought concrete. */
export default StoreProvider(DeclareEvaluateStore)(({ store }: { store: DeclareEvaluateStore }) => {
  const { transportId } = useParams<'DeclareEvaluate'>();
  const opening = useInit(() => store.init(transportId));
  return (
    <Page title="评价车辆" opening={opening}>
      <FormScroll contentContainerStyle={{ paddingBottom: theme.space.md }} footer={<Bar />}>
        <Truck />
        <Words />
        <AttachedCard most={Infinity} />
      </FormScroll>
    </Page>
  );
});

const styles = StyleSheet.create({
  words: { margin: theme.space.lg },
});
