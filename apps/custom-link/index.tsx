import { StatusBar } from 'expo-status-bar';
import { View } from 'react-native';

import { theme } from '../../core/layout';
import { useParams } from '../../core/page';
import { goBack } from '../../core/pages';
import { PageFoot } from '../../platform/page-foot';
import { BackControl } from '../../zokit/page/back-control';
import { Notice } from '../../zokit/page/notice';
import { useTopSpace } from '../../zokit/page/safe-area';
import { webAddress } from '../../zokit/web/web-address';
import { WebView } from '../../zokit/web/web-view';

/** Any web page over the whole screen. Only links and messages lead here. */
export default function CustomLink() {
  const address = webAddress(useParams<'CustomLink'>().url);
  const top = useTopSpace();
  return (
    <View style={{ flex: 1, paddingTop: top, backgroundColor: theme.color.card }}>
      <StatusBar style="dark" />
      {address ? (
        <PageFoot>
          <WebView source={address} top={top} />
        </PageFoot>
      ) : (
        <Notice icon="link-outline" text="链接无法打开" actions={[{ label: '返回', onPress: goBack }]} />
      )}
      <BackControl />
    </View>
  );
}
