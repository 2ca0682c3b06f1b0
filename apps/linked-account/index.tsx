import { ScrollView, StyleSheet, Text } from 'react-native';

import { theme } from '../../core/layout';
import { useInit } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { Page } from '../../zokit/page/page';
import { Icon } from '../../zokit/basic/icon';
import { Touch } from '../../zokit/basic/touch';
import { LinkedAccountStore } from './store';

const item = relaxed<LinkedAccountStore>()({ wxFlag: 'wxFlag', wxBind: noop, wxUnBind: noop });

const LinkedAccountItem = Relax(({ relaxProps: { wxFlag, wxBind, wxUnBind } }: Relaxed<typeof item>) => {
  // Can be pressed again at any time: who comes back from WeChat without an answer leaves a binding without an end.
  return (
    <>
      <Touch onPress={() => void (wxFlag ? wxUnBind() : wxBind())} style={styles.row}>
        <Icon name="logo-wechat" size={26} color="#07c160" />
        <Text style={styles.name}>微信</Text>
        <Text style={[styles.state, wxFlag && { color: theme.color.text }]}>{wxFlag ? '已绑定' : '未绑定'}</Text>
        <Icon name="chevron-forward" size={16} color={theme.color.textThird} />
      </Touch>
      <Text style={styles.note}>
        提示：账号关联之后，用户可使用快捷登录进入商城。为了您的账号安全，30天内不可解除绑定账号
      </Text>
    </>
  );
}, item);

/** Other accounts that a customer can log in with. */
export default StoreProvider(LinkedAccountStore)(({ store }: { store: LinkedAccountStore }) => {
  const opening = useInit(() => store.init());
  return (
    <Page title="关联账号" opening={opening}>
      <ScrollView>
        <LinkedAccountItem />
      </ScrollView>
    </Page>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.md,
    minHeight: 56,
    marginTop: theme.space.md,
    paddingHorizontal: theme.space.lg,
    backgroundColor: theme.color.card,
  },
  name: { flex: 1, fontSize: theme.font.lg, color: theme.color.text },
  state: { fontSize: theme.font.md, color: theme.color.textThird },
  note: { margin: theme.space.lg, fontSize: theme.font.sm, lineHeight: 20, color: theme.color.textThird },
});
