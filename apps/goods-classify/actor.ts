import type { ShowcaseNode } from '../../api/showcase';
import { Action, Actor, type ActionName } from '../../core/quorra';

export interface Tab {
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
  tree: TreeState;
}

type TreeState = 'loading' | 'loaded' | 'failed';

export const treeStateChanged: ActionName<TreeState> = 'classify-list-form:tree';
export const tabsLoaded: ActionName<readonly Tab[]> = 'classify-list-form:setTabs';
export const tabSelected: ActionName<number> = 'top:active';
export const groupsSelected: ActionName<readonly ShowcaseNode[]> = 'classify-list-form:setClassifys';

export class ClassifyActor extends Actor<ClassifyState> {
  defaultState(): ClassifyState {
    return { tabs: [], key: null, classifys: [], tree: 'loading' };
  }

  @Action(treeStateChanged)
  treeState(state: ClassifyState, tree: TreeState) {
    return { ...state, tree };
  }

  @Action(tabsLoaded)
  tabs(state: ClassifyState, tabs: readonly Tab[]) {
    return { ...state, tabs };
  }

  @Action(tabSelected)
  select(state: ClassifyState, key: number) {
    return { ...state, key };
  }

  @Action(groupsSelected)
  groups(state: ClassifyState, classifys: readonly ShowcaseNode[]) {
    return { ...state, classifys };
  }
}
