/*
 * Draws the bar above the goods list, with a search field that carries the current query and a
 * button for changing the layout. It keeps no state: the press calls the store's `changeLayout`,
 * and `listView` comes back from there.
 */
import { theme } from '../../../core/layout';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { Icon } from '../../../zokit/basic/icon';
import { SearchBox } from '../../../zokit/form/search-box';
import { SearchHeader } from '../../../zokit/page/search-header';
import { Touch } from '../../../zokit/basic/touch';
import type { GoodsListStore } from '../store';

const read = relaxed<GoodsListStore>()({ showGoBack: 'showGoBack', queryString: 'queryString', listView: 'listView', changeLayout: noop });

/** Search field, and the switch between small and big pictures. */
export const GoodsListHeader = Relax(({ relaxProps: { showGoBack, queryString, listView, changeLayout } }) => {
  // Label and icon stand for the layout that a press leads to: while `listView` is true they offer
  // the big pictures.
  const layout = (
    <Touch
      aria-label={listView ? '显示大图' : '显示小图'}
      onPress={changeLayout}
      style={{ width: theme.touch, height: theme.touch, alignItems: 'center', justifyContent: 'center' }}
    >
      <Icon name={listView ? 'grid-outline' : 'list-outline'} size={20} />
    </Touch>
  );
  return (
    <SearchHeader canGoBack={showGoBack} right={layout}>
      <SearchBox queryString={queryString} />
    </SearchHeader>
  );
}, read);
