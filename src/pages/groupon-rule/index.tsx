import { ScrollView } from 'react-native';

import { grouponSettingController } from '../../../api/groupon/operations';
import { theme } from '../../../core/layout';
import { part, reducerPage } from '../../../core/reducer-page';
import { ZOGrouponFooter } from '../../../zokit/biz/footers';
import { Page } from '../../../zokit/page/page';
import { HtmlView } from '../../../zokit/web/html-view';

const { page, usePage, useOpening } = reducerPage('GrouponRule', { main: part({ context: '' }) }).actions((run) => ({
  async load(): Promise<boolean> {
    const answer = await run.read(grouponSettingController.findOne.ask());
    run.init({ main: { context: answer?.grouponSettingVO?.rule ?? '' } });
    return !!answer;
  },
}));

const css = 'p, li, ul, ol { margin: 0; padding: 0 3px; } ul, ol { padding-left: 24px; } img { padding: 0; margin: 0; border: 0; }';

/** How group buying goes, as the shop's operators tell it. */
export default page(
  () => {
    const html = usePage(({ main }) => main.context);
    return (
      <Page title="玩法介绍" opening={useOpening()} style={{ backgroundColor: theme.color.card }} footer={<ZOGrouponFooter currTab="玩法介绍" />}>
        <ScrollView contentContainerStyle={{ padding: theme.space.md }}>
          <HtmlView html={html} css={css} />
        </ScrollView>
      </Page>
    );
  },
  ({ load }) => load(),
);
