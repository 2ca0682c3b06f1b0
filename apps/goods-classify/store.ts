import { showcaseController, type ShowcaseNode } from '../../api/showcase';
import type { PageParams } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { type AskOptions, optional } from '../../core/visit';

interface Tab {
  label: string;
  /** Its place among the tabs, from 0. */
  key: number;
  /** Its groups. */
  children: readonly ShowcaseNode[];
}

interface ClassifyState {
  tabs: readonly Tab[];
  /** Key of the selected tab; none before the tree has come. */
  key: number | null;
  /** Groups of the selected tab. */
  classifys: readonly ShowcaseNode[];
}

class ClassifyActor extends Actor<ClassifyState> {
  defaultState(): ClassifyState {
    return { tabs: [], key: null, classifys: [] };
  }
}

export class GoodsClassifyStore extends Store<ClassifyActor> {
  bindActor() {
    return [new ClassifyActor()];
  }

  /** `typeId` is the number of the tab to open with, from 1. The one chosen since stays, whoever has logged in. */
  async init(typeId?: PageParams['GoodsClassify']['typeId'] | null): Promise<boolean> {
    // Links may bring nonsense.
    return this.load(Number((typeof typeId !== 'object' && typeId) || 1) - 1);
  }

  /** Keeps the tab. */
  async renew(): Promise<void> {
    await this.load(undefined, optional);
  }

  private async load(first?: number, options?: AskOptions): Promise<boolean> {
    const tree = await this.read(showcaseController.getShowcaseTree.ask({ pageSize: 20, sortFlag: 0 }), options);
    if (!tree) return false;
    const tabs = (tree[0]?.children ?? []).map(({ bitTitle, children = [] }, key) => ({ label: bitTitle, key, children }));
    const key = this.state().key ?? first ?? 0;
    this.set({ tabs, key, classifys: tabs[key]?.children ?? [] });
    return true;
  }

  changeTopActive(key: number, classifys: readonly ShowcaseNode[]): void {
    this.set({ key, classifys });
  }
}
