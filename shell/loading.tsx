import { useEffect, useState } from 'react';
import { ActivityIndicator, View } from 'react-native';

import { theme } from '../core/layout';

/** Most pages are there before anyone would have seen the wheel. */
const PATIENCE = 300;

/** An empty page that shows a wheel when it takes long. */
export const Loading = () => {
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsLate(true), PATIENCE);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View style={{ flex: 1, justifyContent: 'center', backgroundColor: theme.color.page }}>
      {isLate ? <ActivityIndicator color={theme.color.textThird} aria-label="加载中" /> : null}
    </View>
  );
};
