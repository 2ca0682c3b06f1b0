import { ActivityIndicator, View } from 'react-native';

import { theme } from '../core/layout';
import { Late } from '../zokit/late';

/** An empty page that shows a wheel when it takes long. */
export const Loading = () => (
  <View style={{ flex: 1, justifyContent: 'center', backgroundColor: theme.color.page }}>
    <Late>
      <ActivityIndicator color={theme.color.textThird} aria-label="加载中" />
    </Late>
  </View>
);
