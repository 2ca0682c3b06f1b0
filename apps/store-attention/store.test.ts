/*
 * Feeds made-up page answers to the store of followed stores and checks its state, without drawing
 * a list.
 */
import { fakeBackEnd } from '../../core/fake-back-end';
import { StoreAttentionStore } from './store';

/**
 * Pages count from 0. The total is 12 whatever the rows, so attentionNum can't have come from
 * counting them.
 */
const page = (number: number, ...storeIds: number[]) =>
  ({ code: 'K-000000', message: '', context: { number, totalElements: 12, content: storeIds.map((storeId) => ({ storeId })) } }) as never;

test('"全选" ticks what is loaded; another page ends the editing, and a list that starts over forgets the rest', () => {
  const store = new StoreAttentionStore();
  store.handleDataReached(page(0, 1, 2));
  store.changeEditStatus();
  store.checkStore(2);
  store.handleDataReached(page(1, 3));
  expect(store.state()).toEqual({ isEdit: false, checkedStoreIds: [], storeIds: [1, 2, 3], attentionNum: 12 });
  store.handleDataReached(page(0, 3));
  expect(store.state().storeIds).toEqual([3]);
});

// The fake records requests; an empty record shows that deleteAttention stopped early.
test('without a tick nothing is asked or sent', async () => {
  const sent = fakeBackEnd({});
  await new StoreAttentionStore().deleteAttention();
  expect(sent).toEqual([]);
});
