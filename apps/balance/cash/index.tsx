/*
 * Shows where money can be paid out to: the WeChat wallet if the account is linked to WeChat,
 * otherwise a notice that leads to linking it. The store reads the flag when the page opens and
 * again on the way back, and `Channels` switches between the two views by it alone.
 */
import { StyleSheet, Text, View } from 'react-native';

import { thirdLoginController } from '../../../api/login/operations';
import { theme } from '../../../core/layout';
import { dealNotLogin } from '../../../core/login-state';
import { useFreshInit } from '../../../core/page';
import { Actor, Relax, relaxed, Store, StoreProvider } from '../../../core/quorra';
import { type AskOptions, optional } from '../../../core/visit';
import { Icon } from '../../../zokit/basic/icon';
import { Touch } from '../../../zokit/basic/touch';
import { Notice } from '../../../zokit/page/notice';
import { Page } from '../../../zokit/page/page';

class BalanceCashActor extends Actor<{ isBindWeChat: boolean }> {
  defaultState() {
    return { isBindWeChat: false };
  }
}

class BalanceCashStore extends Store<BalanceCashActor> {
  bindActor() {
    return [new BalanceCashActor()];
  }

  /**
   * Returns whether the flags could be read, not whether WeChat is linked: an account without
   * WeChat is a successful load too. If a read fails, the flag keeps its last value, so a failed
   * refresh does not take the wallet away.
   */
  async init(options?: AskOptions): Promise<boolean> {
    const flags = await this.read(thirdLoginController.queryLinkedAccountFlags.ask(), options);
    if (flags) this.set({ isBindWeChat: !!flags.wxFlag });
    return !!flags;
  }
}

/**
 * Both ways on go through `dealNotLogin`. The form is offered in the linked view alone, because it
 * pays out to the linked account.
 */
const Channels = Relax(
  ({ relaxProps: { isBindWeChat } }) =>
    isBindWeChat ? (
      <View>
        <Text style={styles.caption}>提现至</Text>
        <Touch role="link" onPress={() => dealNotLogin('BalanceCashForm')} style={styles.row}>
          <Icon name="logo-wechat" size={28} color="#07c160" />
          <Text style={styles.name}>微信钱包</Text>
          <Icon name="chevron-forward" size={16} color={theme.color.textThird} />
        </Touch>
        <Text style={styles.note}>微信提现：审核过后，将会提现至您账号绑定的微信钱包中，请确保您的微信开通钱包功能及完成实名认证。</Text>
      </View>
    ) : (
      <Notice
        icon="logo-wechat"
        text="您的账号未绑定微信，请至账户中心-关联账号"
        actions={[{ label: '确定', onPress: () => dealNotLogin('LinkedAccount') }]}
      />
    ),
  relaxed<BalanceCashStore>()({ isBindWeChat: 'isBindWeChat' }),
);

/** Where the customer's money can be paid out to. */
export default StoreProvider(BalanceCashStore)(({ store }: { store: BalanceCashStore }) => {
  // Two loads for two occasions: a customer who follows the notice, links WeChat and comes back
  // gets the flag read anew, and the wallet takes the notice's place without the page being opened
  // again.
  const opening = useFreshInit(
    () => store.init(),
    // The way back from linking the account.
    () => store.init(optional),
  );
  return (
    <Page title="提现" opening={opening}>
      <Channels />
    </Page>
  );
});

/**
 * The name takes the free width, which pushes the arrow to the row's right edge.
 */
const styles = StyleSheet.create({
  caption: { paddingVertical: theme.space.md, paddingHorizontal: theme.space.lg, fontSize: theme.font.md, color: theme.color.textSecond },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.md,
    minHeight: 60,
    paddingHorizontal: theme.space.lg,
    backgroundColor: theme.color.card,
  },
  name: { flex: 1, fontSize: theme.font.lg, color: theme.color.text },
  note: { padding: theme.space.lg, fontSize: theme.font.sm, lineHeight: 20, color: theme.color.textThird },
});
