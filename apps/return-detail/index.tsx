import { ScrollView } from 'react-native';

import type { ReturnFlowState } from '../../api/returns/records';
import { attachmentUrls, choiceText, isGoodsReturn, refundedAmount, returnAmount, returnStateText } from '../../api/returns/rules';
import { theme } from '../../core/layout';
import { useFreshInit, useParams } from '../../core/page';
import { goTo } from '../../core/pages';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { addZero, formatDate } from '../../core/util';
import { Card, CardHead } from '../../zokit/basic/card';
import { Fact } from '../../zokit/basic/fact';
import { Tag } from '../../zokit/basic/tag';
import { GoodsPictures } from '../../zokit/biz/goods-line';
import { SplitPrice } from '../../zokit/biz/price';
import { FormSelect } from '../../zokit/form/form';
import { PictureRow } from '../../zokit/media/picture-row';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { Page } from '../../zokit/page/page';
import { usePointsOn } from '../../zokit/returns/points-on';
import { ReturnDetailStore } from './store';

/** What the reason of a refusal is called, by state. */
const reasonLabels: { readonly [S in ReturnFlowState]?: string } = {
  REJECT_RECEIVE: '拒绝收货原因',
  REJECT_REFUND: '拒绝退款原因',
  VOID: '作废原因',
};

const StateCard = Relax(
  ({ relaxProps: { detail, refuseReason } }) => {
    const { id, tid, returnFlowState, platform, createTime, rejectReason } = detail;
    const reasonLabel = returnFlowState && reasonLabels[returnFlowState];
    return (
      <Card>
        <CardHead title="退单状态" state={returnStateText(detail)} />
        {reasonLabel ? <Fact label={reasonLabel}>{returnFlowState === 'REJECT_REFUND' ? refuseReason : rejectReason}</Fact> : null}
        <Fact label="订单号" copies={tid}>
          {tid}
        </Fact>
        <Fact label="退单号" tag={platform === 'CUSTOMER' ? null : <Tag text="代" />} copies={id}>
          {id}
        </Fact>
        <Fact label="退单时间">{createTime ? formatDate(createTime) : ''}</Fact>
      </Card>
    );
  },
  relaxed<ReturnDetailStore>()({ detail: 'detail', refuseReason: 'refuseReason' }),
);

const GoodsCard = Relax(
  ({ relaxProps: { detail } }) => {
    const { id: rid = '', company, returnItems = [], returnGifts = [], returnFlowState = 'INIT' } = detail;
    const lines = [...returnItems, ...returnGifts];
    return (
      <Card>
        <CardHead title={company?.storeName} onPress={company && (() => goTo('StoreMain', { storeId: company.storeId }))} />
        <GoodsPictures lines={lines} text={`共${lines.length}种`} onPress={() => goTo('ReturnGoodsList', { rid })} />
        {isGoodsReturn(detail) ? <FormSelect label="退货物流信息" onPress={() => goTo('ReturnLogisticInfo', { rid })} /> : null}
        <FormSelect label="退款记录" onPress={() => goTo('ReturnRecord', { rid, returnFlowState })} />
      </Card>
    );
  },
  relaxed<ReturnDetailStore>()({ detail: 'detail' }),
);

const RequestCard = Relax(
  ({ relaxProps: { detail } }) => {
    const pictures = attachmentUrls(detail.images);
    return (
      <Card style={{ paddingVertical: theme.space.xs }}>
        <Fact label="退货原因">{choiceText(detail.returnReason)}</Fact>
        {isGoodsReturn(detail) ? <Fact label="退货方式">{choiceText(detail.returnWay)}</Fact> : null}
        <Fact label="退货说明">{detail.description}</Fact>
        <Fact label="退单附件" textStyle={{ color: theme.color.textThird }}>
          {pictures.length ? <PictureRow pictures={pictures} /> : '无'}
        </Fact>
      </Card>
    );
  },
  relaxed<ReturnDetailStore>()({ detail: 'detail' }),
);

const AmountCard = Relax(
  ({ relaxProps: { detail } }) => {
    const hasPoints = usePointsOn();
    const { returnPrice, returnPoints } = detail;
    const isCompleted = detail.returnFlowState === 'COMPLETED';
    return (
      <Card style={{ paddingVertical: theme.space.xs }}>
        <Fact label="应退金额">
          <SplitPrice price={addZero(returnAmount(returnPrice))} />
        </Fact>
        {isCompleted ? (
          <Fact label="实退金额">
            <SplitPrice price={addZero(refundedAmount(returnPrice))} />
          </Fact>
        ) : null}
        {hasPoints ? <Fact label="应退积分">{returnPoints?.applyPoints ?? 0}</Fact> : null}
        {hasPoints ? <Fact label="实退积分">{(isCompleted && returnPoints?.actualPoints) || 0}</Fact> : null}
      </Card>
    );
  },
  relaxed<ReturnDetailStore>()({ detail: 'detail' }),
);

const Buttons = Relax(
  ({ relaxProps: { detail, cancel } }) => {
    const { id: rid = '', returnFlowState, returnType = 'RETURN', company } = detail;
    if (returnFlowState === 'INIT') return <BottomBar buttons={[{ text: '取消退单', isSecond: true, onClick: cancel }]} />;
    if (returnFlowState !== 'AUDIT' || !isGoodsReturn({ returnType })) return null;
    return <BottomBar buttons={[{ text: '填写物流', onClick: () => goTo('LogisticsInput', { rid, storeId: company?.storeId }) }]} />;
  },
  relaxed<ReturnDetailStore>()({ detail: 'detail', cancel: noop }),
);

/** One return: how far it has come, its goods and sums, and what the buyer can do now. */
export default StoreProvider(ReturnDetailStore)(({ store }: { store: ReturnDetailStore }) => {
  const { rid } = useParams<'ReturnDetail'>();
  const opening = useFreshInit(() => store.init(rid));
  return (
    <Page title="退货退款详情" opening={opening} footer={<Buttons />}>
      <ScrollView contentContainerStyle={{ paddingBottom: theme.space.md }}>
        <StateCard />
        <GoodsCard />
        <RequestCard />
        <AmountCard />
      </ScrollView>
    </Page>
  );
});
