import { AppRegistry } from 'react-native';

/** Nobody else starts the root component in a browser. */
export const runRoot = (name: string): void => AppRegistry.runApplication(name, { rootTag: document.getElementById('root') });
