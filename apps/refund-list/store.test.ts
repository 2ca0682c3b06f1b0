import { fakeBackEnd } from '../../core/fake-back-end';
import { RefundListStore } from './store';

jest.mock('../../zokit/overlay/dialog', () => ({ Confirm: ({ okFn }: { okFn: () => void }) => okFn() }));

test('a return that is cancelled far down the list leaves the place as it is', async () => {
  fakeBackEnd({ 'POST /return/cancel/R1?reason=%E7%94%A8%E6%88%B7%E5%8F%96%E6%B6%88': {} });
  const store = new RefundListStore();
  const heard: string[] = [];
  store.initToRefresh(() => heard.push('from the top'), () => heard.push('in place'));
  await store.cancel('R1');
  expect(heard).toEqual(['in place']);
});
