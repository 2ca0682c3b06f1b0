import { useEffect } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { tipped } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { Header } from '../../zokit/page/header';
import { Icon } from '../../zokit/basic/icon';
import { Touch } from '../../zokit/basic/touch';
import { LinkedAccountStore } from './store';

const item = relaxed<LinkedAccountStore>()({ wxFlag: 'wxFlag', wxBind: noop, wxUnBind: noop });

const LinkedAccountItem = Relax(({ relaxProps: { wxFlag, wxBind, wxUnBind } }: Relaxed<typeof item>) => {
  const state = wxFlag === null ? '' : wxFlag ? '已绑定' : '未绑定';
  return (
    <>
      <Touch onPress={() => (wxFlag ? wxUnBind() : void wxBind().catch(tipped))} style={styles.row}>
        <Icon name="logo-wechat" size={26} color="#07c160" />
        <Text style={styles.name}>微信</Text>
        <Text style={[styles.state, wxFlag && { color: theme.color.text }]}>{state}</Text>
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
  useEffect(() => {
    store.init().catch(tipped);
  }, [store]);
  return (
    <View style={styles.page}>
      <Header title="关联账号" />
      <ScrollView>
        <LinkedAccountItem />
      </ScrollView>
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: theme.color.page },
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
