/*
 * Lists the platform's valid offline accounts and writes the picked one into the payment slip
 * draft. The draft travels through storage under FILL_PAYMENT_INFO rather than through route
 * parameters, so that key is what ties this page to the slip. The store loads the list on opening,
 * and a tap on a card runs chooseAccount, which updates the draft and then goes back.
 */
import { ScrollView, StyleSheet, Text } from 'react-native';

import type { PaymentSlipDraft } from '../../api/orders/requests';
import { accountBaseController } from '../../api/payment/operations';
import type { OfflineAccountVO } from '../../api/payment/records';
import { cache } from '../../core/cache';
import { theme } from '../../core/layout';
import { useInit } from '../../core/page';
import { goBack } from '../../core/pages';
import { Actor, noop, Relax, relaxed, Store, StoreProvider } from '../../core/quorra';
import { storage } from '../../core/storage';
import { Card } from '../../zokit/basic/card';
import { Touch } from '../../zokit/basic/touch';
import { Notice } from '../../zokit/page/notice';
import { Page } from '../../zokit/page/page';

class SellerAccountActor extends Actor<{ accountList: readonly OfflineAccountVO[] }> {
  defaultState() {
    return { accountList: [] };
  }
}

class SellerAccountStore extends Store<SellerAccountActor> {
  bindActor() {
    return [new SellerAccountActor()];
  }

  async init(): Promise<boolean> {
    const answer = await this.ask(accountBaseController.findValidOfflineAccounts.ask());
    // The platform may have none.
    if (answer) this.set({ accountList: answer.context ?? [] });
    // Tells useInit whether loading worked. An answer without a context is still a success: the
    // list is then empty and the notice is shown.
    return !!answer;
  }

  /** Hands the account to the payment slip below. */
  async chooseAccount({ accountId, bankName, bankNo }: OfflineAccountVO): Promise<void> {
    // The draft is read at the time of the tap, so the account is added to what is stored now. The
    // spread keeps its other fields.
    const slip = await storage.getJson<PaymentSlipDraft>(cache.FILL_PAYMENT_INFO);
    // The name is bankName directly followed by bankNo, so "Bank" and "123" give "Bank123".
    // Without a stored draft the result is falsy, and no slip is made up from the account alone.
    const filled = slip && ({ ...slip, accountId, accountNm: bankName + bankNo } satisfies PaymentSlipDraft);
    // Awaited before going back, so that the page below can't read the draft before the account is
    // in it.
    if (filled) await storage.setJson(cache.FILL_PAYMENT_INFO, filled);
    // Storage takes time and the customer may have moved on meanwhile, so goBack is handed to
    // ifOnTop instead of being called outright.
    this.ifOnTop(goBack);
  }
}

/**
 * An empty list gives the notice in place of a blank scroll view. The tap handler doesn't wait for
 * chooseAccount, which does the leaving itself.
 */
const SellerAccountList = Relax(
  ({ relaxProps: { accountList, chooseAccount } }) =>
    accountList.length ? (
      <ScrollView>
        {accountList.map((account) => (
          <Touch key={account.accountId} onPress={() => void chooseAccount(account)}>
            <Card style={styles.account}>
              <Text style={styles.bank}>{account.bankName}</Text>
              <Text style={styles.text}>{account.accountName}</Text>
              <Text style={styles.text}>{account.bankNo}</Text>
            </Card>
          </Touch>
        ))}
      </ScrollView>
    ) : (
      <Notice icon="card-outline" title="平台还未配置收款账号~" text="提示：您最多可以添加5条银行账户信息" />
    ),
  relaxed<SellerAccountStore>()({ accountList: 'accountList', chooseAccount: noop }),
);

/** The platform's accounts that take bank transfers, to pick one for a payment slip. */
export default StoreProvider(SellerAccountStore)(({ store }: { store: SellerAccountStore }) => (
  <Page title="收款账号选择" opening={useInit(() => store.init())}>
    <SellerAccountList />
  </Page>
));

const styles = StyleSheet.create({
  account: { gap: theme.space.xs, padding: theme.space.lg },
  bank: { fontSize: theme.font.lg, fontWeight: '600', color: theme.color.text },
  text: { fontSize: theme.font.md, lineHeight: 20, color: theme.color.textSecond },
});
