/*
 * Shows the web page that the route's aliChatUrl leads to. Where webAddress gives nothing for it,
 * a notice with a button back takes the place of the web view.
 */
import { useParams } from '../../core/page';
import { goBack } from '../../core/pages';
import { Notice } from '../../zokit/page/notice';
import { Page } from '../../zokit/page/page';
import { webAddress } from '../../zokit/web/web-address';
import { WebView } from '../../zokit/web/web-view';

/** A chat with the shop's people, on a page of theirs. */
export default function OnlineService() {
  // Whatever is falsy here ends in the notice, so WebView gets no empty source.
  const address = webAddress(useParams<'OnlineService'>().aliChatUrl);
  return (
    <Page title="在线客服">
      {address ? (
        <WebView source={address} title="在线客服" />
      ) : (
        <Notice icon="chatbubbles-outline" text="在线客服暂时无法打开" actions={[{ label: '返回', onPress: goBack }]} />
      )}
    </Page>
  );
}
