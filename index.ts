import 'expo';

import { AppRegistry } from 'react-native';

import { Root } from './shell/root';

AppRegistry.registerComponent('b2bapp', () => Root);
