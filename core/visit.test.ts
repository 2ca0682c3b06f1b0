import type { ResponseEnvelope } from './fetch';
import { msg } from './msg';
import { Visit } from './visit';

const tips: string[] = [];
msg.on('app:tip', (text) => tips.push(text));
beforeEach(() => void (tips.length = 0));

const envelope = (code: string, context?: unknown): ResponseEnvelope => ({ code, message: `message of ${code}`, context });
const granted = envelope('K-000000', 'record');
const settled = () => new Promise((resolve) => setTimeout(resolve));

test.each([
  ['granted', Promise.resolve(granted), {}, granted, []],
  ['refused', Promise.resolve(envelope('K-1')), {}, null, ['message of K-1']],
  ['refused, but not needed', Promise.resolve(envelope('K-1')), { isOptional: true }, null, []],
  ['refused for a reason that the page knows', Promise.resolve(envelope('K-1')), { codes: ['K-1'] }, envelope('K-1'), []],
  ['warned of, which has been shown already', Promise.resolve(envelope('K-999996')), {}, null, []],
  ['failed, which has been shown already', Promise.reject(envelope('K-2')), {}, null, []],
  ['refused for whatever reason', Promise.resolve(envelope('K-1')), { codes: 'all' }, envelope('K-1'), []],
  ['out of reach', Promise.resolve(envelope('S-000002')), { codes: 'all' }, null, ['message of S-000002']],
  ['failed for a reason that the page knows', Promise.reject(envelope('K-2')), { codes: ['K-2'] }, envelope('K-2'), []],
] as const)('a request that is %s', async (_, request, options, answer, told) => {
  const visit = new Visit();
  expect([await visit.ask(request, options), await visit.send(request, options)]).toEqual([answer, answer]);
  expect(tips).toEqual([...told, ...told]);
});

test('a record that must be there is missed when the answer is empty', async () => {
  const visit = new Visit();
  expect(await visit.read(Promise.resolve(granted))).toBe('record');
  expect(tips).toEqual([]);
  expect(await visit.read(Promise.resolve(envelope('K-000000')))).toBeNull();
  expect(tips).toHaveLength(1);
});

test('once the page is left only what changes something comes back, and its moves lapse', async () => {
  const visit = new Visit();
  const heard: string[] = [];
  void visit.ask(Promise.resolve(granted)).then(() => heard.push('asked'));
  void visit.ask(Promise.resolve(envelope('K-1'))).then(() => heard.push('refused'));
  void visit.send(Promise.resolve(envelope('K-2'))).then(() => {
    heard.push('sent');
    visit.ifOnTop(() => heard.push('moved'));
    visit.whenOnTop(() => heard.push('closed'));
  });
  visit.end();
  await settled();
  expect(heard).toEqual(['sent']);
  expect(tips).toEqual(['message of K-2']);
});

test('what is answered once the page is covered or left is told to the one on top', async () => {
  const onLate = jest.fn();
  msg.on('page:outdated', onLate);
  const visit = new Visit();
  await visit.send(Promise.resolve(granted));
  expect(onLate).not.toHaveBeenCalled();
  const answers = [visit.send(Promise.resolve(granted)), visit.send(Promise.resolve(envelope('S-000002'))), visit.send(Promise.resolve(granted), { isOptional: true })];
  visit.end();
  await Promise.all(answers);
  expect(onLate).toHaveBeenCalledTimes(2);
});

test('a covered page catches up on what concerns itself, until that leads elsewhere', () => {
  const visit = new Visit();
  const heard: string[] = [];
  visit.cover();
  visit.ifOnTop(() => heard.push('a press from before'));
  visit.whenOnTop(() => {
    heard.push('goods gone');
    visit.cover();
  });
  visit.whenOnTop(() => heard.push('store closed'));
  expect(heard).toEqual([]);
  visit.uncover();
  expect(heard).toEqual(['goods gone']);
  visit.uncover();
  expect(heard).toEqual(['goods gone', 'store closed']);
});

test('a visitor who sends what takes a login hears of that; what a page asks for by itself stays quiet', async () => {
  const missed = jest.fn();
  msg.on('login:missed', missed);
  const visit = new Visit();
  await visit.ask(Promise.reject(envelope('K-000015')));
  expect(missed).not.toHaveBeenCalled();
  await visit.send(Promise.reject(envelope('K-000015')));
  expect(missed).toHaveBeenCalledTimes(1);
  msg.off('login:missed', missed);
});
