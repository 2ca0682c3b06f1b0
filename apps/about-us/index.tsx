import { ScrollView } from 'react-native';

import { mobileSettingController } from '../../api/system/operations';
import { theme } from '../../core/layout';
import { Notice } from '../../zokit/page/notice';
import { Page } from '../../zokit/page/page';
import { useRecord } from '../../zokit/page/use-record';
import { HtmlView } from '../../zokit/web/html-view';

const RULES = 'p, ul, ol, h1, h2, h3 { margin-left: 16px; margin-right: 16px; }';

/** What the shop tells about itself. */
export default function AboutUs() {
  const { record: text, opening } = useRecord(async ({ ask }) => {
    const answer = await ask(mobileSettingController.getAboutUs.ask());
    return answer && (answer.context ?? '');
  });
  return (
    <Page title="关于我们" opening={opening}>
      {text ? (
        <ScrollView style={{ backgroundColor: theme.color.card }}>
          <HtmlView html={text} css={RULES} />
        </ScrollView>
      ) : (
        <Notice icon="business-outline" text="暂无介绍" />
      )}
    </Page>
  );
}
