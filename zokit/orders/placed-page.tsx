import { useLayoutEffect, type ReactNode } from 'react';

import { msg, tip } from '../../core/msg';
import { goTo, replaceWith } from '../../core/pages';
import { BottomBar } from '../page/bottom-bar';
import { Page } from '../page/page';

interface Props {
  title: string;
  /** Where the buyer finds the order. */
  list: 'OrderList' | 'PointsOrderList';
  /** False for a link that leads here without an order. */
  isThere: boolean;
  children: ReactNode;
}

/** Tells what has become of an order right after it was placed. */
export const OrderPlacedPage = ({ title, list, isThere, children }: Props) => {
  useLayoutEffect(() => {
    if (isThere) return;
    tip('订单不存在');
    replaceWith(list);
  }, [isThere, list]);
  if (!isThere) return <Page />;
  const showOrders = () => {
    msg.emit('purchaseNum:refresh');
    goTo(list);
  };
  return (
    <Page
      title={title}
      footer={
        <BottomBar
          buttons={[
            { text: '查看订单', isSecond: true, onClick: showOrders },
            { text: '返回首页', onClick: () => goTo('Main') },
          ]}
        />
      }
    >
      {children}
    </Page>
  );
};
