import { Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { Header } from '../../zokit/page/header';
import { FormScroll } from '../../zokit/page/scroll';
import { Basics } from './sections/basics';
import { Business } from './sections/business';
import { Cards } from './sections/cards';
import { Forms } from './sections/forms';
import { GoodsLists } from './sections/goods-lists';
import { Lists } from './sections/lists';
import { Media } from './sections/media';
import { OrderPages } from './sections/order-pages';
import { Overlays } from './sections/overlays';
import { Pages } from './sections/pages';
import { Paying } from './sections/paying';

/** A file for each; whoever adds a part to the kit shows it in one of its own. */
const sections = [
  ['Pages', Pages],
  ['Cards', Cards],
  ['Whole pages', OrderPages],
  ['Paying', Paying],
  ['Basics', Basics],
  ['Sheets and questions', Overlays],
  ['Forms and pickers', Forms],
  ['Pictures, video and web', Media],
  ['Lists', Lists],
  ['Goods lists', GoodsLists],
  ['Business', Business],
] as const;

/** Every shared component in its states; development builds only. */
export default function Kit() {
  return (
    <View style={{ flex: 1 }}>
      <Header title="Kit" />
      <FormScroll style={{ backgroundColor: theme.color.page }}>
        {sections.map(([title, Section]) => (
          <View key={title} style={{ padding: theme.space.md, gap: theme.space.md }}>
            <Text role="heading" aria-level={1} style={{ fontSize: theme.font.xl, fontWeight: '600', color: theme.color.text }}>
              {title}
            </Text>
            <Section />
          </View>
        ))}
      </FormScroll>
    </View>
  );
}
