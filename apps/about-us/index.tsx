import { ScrollView } from 'react-native';

import { mobileSettingController } from '../../api/system/operations';
import { theme } from '../../core/layout';
import { useInit } from '../../core/page';
import { Actor, Relax, relaxed, Store, StoreProvider } from '../../core/quorra';
import { Notice } from '../../zokit/page/notice';
import { Page } from '../../zokit/page/page';
import { HtmlView } from '../../zokit/web/html-view';

class AboutUsActor extends Actor<{ context: string }> {
  defaultState() {
    return { context: '' };
  }
}

class AboutUsStore extends Store<AboutUsActor> {
  bindActor() {
    return [new AboutUsActor()];
  }

  async init(): Promise<boolean> {
    const answer = await this.ask(mobileSettingController.getAboutUs.ask());
    this.set({ context: answer?.context ?? '' });
    return !!answer;
  }
}

const Text = Relax(
  ({ relaxProps: { context } }) =>
    context ? (
      <ScrollView style={{ backgroundColor: theme.color.card }}>
        <HtmlView html={context} css="p, ul, ol, h1, h2, h3 { margin-left: 16px; margin-right: 16px; }" />
      </ScrollView>
    ) : (
      <Notice icon="business-outline" text="暂无介绍" />
    ),
  relaxed<AboutUsStore>()({ context: 'context' }),
);

/** What the shop tells about itself. */
export default StoreProvider(AboutUsStore)(({ store }: { store: AboutUsStore }) => {
  const opening = useInit(() => store.init());
  return (
    <Page title="关于我们" opening={opening}>
      <Text />
    </Page>
  );
});
