import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { Visit } from '../../core/visit';
import { askForStore, findStore } from './find-store';

const dialog = jest.fn();
msg.on('store-close:visible', dialog);
beforeEach(() => dialog.mockClear());

test.each<[string, object, unknown, boolean]>([
  ['open', { context: { storeId: 7, storeResponseState: 0 } }, { storeId: 7, storeResponseState: 0 }, false],
  ['of an unknown state', { context: { storeId: 7 } }, { storeId: 7 }, false],
  ['closed, as text', { context: { storeId: 7, storeResponseState: '1' } }, { storeId: 7, storeResponseState: '1' }, true],
  ['refused', { code: 'K-030101', message: '店铺不存在' }, null, true],
  ['too slow', { code: 'S-000002', message: '网络超时' }, undefined, false],
  ['out of reach', { code: 'K-000001', message: '网络错误' }, undefined, false],
  ['behind a fault', { status: 500, message: '系统异常' }, undefined, false],
  ['granted without a record', { context: null }, undefined, false],
])('a store that is %s', async (_, answer, record, isClosed) => {
  fakeBackEnd({ 'POST /store/unLogin/storeInfo': answer });
  expect(await askForStore(new Visit(), 7)).toEqual(record);
  expect(dialog).toHaveBeenCalledTimes(isClosed ? 1 : 0);
  expect(await findStore(new Visit(), 7)).toEqual(isClosed ? null : (record ?? null));
});
