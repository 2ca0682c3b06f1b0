import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { readStored } from './stored';

test('who has put off the login is asked for it again at each press', async () => {
  const missed = jest.fn();
  msg.on('login:missed', missed);
  const refused = () => Promise.reject({ code: 'K-000015', message: '请登录' });
  globals.token = 'T';
  // Of an ended login `Fetch` tells.
  expect([await readStored(refused()), missed.mock.calls.length]).toEqual([null, 0]);
  globals.token = '';
  expect([await readStored(refused()), missed.mock.calls.length]).toEqual([null, 1]);
});
