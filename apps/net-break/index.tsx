import { systemController } from '../../api/system/operations';
import { config } from '../../core/config';
import { globals } from '../../core/globals';
import { theme } from '../../core/layout';
import { msg, tip } from '../../core/msg';
import { goBack, ifStillHere } from '../../core/pages';
import { Notice } from '../../zokit/page/notice';
import { Page } from '../../zokit/page/page';

/** Goes back to the page below, and loads it anew, as soon as the shop can be reached. */
async function retry(): Promise<void> {
  const leave = ifStillHere(() => {
    goBack();
    // A refresh of the tab page would begin at its first tab.
    msg.emit(globals.currentRouteName === 'Main' ? 'router: backToTop' : 'router: refresh');
  });
  const { code, message } = await systemController.queryServerTime.ask();
  if (code === config.SUCCESS_CODE) leave();
  else tip(message);
}

export default function NetBreak() {
  return (
    <Page title="网络故障" style={{ backgroundColor: theme.color.card }}>
      <Notice icon="cloud-offline-outline" text="啊哦，网络不给力，请重新再试" actions={[{ label: '刷新重试', onPress: retry }]} />
    </Page>
  );
}
