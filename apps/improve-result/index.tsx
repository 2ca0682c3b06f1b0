import { useState } from 'react';
import { View } from 'react-native';

import { globals } from '../../core/globals';
import { theme } from '../../core/layout';
import { goTo } from '../../core/pages';
import { useBackToLogin } from '../../zokit/page/back-to-login';
import { Header } from '../../zokit/page/header';
import { Notice } from '../../zokit/login-modal/parts';

/** Tells that the account information has gone to the audit. */
export default function ImproveResult() {
  // Whoever waits for the audit has no login. A link may lead a buyer here, who must not lose theirs.
  const [isBuyer] = useState(() => globals.token !== '');
  const seconds = useBackToLogin(!isBuyer, () => goTo('Login'));
  return (
    <View style={{ flex: 1, backgroundColor: theme.color.card }}>
      <Header title="账户信息提交" />
      <View style={{ flex: 1, justifyContent: 'center', paddingBottom: 80 }}>
        <Notice
          icon="time-outline"
          lines={['您的账户信息已经提交审核', ...(isBuyer ? [] : [`请耐心等待。${seconds}s后自动跳转到登录页面……`])]}
        />
      </View>
    </View>
  );
}
