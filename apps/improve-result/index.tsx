import { useState } from 'react';

import { globals } from '../../core/globals';
import { goTo } from '../../core/pages';
import { Notice } from '../../zokit/page/notice';
import { useBackToLogin } from '../../zokit/page/back-to-login';
import { Page } from '../../zokit/page/page';

/** Tells that the account information has gone to the audit. */
export default function ImproveResult() {
  // A link may bring somebody here who is logged in, and wants to stay so.
  const [isVisitor] = useState(() => !globals.token);
  const seconds = useBackToLogin(isVisitor, () => goTo('Login'));
  return (
    <Page title="账户信息提交">
      <Notice
        tone="waiting"
        icon="time-outline"
        title="您的账户信息已经提交审核"
        text={isVisitor ? `请耐心等待。${seconds}s后自动跳转到登录页面……` : null}
      />
    </Page>
  );
}
