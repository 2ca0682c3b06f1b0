import { noop, Relax, relaxed, type Relaxed } from '../../core/quorra';
import { Tabs, type Tab } from '../basic/tabs';
import { SearchRow } from '../page/search-field';
import type { FilteredListStore } from './filtered-list';

const query = relaxed<FilteredListStore>()({ key: 'key', form: 'form', changeTopActive: noop, handleQueryString: noop });

interface Props extends Relaxed<typeof query> {
  /** The first one is marked while none is chosen. */
  tabs: readonly Tab<string>[];
  /** Of the search field; without it there is none. */
  placeholder?: string;
}

/** What a list of orders is narrowed down by. Stands above the list, so that the field keeps its focus while rows come. */
export const ListFilters = Relax(({ relaxProps, tabs, placeholder }: Props) => {
  const { key, form, changeTopActive, handleQueryString } = relaxProps;
  const isTab = tabs.some((tab) => tab.key === key);
  return (
    <>
      {placeholder ? <SearchRow value={form.keywords ?? ''} onChange={handleQueryString} placeholder={placeholder} /> : null}
      <Tabs tabs={tabs} selected={isTab ? key : tabs[0]!.key} onSelect={changeTopActive} />
    </>
  );
}, query);
