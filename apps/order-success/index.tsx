import { useLayoutEffect } from 'react';

import { msg } from '../../core/msg';
import { useParams } from '../../core/page';
import { goTo, replaceWith } from '../../core/pages';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { Notice } from '../../zokit/page/notice';
import { Page } from '../../zokit/page/page';

const showOrders = () => {
  msg.emit('purchaseNum:refresh');
  goTo('OrderList');
};

/** Tells that the order has gone to its seller. */
export default function OrderSuccess() {
  const { results } = useParams<'OrderSuccess'>();
  const isMissing = !results;
  useLayoutEffect(() => {
    if (!isMissing) return;
    msg.emit('app:tip', '订单不存在');
    replaceWith('OrderList');
  }, [isMissing]);
  if (isMissing) return <Page />;
  return (
    <Page
      title="订单提交成功"
      footer={
        <BottomBar
          buttons={[
            { text: '返回首页', isSecond: true, onClick: () => goTo('Main') },
            { text: '查看订单', onClick: showOrders },
          ]}
        />
      }
    >
      <Notice isGood icon="checkmark" title="订单提交成功！" text={'您的订单已提交审核\n您可在订单列表查看处理进度。'} />
    </Page>
  );
}
