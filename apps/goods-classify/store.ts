import type { ShowcaseNode } from '../../api/showcase';
import { config } from '../../core/config';
import { msg } from '../../core/msg';
import { tipped } from '../../core/page';
import { Store } from '../../core/quorra';
import { ClassifyActor, groupsSelected, tabSelected, tabsLoaded, treeStateChanged } from './actor';
import { showcaseTree } from './webapi';

/** Number of the tab to open with, from 1. */
export type TypeId = number | string | null;

export class GoodsClassifyStore extends Store<ClassifyActor> {
  bindActor() {
    return [new ClassifyActor()];
  }

  async init(typeId?: TypeId): Promise<void> {
    this.dispatch(treeStateChanged, 'loading');
    const answer = await showcaseTree().catch(tipped);
    if (answer?.code !== config.SUCCESS_CODE) {
      if (answer) msg.emit('app:tip', answer.message);
      this.dispatch(treeStateChanged, 'failed');
      return;
    }
    const nodes = answer.context?.[0]?.children ?? [];
    const tabs = nodes.map(({ bitTitle, children = [] }, key) => ({ label: bitTitle, key, children }));
    const key = Number(typeId || 1) - 1;
    this.transaction(() => {
      this.dispatch(treeStateChanged, 'loaded');
      this.dispatch(tabsLoaded, tabs);
      this.changeTopActive(key, tabs[key]?.children ?? []);
    });
  }

  changeTopActive(key: number, groups: readonly ShowcaseNode[]): void {
    if (key === this.state().key) return;
    this.transaction(() => {
      this.dispatch(tabSelected, key);
      this.dispatch(groupsSelected, groups);
    });
  }
}
