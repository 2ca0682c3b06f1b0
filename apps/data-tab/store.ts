import type { PlatformSummary } from '../../api/showcase';
import { config } from '../../core/config';
import type { ResponseEnvelope } from '../../core/fetch';
import { msg } from '../../core/msg';
import { tipped } from '../../core/page';
import { Action, Actor, Store, type ActionName } from '../../core/quorra';
import * as dataTabWebapi from './webapi';

/** What the page shows of an answer: nothing yet, its values, or that it failed. */
type Progress = 'loading' | 'loaded' | 'failed';

interface DataTabState {
  topTen: readonly string[];
  summaryVoSummaryVo: Partial<PlatformSummary>;
  ranking: Progress;
  summary: Progress;
}

const topTenLoaded: ActionName<readonly string[]> = 'data-tab:topTen';
const summaryLoaded: ActionName<PlatformSummary> = 'data-tab:summaryVoSummaryVo';
const progressed: ActionName<Partial<Pick<DataTabState, 'ranking' | 'summary'>>> = 'data-tab:progress';

class DataTabActor extends Actor<DataTabState> {
  defaultState(): DataTabState {
    return { topTen: [], summaryVoSummaryVo: {}, ranking: 'loading', summary: 'loading' };
  }

  @Action(topTenLoaded)
  topTen(state: DataTabState, topTen: readonly string[]): DataTabState {
    return { ...state, topTen, ranking: 'loaded' };
  }

  @Action(summaryLoaded)
  summary(state: DataTabState, summaryVoSummaryVo: PlatformSummary): DataTabState {
    return { ...state, summaryVoSummaryVo, summary: 'loaded' };
  }

  @Action(progressed)
  progress(state: DataTabState, progress: Partial<DataTabState>) {
    return { ...state, ...progress };
  }
}

/** The answer's content; without it the user has been told why. */
async function contentOf<T>(request: Promise<ResponseEnvelope<T>>): Promise<T | undefined> {
  const answer = await request.catch(tipped);
  if (answer?.code === config.SUCCESS_CODE) return answer.context;
  if (answer) msg.emit('app:tip', answer.message);
  return undefined;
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
    this.dispatch(progressed, { ranking: 'loading' });
    const names = await contentOf(dataTabWebapi.fetchSearchTopTen());
    if (names) this.dispatch(topTenLoaded, names);
    else this.dispatch(progressed, { ranking: 'failed' });
  }

  async fetchSearchSummary(): Promise<void> {
    this.dispatch(progressed, { summary: 'loading' });
    const counts = await contentOf(dataTabWebapi.fetchSearchSummary());
    if (counts) this.dispatch(summaryLoaded, counts);
    else this.dispatch(progressed, { summary: 'failed' });
  }
}
