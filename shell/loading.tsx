import { View } from 'react-native';

import { theme } from '../core/layout';
import { Late } from '../zokit/page/late';
import { Loading as Wheel } from '../zokit/page/loading';

/** An empty page that shows a wheel when it takes long. */
export const Loading = () => (
  <View style={{ flex: 1, backgroundColor: theme.color.page }}>
    <Late>
      <Wheel />
    </Late>
  </View>
);
