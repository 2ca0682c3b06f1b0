import { config } from '../../core/config';
import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { DataTabStore } from './store';

const topTen = `GET ${config.WEB_HOST}/appData/searchTopTen`;
const summary = `GET ${config.WEB_HOST}/appData/searchSummary`;

test('one failing figure leaves the other alone, and can be asked for again', async () => {
  const tips: string[] = [];
  msg.on('app:tip', (text) => tips.push(text));
  const counts = { supplier: 1, project: 2, user: 3 };
  fakeBackEnd({ [topTen]: { context: ['甲', '乙'] }, [summary]: { code: 'K-1', message: '统计中' } });
  const store = new DataTabStore();
  await Promise.all([store.fetchSearchTopTen(), store.fetchSearchSummary()]);
  expect(tips).toEqual(['统计中']);
  expect(store.state()).toEqual({ topTen: ['甲', '乙'], ranking: 'loaded', summaryVoSummaryVo: {}, summary: 'failed' });
  fakeBackEnd({ [summary]: { context: counts } });
  await store.fetchSearchSummary();
  expect(store.state()).toMatchObject({ topTen: ['甲', '乙'], summaryVoSummaryVo: counts, summary: 'loaded' });
});
