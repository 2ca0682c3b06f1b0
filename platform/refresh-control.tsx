import { RefreshControl as Native, type RefreshControlProps } from 'react-native';

/** Pull to refresh; given to a scroll view or list as its `refreshControl`. Android has a name of its own for the colour. */
export const RefreshControl = (props: RefreshControlProps) => <Native colors={props.tintColor ? [props.tintColor] : undefined} {...props} />;
