import { StatusBar } from 'expo-status-bar';
import { ScrollView, View } from 'react-native';

import { theme } from '../../core/layout';
import { useParams } from '../../core/page';
import { BackControl } from '../../zokit/page/back-control';
import { HtmlView } from '../../zokit/web/html-view';

const escaped = (text: string): string => text.replaceAll('&', '&amp;').replaceAll('"', '&quot;');

/** One picture as wide as the screen, however tall it is. */
export default function ShowImage() {
  const { imgUrl = '' } = useParams<'ShowImage'>();
  return (
    <View style={{ flex: 1, backgroundColor: theme.color.mask }}>
      <StatusBar style="light" />
      <ScrollView>
        <HtmlView html={`<img src="${escaped(String(imgUrl))}" alt="图片加载失败">`} css="img { width: 100%; }" />
      </ScrollView>
      <BackControl />
    </View>
  );
}
