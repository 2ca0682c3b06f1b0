/*
 * Lists the people a customer can chat with and opens a QQ chat with the one pressed. The accounts
 * are read for the store in the route, and an empty list shows a notice instead. If the chat does
 * not open, the customer is told to install QQ, on iOS with an offer to go to the app store.
 */
import { ScrollView } from 'react-native';

import { qQServiceController } from '../../api/system/operations';
import type { QQAccount } from '../../api/system/records';
import { config } from '../../core/config';
import { isIOS, isWeb, theme } from '../../core/layout';
import { tip } from '../../core/msg';
import { useParams } from '../../core/page';
import { goBack, goTo } from '../../core/pages';
import { openLink } from '../../platform/open-link';
import { Card } from '../../zokit/basic/card';
import { IconRow } from '../../zokit/list/icon-row';
import { isSure } from '../../zokit/overlay/sure';
import { Notice } from '../../zokit/page/notice';
import { Page } from '../../zokit/page/page';
import { useRecord } from '../../zokit/page/use-record';

const APP = 2;

/** Opens the chat in the QQ app, or tells that there is none on the phone. */
async function openChat({ customerServiceAccount: uin }: QQAccount): Promise<void> {
  // `URLSearchParams` escapes the account, so a character such as "&" in it cannot change the rest
  // of the query.
  const query = new URLSearchParams({ chat_type: 'wpa', uin, version: '1', src_type: 'web' });
  if (await openLink(`${isWeb ? config.QQ_WEB_CHAT : config.QQ_CHAT}?${query}`)) return;
  const text = '暂未安装手机QQ，无法打开，请先安装';
  // iOS gets the text as a question, with a question mark added, and the store opens after a yes.
  // Elsewhere a tip is all.
  if (!isIOS) tip(text);
  else if (await isSure({ title: '在线客服', text: `${text}?` })) await openLink(config.QQ_APP_STORE);
}

/** The people of a store, or of the shop itself, that customers can chat with. */
export default function ChoseService() {
  const { storeId, whereFrom } = useParams<'ChoseService'>();
  const { record: accounts, opening } = useRecord(async ({ ask }) => {
    // A missing or empty store id becomes 0, which asks for the shop's own people.
    const answer = await ask(qQServiceController.qqDetail.ask(storeId || 0, APP));
    // A failed answer is passed on as it is; an answer without a list counts as an empty one,
    // which shows the notice.
    return answer && (answer.context?.qqOnlineServerItemRopList ?? []);
  });
  // Whoever came from the user centre is led there by name; others go one step back.
  return (
    <Page title="选择客服" opening={opening} onLeftMenuPress={() => (whereFrom === 'UserCenter' ? goTo('UserCenter') : goBack())}>
      {accounts?.length ? (
        <ScrollView>
          <Card>
            {accounts.map((account) => (
              <IconRow
                key={account.serviceItemId}
                icon="chatbubbles"
                color={theme.color.info}
                text={account.customerServiceName}
                onPress={() => void openChat(account)}
              />
            ))}
          </Card>
        </ScrollView>
      ) : (
        <Notice icon="chatbubbles-outline" text="暂无在线客服" />
      )}
    </Page>
  );
}
