import { View } from 'react-native';

import { theme } from '../../core/layout';
import { goTo } from '../../core/pages';
import { useBackToLogin } from '../../zokit/page/back-to-login';
import { Header } from '../../zokit/page/header';
import { Notice } from '../../zokit/login-modal/parts';

/** Tells that the account information has gone to the audit. */
export default function ImproveResult() {
  const seconds = useBackToLogin(true, () => goTo('Login'));
  return (
    <View style={{ flex: 1, backgroundColor: theme.color.card }}>
      <Header title="账户信息提交" />
      <View style={{ flex: 1, justifyContent: 'center', paddingBottom: 80 }}>
        <Notice
          icon="time-outline"
          lines={['您的账户信息已经提交审核', `请耐心等待。${seconds}s后自动跳转到登录页面……`]}
        />
      </View>
    </View>
  );
}
