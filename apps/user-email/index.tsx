import { memo } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';

import type { CustomerEmailVO } from '../../api/customers/records';
import { theme } from '../../core/layout';
import { useFreshInit } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { RefreshControl } from '../../platform/refresh-control';
import { useAction } from '../../zokit/basic/action';
import { Card } from '../../zokit/basic/card';
import { Icon } from '../../zokit/basic/icon';
import { Touch } from '../../zokit/basic/touch';
import { cleanCode } from '../../zokit/form/clean';
import { FormInput } from '../../zokit/form/form';
import { IconRow } from '../../zokit/list/icon-row';
import { SwipeRow } from '../../zokit/list/swipe-row';
import { ZoModal } from '../../zokit/overlay/modal';
import { AddBar } from '../../zokit/page/add-bar';
import { Notice } from '../../zokit/page/notice';
import { Page } from '../../zokit/page/page';
import { UserEmailStore } from './store';

/** Most addresses that a customer may keep. */
const MOST = 5;

interface RowProps {
  email: CustomerEmailVO;
  onEdit: UserEmailStore['onShowModal'];
  onDelete: UserEmailStore['deleteCustomerEmailById'];
}

const EmailRow = memo(({ email, onEdit, onDelete }: RowProps) => (
  <SwipeRow actionWidth={68} actions={[{ text: '删除', color: theme.color.main, onPress: () => onDelete(email.customerEmailId) }]}>
    <IconRow icon="mail-outline" text={email.emailAddress}>
      <Touch aria-label="编辑" reach={theme.space.lg} onPress={() => onEdit(email)}>
        <Icon name="create-outline" color={theme.color.textThird} />
      </Touch>
    </IconRow>
  </SwipeRow>
));
EmailRow.displayName = 'EmailRow';

const UserEmailList = Relax(
  ({ relaxProps: { emailList, init, onShowModal, deleteCustomerEmailById } }) => {
    const { busy, run } = useAction(init);
    if (!emailList.length) return <Notice icon="mail-outline" text="还没有财务邮箱，快去新增吧" />;
    return (
      <ScrollView
        refreshControl={<RefreshControl refreshing={busy} onRefresh={() => void run()} tintColor={theme.color.main} />}
      >
        <Card>
          {emailList.map((email) => (
            <EmailRow key={email.customerEmailId} email={email} onEdit={onShowModal} onDelete={deleteCustomerEmailById} />
          ))}
        </Card>
      </ScrollView>
    );
  },
  relaxed<UserEmailStore>()({ emailList: 'emailList', init: noop, onShowModal: noop, deleteCustomerEmailById: noop }),
);

const EmailDialog = Relax(
  ({ relaxProps: { emailInfo, errorInfo, setAddress, onCancelModal, doSaveCustomerEmail } }) => (
    <ZoModal
      visible={!!emailInfo}
      onClose={onCancelModal}
      footer={[
        { text: '取消', onPress: onCancelModal },
        { text: '确定', onPress: () => void doSaveCustomerEmail() },
      ]}
    >
      <FormInput
        placeholder="输入邮箱账号"
        keyboardType="email-address"
        autoCapitalize="none"
        clean={cleanCode}
        autoComplete="email"
        textContentType="emailAddress"
        returnKeyType="done"
        onSubmitEditing={() => void doSaveCustomerEmail()}
        itemStyle={styles.field}
        defaultValue={emailInfo?.emailAddress}
        onChange={setAddress}
      />
      <Text role="alert" style={styles.error}>
        {errorInfo}
      </Text>
    </ZoModal>
  ),
  relaxed<UserEmailStore>()({ emailInfo: 'emailInfo', errorInfo: 'errorInfo', setAddress: noop, onCancelModal: noop, doSaveCustomerEmail: noop }),
);

const AddButton = Relax(
  ({ relaxProps: { emailList, onShowModal } }) => (
    <AddBar hint={`最多可添加${MOST}条财务邮箱`} text="新增财务邮箱" onAdd={emailList.length < MOST ? () => onShowModal() : undefined} />
  ),
  relaxed<UserEmailStore>()({ emailList: 'emailList', onShowModal: noop }),
);

/** Where the bank writes to when the customer's company pays by online banking. */
export default StoreProvider(UserEmailStore)(({ store }: { store: UserEmailStore }) => {
  const opening = useFreshInit(() => store.init());
  return (
    <Page title="财务邮箱" opening={opening} footer={<AddButton />}>
      <UserEmailList />
      <EmailDialog />
    </Page>
  );
});

const styles = StyleSheet.create({
  field: { paddingHorizontal: theme.space.sm, borderBottomWidth: 0, borderRadius: theme.radius.md, backgroundColor: theme.color.fill },
  // Keeps its line, so that the dialog doesn't jump while an address is typed.
  error: { minHeight: 20, fontSize: theme.font.sm, lineHeight: 20, textAlign: 'center', color: theme.color.danger },
});
