import { ScrollView } from 'react-native';

import type { Id } from '../../api/client';
import { sumText } from '../../api/points/rules';
import { returnOrderBaseController } from '../../api/returns/operations';
import type { ReturnOrderVO } from '../../api/returns/records';
import { returnAmount } from '../../api/returns/rules';
import { theme } from '../../core/layout';
import { tip } from '../../core/msg';
import { useInit, useParams } from '../../core/page';
import { goTo, replaceWith } from '../../core/pages';
import { Actor, Relax, relaxed, Store, StoreProvider } from '../../core/quorra';
import { Card } from '../../zokit/basic/card';
import { Fact } from '../../zokit/basic/fact';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { LoadFailed } from '../../zokit/page/load-failed';
import { Notice } from '../../zokit/page/notice';
import { Page } from '../../zokit/page/page';

class ApplySuccessActor extends Actor<{ returnsResult: ReturnOrderVO | null }> {
  defaultState() {
    return { returnsResult: null };
  }
}

class ApplySuccessStore extends Store<ApplySuccessActor> {
  bindActor() {
    return [new ApplySuccessActor()];
  }

  async returnsOkInit(rid?: Id): Promise<boolean> {
    const answer = rid ? await this.ask(returnOrderBaseController.findByIdPost.ask(rid)) : { context: undefined };
    // The return is there all the same.
    if (!answer) return false;
    if (answer.context) this.set({ returnsResult: answer.context });
    else {
      tip('退单不存在');
      this.whenOnTop(() => replaceWith('RefundList'));
    }
    return true;
  }
}

const ReturnFacts = Relax(
  ({ relaxProps: { returnsResult } }) =>
    returnsResult ? (
      <Card style={{ paddingVertical: theme.space.sm }}>
        <Fact label="退单编号：">{returnsResult.id}</Fact>
        <Fact label="退单金额：" isTotal>
          {sumText(returnAmount(returnsResult.returnPrice), returnsResult.returnPoints?.applyPoints)}
        </Fact>
      </Card>
    ) : null,
  relaxed<ApplySuccessStore>()({ returnsResult: 'returnsResult' }),
);

/** A return has been applied for. */
export default StoreProvider(ApplySuccessStore)(({ store }: { store: ApplySuccessStore }) => {
  const { rid = '' } = useParams<'ApplySuccess'>();
  const { phase, retry } = useInit(() => store.returnsOkInit(rid));
  return (
    <Page
      title="退单申请提交成功"
      footer={
        <BottomBar
          buttons={[
            { text: '查看退货退款详情', isSecond: true, onClick: () => goTo('ReturnDetail', { rid }) },
            { text: '返回首页', isSecond: true, onClick: () => goTo('Main') },
          ]}
        />
      }
    >
      <ScrollView contentContainerStyle={{ paddingBottom: theme.space.md }}>
        <Notice tone="good" icon="checkmark" title="退货退款申请提交成功！" text={'您的申请已提交审核\n您可在我的-退货退款查看处理进度'} />
        {phase === 'failed' ? <LoadFailed isLine onRetry={retry} /> : <ReturnFacts />}
      </ScrollView>
    </Page>
  );
});
