import { memo } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import type { Id } from '../../api/client';
import type { CustomerAccountVO } from '../../api/customers/records';
import { theme } from '../../core/layout';
import { tip } from '../../core/msg';
import { useFreshInit, type Opening } from '../../core/page';
import { goTo } from '../../core/pages';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { RefreshControl } from '../../platform/refresh-control';
import { useAction } from '../../zokit/basic/action';
import { Card } from '../../zokit/basic/card';
import { Icon } from '../../zokit/basic/icon';
import { Touch } from '../../zokit/basic/touch';
import { SwipeRow } from '../../zokit/list/swipe-row';
import { AddBar } from '../../zokit/page/add-bar';
import { HeaderAction } from '../../zokit/page/header-action';
import { Notice } from '../../zokit/page/notice';
import { Page } from '../../zokit/page/page';
import { UserAccountStore } from './store';

/** Most bank accounts that a customer may keep. */
const MOST = 5;

const addAccount = (): void => goTo('UserAccountEdit', { add: true, accountId: -1 });

/** In groups as on a bank card, and no more of it than a card has room for. */
const cardNumber = (number: Id = ''): string => String(number).slice(0, 16).replace(/.{4}(?=.)/g, '$& ');

const AccountRow = memo(({ account, onDelete }: { account: CustomerAccountVO; onDelete: UserAccountStore['deleteAccount'] }) => {
  const { customerAccountId: accountId, customerBankName, customerAccountName, customerAccountNo } = account;
  return (
    <Card>
      <SwipeRow actionWidth={108} actions={[{ text: '删除', color: theme.color.main, onPress: () => onDelete(accountId) }]}>
        <View style={styles.row}>
          <View style={styles.mark}>
            <Icon name="card" size={22} color={theme.color.main} />
          </View>
          <View style={styles.body}>
            <Text numberOfLines={1} style={styles.bank}>
              {customerBankName}
            </Text>
            <Text numberOfLines={1} style={styles.name}>
              {customerAccountName}
            </Text>
            <Text style={styles.number}>{cardNumber(customerAccountNo)}</Text>
          </View>
          <Touch aria-label="编辑" onPress={() => goTo('UserAccountEdit', { add: false, accountId })} style={styles.edit}>
            <Icon name="create-outline" color={theme.color.textThird} />
          </Touch>
        </View>
      </SwipeRow>
    </Card>
  );
});
AccountRow.displayName = 'AccountRow';

const list = relaxed<UserAccountStore>()({ accountList: 'accountList', init: noop, deleteAccount: noop });

const UserAccountList = Relax(({ opening, relaxProps }: Relaxed<typeof list> & { opening: Opening }) => {
  const { accountList, init, deleteAccount } = relaxProps;
  const { busy, run } = useAction(init);
  if (opening.phase === 'ready' && !accountList.length) {
    return (
      <Page title="银行卡" renderRight={() => <HeaderAction text="新增" onPress={addAccount} />}>
        <Notice icon="card-outline" title="还没有银行账户，快去新增吧" text={`提示：您最多可以添加${MOST}条银行账户信息`} />
      </Page>
    );
  }
  const hint = `最多可添加${MOST}条银行账户信息`;
  const add = () => (accountList.length < MOST ? addAccount() : tip(hint));
  return (
    <Page title="银行账户" opening={opening} footer={<AddBar hint={hint} text="新增银行账户" onAdd={add} />}>
      <ScrollView refreshControl={<RefreshControl refreshing={busy} onRefresh={() => void run()} tintColor={theme.color.main} />}>
        {accountList.map((account) => (
          <AccountRow key={account.customerAccountId} account={account} onDelete={deleteAccount} />
        ))}
      </ScrollView>
    </Page>
  );
}, list);

/** The bank accounts that the customer pays from. */
export default StoreProvider(UserAccountStore)(({ store }: { store: UserAccountStore }) => {
  const opening = useFreshInit(() => store.init());
  return <UserAccountList opening={opening} />;
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 96,
    paddingLeft: theme.space.lg,
    backgroundColor: theme.color.card,
  },
  mark: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: 20, backgroundColor: theme.color.mainLight },
  body: { flex: 1, gap: theme.space.xs, paddingVertical: theme.space.md, paddingLeft: theme.space.md },
  bank: { fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  name: { fontSize: theme.font.sm, color: theme.color.textThird },
  number: { fontSize: theme.font.lg, letterSpacing: 1, color: theme.color.text },
  edit: { width: 56, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center' },
});
