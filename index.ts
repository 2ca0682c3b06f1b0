import 'expo';

import { AppRegistry, Platform } from 'react-native';

import { AppRoot } from './shell/app-root';

AppRegistry.registerComponent('b2bapp', () => AppRoot);

// A phone's native part starts the registered root; in a browser nobody else does.
if (Platform.OS === 'web') {
  AppRegistry.runApplication('b2bapp', { rootTag: document.getElementById('root') });
}
