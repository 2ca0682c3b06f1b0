import { ScrollView, StyleSheet, Text, View } from 'react-native';

import type { Id } from '../../../api/client';
import { sameId } from '../../../api/ids';
import { thirdLoginController } from '../../../api/login/operations';
import { customerDrawCashController } from '../../../api/payment/operations';
import type { CustomerDrawCashVO } from '../../../api/payment/records';
import { mayCancelWithdrawal, withdrawalStateText } from '../../../api/payment/rules';
import { theme } from '../../../core/layout';
import { config } from '../../../core/config';
import { reasonOf } from '../../../core/fetch';
import { msg, tip } from '../../../core/msg';
import { useFreshInit, useParams } from '../../../core/page';
import { goTo, replaceWith } from '../../../core/pages';
import { Actor, noop, Relax, relaxed, Store, StoreProvider } from '../../../core/quorra';
import { fmoney, formatDate } from '../../../core/util';
import { type AskOptions, optional } from '../../../core/visit';
import { Card } from '../../../zokit/basic/card';
import { Avatar } from '../../../zokit/biz/avatar';
import { FormItem } from '../../../zokit/form/form';
import { BottomBar } from '../../../zokit/page/bottom-bar';
import { Page } from '../../../zokit/page/page';
import { cancelIfSure } from '../cancel';

class CashDetailActor extends Actor<{ drawCashDetail: CustomerDrawCashVO | null; headImgUrl: string }> {
  defaultState() {
    return { drawCashDetail: null, headImgUrl: '' };
  }
}

class CashDetailStore extends Store<CashDetailActor> {
  private id: Id = '';

  bindActor() {
    return [new CashDetailActor()];
  }

  init(id: Id = ''): Promise<boolean> {
    this.id = id;
    void this.loadPicture();
    return this.load();
  }

  async load(options?: AskOptions): Promise<boolean> {
    const answer = await this.ask(customerDrawCashController.detail.ask(this.id), { codes: 'all', ...options });
    const drawCashDetail = answer?.context?.customerDrawCashVO;
    if (answer && answer.code !== config.SUCCESS_CODE && !this.state().drawCashDetail) {
      // Another try would find none either.
      return this.makeWay(() => {
        tip(reasonOf(answer));
        replaceWith('BalanceCashRecord');
      });
    }
    if (drawCashDetail) this.set({ drawCashDetail });
    return !!drawCashDetail;
  }

  private async loadPicture(): Promise<void> {
    const linked = await this.read(thirdLoginController.queryLinkedAccountFlags.ask(), optional);
    this.set({ headImgUrl: linked?.headimgurl ?? '' });
  }

  async cancelDrawCash(): Promise<void> {
    if (!(await cancelIfSure(this, this.id, () => this.load(optional)))) return;
    this.ifOnTop(() => {
      // They may stand at a state that the application is no longer in.
      msg.emit('router: refreshRoute', { routeName: 'BalanceCashRecord' });
      goTo('BalanceCashRecord');
    });
  }
}

const Application = Relax(
  ({ relaxProps: { detail, headImgUrl } }) => {
    if (!detail) return null;
    const { drawCashChannel, drawCashNo, applyTime, drawCashAccountName, drawCashSum, drawCashRemark, auditStatus, rejectReason } = detail;
    return (
      <ScrollView>
        <Card>
          <FormItem labelName="提现状态" placeholder={withdrawalStateText(detail)} textStyle={{ color: theme.color.main }} />
        </Card>
        <Card>
          <FormItem labelName="提现方式" placeholder={sameId(drawCashChannel, 0) ? '微信钱包' : '支付宝'} />
          <FormItem labelName="提现单号" placeholder={drawCashNo} />
          <FormItem labelName="申请时间" placeholder={applyTime ? formatDate(applyTime) : ''} />
          <FormItem
            labelName="提现账户"
            placeholder={
              <View style={styles.account}>
                <Text numberOfLines={1} style={styles.accountName}>
                  {drawCashAccountName}
                </Text>
                <Avatar src={headImgUrl} size={40} />
              </View>
            }
            itemStyle={{ alignItems: 'center' }}
          />
          <FormItem labelName="提现金额" placeholder={`¥${fmoney(drawCashSum)}`} />
          <FormItem labelName="申请备注" placeholder={drawCashRemark || '无'} />
          {sameId(auditStatus, 1) ? <FormItem labelName="驳回原因" placeholder={rejectReason || '无'} /> : null}
        </Card>
      </ScrollView>
    );
  },
  relaxed<CashDetailStore>()({ detail: 'drawCashDetail', headImgUrl: 'headImgUrl' }),
);

const Cancel = Relax(
  ({ relaxProps: { detail, cancelDrawCash } }) =>
    detail && mayCancelWithdrawal(detail) ? <BottomBar buttons={[{ text: '取消申请', isSecond: true, onClick: cancelDrawCash }]} /> : null,
  relaxed<CashDetailStore>()({ detail: 'drawCashDetail', cancelDrawCash: noop }),
);

/** One application to withdraw money. */
export default StoreProvider(CashDetailStore)(({ store }: { store: CashDetailStore }) => {
  const { drawCashId } = useParams<'CashDetail'>();
  const opening = useFreshInit(
    () => store.init(drawCashId),
    () => store.load(optional),
  );
  return (
    <Page title="提现详情" opening={opening} footer={<Cancel />}>
      <Application />
    </Page>
  );
});

const styles = StyleSheet.create({
  account: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: theme.space.sm },
  accountName: { flexShrink: 1, fontSize: theme.font.md, color: theme.color.textSecond },
});
