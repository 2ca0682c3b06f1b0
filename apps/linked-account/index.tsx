import { ScrollView, StyleSheet, Text } from 'react-native';

import { theme } from '../../core/layout';
import { useInit } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { useAction } from '../../zokit/basic/action';
import { Card } from '../../zokit/basic/card';
import { Page } from '../../zokit/page/page';
import { IconRow } from '../../zokit/list/icon-row';
import { LinkedAccountStore } from './store';

const item = relaxed<LinkedAccountStore>()({ wxFlag: 'wxFlag', wxBind: noop, wxUnBind: noop });

const LinkedAccountItem = Relax(({ relaxProps: { wxFlag, wxBind, wxUnBind } }: Relaxed<typeof item>) => {
  const { run } = useAction(wxFlag ? wxUnBind : wxBind);
  return (
    <>
      <Card>
        <IconRow icon="logo-wechat" color="#07c160" text="微信" onPress={() => void run()}>
          <Text style={[styles.state, wxFlag && { color: theme.color.text }]}>{wxFlag ? '已绑定' : '未绑定'}</Text>
        </IconRow>
      </Card>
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
  state: { fontSize: theme.font.md, color: theme.color.textThird },
  note: { margin: theme.space.lg, fontSize: theme.font.sm, lineHeight: 20, color: theme.color.textThird },
});
