/*
 * Checks what `readStored` does when a read brings no record: whether it signals the missed login,
 * and whether it asks again.
 */
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { readStored } from './stored';

test('who has put off the login is asked for it again at each press', async () => {
  const missed = jest.fn();
  msg.on('login:missed', missed);
  // The refusal is the same both times; the token alone decides whether the signal goes out.
  const refused = () => Promise.reject({ code: 'K-000015', message: '请登录' });
  globals.token = 'T';
  // Of an ended login `Fetch` tells.
  expect([await readStored(refused), missed.mock.calls.length]).toEqual([null, 0]);
  globals.token = '';
  expect([await readStored(refused), missed.mock.calls.length]).toEqual([null, 1]);
});

test('a record whose answer was lost is asked for once more, without a word', async () => {
  const tell = jest.fn();
  msg.on('app:tip', tell);
  // Each request takes the next answer, so the first one fails and the repeat gets the record.
  const answers = [{ code: 'K-000001', message: '网络错误', context: undefined }, { code: 'K-000000', message: '', context: 'record' }];
  expect([await readStored(async () => answers.shift()!), tell.mock.calls]).toEqual(['record', []]);
});
