import { StatusBar } from 'expo-status-bar';
import { ScrollView, View } from 'react-native';

import { theme } from '../../core/layout';
import { useParams } from '../../core/page';
import { goBack } from '../../core/pages';
import { PageFoot } from '../../platform/page-foot';
import { BackControl } from '../../zokit/page/back-control';
import { Notice } from '../../zokit/page/notice';
import { HtmlView } from '../../zokit/web/html-view';
import { webAddress } from '../../zokit/web/web-address';

const escaped = (text: string): string => text.replaceAll('&', '&amp;').replaceAll('"', '&quot;');

/** The height is that of the text in place of a picture that does not come, clear of the back arrow. */
const RULES = 'img { width: 100%; line-height: 200px; }';

/** One picture as wide as the screen, however tall it is. */
export default function ShowImage() {
  const address = webAddress(useParams<'ShowImage'>().imgUrl);
  return (
    <View style={{ flex: 1, backgroundColor: theme.color.mask }}>
      <StatusBar style="light" />
      {address ? (
        <PageFoot>
          <ScrollView>
            <HtmlView html={`<img src="${escaped(address)}" alt="图片加载失败">`} css={RULES} />
          </ScrollView>
        </PageFoot>
      ) : (
        <View style={{ flex: 1, backgroundColor: theme.color.page }}>
          <Notice icon="image-outline" text="图片无法打开" actions={[{ label: '返回', onPress: goBack }]} />
        </View>
      )}
      <BackControl />
    </View>
  );
}
