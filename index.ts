/*
 * Registers the root component and starts it under the same name.
 */
import 'expo';

import { AppRegistry } from 'react-native';

import { runRoot } from './platform/run-root';
import { AppRoot } from './shell/app-root';

AppRegistry.registerComponent('b2bapp', () => AppRoot);
runRoot('b2bapp');
