import { View } from 'react-native';

import { theme } from '../../../core/layout';
import { SearchBox } from '../../../zokit/form/search-box';

/** Leads to the search. */
export const ClassifyHeader = () => (
  <View style={{ flexDirection: 'row', paddingHorizontal: 18, paddingBottom: theme.space.xs, backgroundColor: theme.color.card }}>
    <SearchBox />
  </View>
);
