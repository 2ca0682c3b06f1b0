/** Pull to refresh; given to a scroll view or list as its `refreshControl`. */
export { RefreshControl } from 'react-native';
