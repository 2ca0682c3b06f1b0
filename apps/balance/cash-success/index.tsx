/*
 * Tells the customer that an application to withdraw money was made, or that it has since been
 * cancelled. Number and sum come from the route's parameters, while the record read by id decides
 * which of the two is told. Parameters that name no proper application lead on to the list of
 * applications instead.
 */
import { useLayoutEffect } from 'react';
import { ScrollView } from 'react-native';

import { customerDrawCashController } from '../../../api/payment/operations';
import { sameId } from '../../../api/ids';
import { theme } from '../../../core/layout';
import { useParams } from '../../../core/page';
import { goTo, replaceWith } from '../../../core/pages';
import { addZero } from '../../../core/util';
import { optional } from '../../../core/visit';
import { Card } from '../../../zokit/basic/card';
import { Fact } from '../../../zokit/basic/fact';
import { BottomBar } from '../../../zokit/page/bottom-bar';
import { Notice } from '../../../zokit/page/notice';
import { Page } from '../../../zokit/page/page';
import { useRecord } from '../../../zokit/page/use-record';

/**
 * Turns down objects, which React cannot show as text, and `undefined`. A link without a sum
 * therefore fails the check below, whereas a missing number is replaced by an empty text and
 * passes.
 */
const isPlain = (value: unknown): boolean => typeof value === 'string' || typeof value === 'number';

/** An application to withdraw money has been made. */
export default function BalanceCashSuccess() {
  const { drawCashId = '', drawCashNo, drawCashSum } = useParams<'BalanceCashSuccess'>();
  // Links can lead here with anything, or with nothing.
  const isThere = !!drawCashId && [drawCashId, drawCashNo ?? '', drawCashSum].every(isPlain);
  // It can be cancelled from here, and then the way back leads here again.
  const { record } = useRecord(async ({ read }) => {
    // Without a proper application nothing is asked of the server, and the record is null.
    const found = isThere ? await read(customerDrawCashController.detail.ask(drawCashId), optional) : null;
    return found?.customerDrawCashVO ?? null;
  });
  const isCancelled = sameId(record?.customerOperateStatus, 1);
  // Navigating is a side effect and may not happen while rendering. A layout effect runs before
  // the screen is painted, so the blank page is hardly seen.
  useLayoutEffect(() => {
    if (!isThere) replaceWith('BalanceCashRecord');
  }, [isThere]);
  // Has to stay below the hooks, which React needs in the same order at each render.
  if (!isThere) return <Page />;
  return (
    <Page
      title={isCancelled ? '提现申请' : '提现成功'}
      footer={
        <BottomBar
          buttons={[
            { text: '查看提现申请', isSecond: true, onClick: () => goTo('CashDetail', { drawCashId }) },
            { text: '返回首页', isSecond: true, onClick: () => goTo('Main') },
          ]}
        />
      }
    >
      <ScrollView contentContainerStyle={{ paddingBottom: theme.space.md }}>
        {isCancelled ? (
          <Notice icon="close" title="提现申请已取消" text="金额已退回余额" />
        ) : (
          <Notice tone="good" icon="checkmark" title="提现申请成功" text="请等待管理员审核，预计1～3个工作日完成" />
        )}
        <Card style={{ paddingVertical: theme.space.sm }}>
          <Fact label="提现单号：">{drawCashNo}</Fact>
          <Fact label="提现金额：" isTotal>
            ¥{addZero(drawCashSum)}
          </Fact>
        </Card>
      </ScrollView>
    </Page>
  );
}
