/** All that the navigation needs of a browser's components at one place: see `metro.config.js`. */
export { InteractionManager } from 'react-native';
