import type { PropsWithChildren } from 'react';
import { AppRegistry, View } from 'react-native';

import { takeStrayTouch } from './system-window';

const Window = ({ children }: PropsWithChildren) => (
  <View onStartShouldSetResponderCapture={takeStrayTouch} style={{ flex: 1 }}>
    {children}
  </View>
);

/** A phone's native part starts the registered root component by itself. */
export const runRoot = (_name: string): void => AppRegistry.setWrapperComponentProvider(() => Window);
