import { Relax, noop, relaxed } from '../../../core/quorra';
import { Tabs } from '../../../zokit/basic/tabs';
import type { GoodsClassifyStore } from '../store';

/** The kinds of goods. */
export const ClassifyTabs = Relax(
  ({ relaxProps: { tabs, key: selected, changeTopActive } }) => (
    <Tabs tabs={tabs} selected={selected} onSelect={(key) => changeTopActive(key!, tabs[key!]!.children)} />
  ),
  relaxed<GoodsClassifyStore>()({ tabs: 'tabs', key: 'key', changeTopActive: noop }),
);
