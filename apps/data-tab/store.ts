import type { PlatformSummary } from '../../api/showcase';
import { Actor, Store } from '../../core/quorra';
import * as dataTabWebapi from './webapi';

/** What the page shows of an answer: nothing yet, its values, or that it failed. */
type Progress = 'loading' | 'loaded' | 'failed';

interface DataTabState {
  topTen: readonly string[];
  summaryVoSummaryVo: Partial<PlatformSummary>;
  ranking: Progress;
  summary: Progress;
}

class DataTabActor extends Actor<DataTabState> {
  defaultState(): DataTabState {
    return { topTen: [], summaryVoSummaryVo: {}, ranking: 'loading', summary: 'loading' };
  }
}

export class DataTabStore extends Store<DataTabActor> {
  bindActor() {
    return [new DataTabActor()];
  }

  init(): void {
    void this.fetchSearchTopTen();
    void this.fetchSearchSummary();
  }

  async fetchSearchTopTen(): Promise<void> {
    const isKnown = this.state().ranking === 'loaded';
    if (!isKnown) this.set({ ranking: 'loading' });
    const topTen = await this.read(dataTabWebapi.fetchSearchTopTen(), { isOptional: isKnown });
    if (topTen) this.set({ topTen, ranking: 'loaded' });
    else if (!isKnown) this.set({ ranking: 'failed' });
  }

  async fetchSearchSummary(): Promise<void> {
    const isKnown = this.state().summary === 'loaded';
    if (!isKnown) this.set({ summary: 'loading' });
    const summaryVoSummaryVo = await this.read(dataTabWebapi.fetchSearchSummary(), { isOptional: isKnown });
    if (summaryVoSummaryVo) this.set({ summaryVoSummaryVo, summary: 'loaded' });
    else if (!isKnown) this.set({ summary: 'failed' });
  }
}
