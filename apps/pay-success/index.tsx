import { ScrollView } from 'react-native';

import { theme } from '../../core/layout';
import { useInit, useParams } from '../../core/page';
import { goTo, type PageParams } from '../../core/pages';
import { Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { addZero } from '../../core/util';
import { Card } from '../../zokit/basic/card';
import { Fact } from '../../zokit/basic/fact';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { LoadFailed } from '../../zokit/page/load-failed';
import { Notice } from '../../zokit/page/notice';
import { Page } from '../../zokit/page/page';
import { PaySuccessStore } from './store';

type PayType = PageParams['PaySuccess']['payType'];

const outcomes: Readonly<Record<PayType, { title: string; text?: string }>> = {
  online: { title: '订单支付成功！' },
  offline: { title: '付款单提交成功！', text: '请等待商家确认。' },
  demand: { title: '需求单提交成功！' },
};

const list = relaxed<PaySuccessStore>()({ payOrder: 'payOrder' });

const PayOrders = Relax(({ onRetry, relaxProps: { payOrder } }: Relaxed<typeof list> & { onRetry: () => unknown }) =>
  payOrder === 'failed' ? (
    <LoadFailed isLine onRetry={onRetry} />
  ) : (
    // An order paid in two parts has two.
    payOrder.map(({ orderCode, payOrderPrice, totalPrice, receivableNo }, place) => (
      <Card key={place} style={{ paddingVertical: theme.space.sm }}>
        <Fact label="订单编号：">{orderCode}</Fact>
        {receivableNo ? <Fact label="付款流水号：">{receivableNo}</Fact> : null}
        {/* The shop may hear of the money later than the client. */}
        <Fact label="订单金额：" isTotal>
          ¥{addZero(payOrderPrice ?? totalPrice)}
        </Fact>
      </Card>
    ))
  ),
  list,
);

/** What came of a payment, a bank transfer or a demand sheet. */
export default StoreProvider(PaySuccessStore)(({ store }: { store: PaySuccessStore }) => {
  const params = useParams<'PaySuccess'>();
  const { payType } = params;
  const isDemand = payType === 'demand';
  const { retry } = useInit(() => store.init(params));
  // A link may bring anything.
  const outcome = typeof payType === 'string' ? outcomes[payType] : undefined;
  return (
    <Page
      title={isDemand ? '需求单提交成功' : '付款单提交成功'}
      footer={
        <BottomBar
          buttons={[
            { text: isDemand ? '查看需求单' : '查看订单', isSecond: true, onClick: () => store.showNext(isDemand) },
            { text: '返回首页', onClick: () => goTo('Main') },
          ]}
        />
      }
    >
      <ScrollView contentContainerStyle={{ paddingBottom: theme.space.md }}>
        <Notice tone="good" icon="checkmark" {...outcome} />
        <PayOrders onRetry={retry} />
      </ScrollView>
    </Page>
  );
});
