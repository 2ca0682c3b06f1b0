import { theme } from '../../core/layout';
import { goTo } from '../../core/pages';
import { Notice } from '../../zokit/page/notice';
import { Page } from '../../zokit/page/page';

/** For links to pages that are gone. */
export default function PageMissing() {
  return (
    <Page title="页面不见了" style={{ backgroundColor: theme.color.card }}>
      <Notice icon="help-buoy-outline" text="啊哦，页面不见了" actions={[{ label: '去首页', onPress: () => goTo('Main') }]} />
    </Page>
  );
}
