/*
 * Feeds broken, empty and wrongly shaped JSON texts to the readers, which answer with an empty
 * list or record instead of throwing.
 */
import { jsonRecord, pictureUrls } from './json-text';

test.each([
  ['[{"uid":0,"url":"a.png"},{"url":"b.png"}]', ['a.png', 'b.png']],
  ['[null,{"uid":1}]', []],
  ['{"url":"a.png"}', []],
  ['a.png', []],
  ['', []],
  [null, []],
])('the pictures in %s are %j', (text, urls) => {
  expect(pictureUrls(text)).toEqual(urls);
});

test('a text without a record reads as an empty one', () => {
  expect(jsonRecord('{"orderNo":"O1"}')).toEqual({ orderNo: 'O1' });
  // 'null' and '[1]' parse well and `typeof` gives 'object' for both, so each needs a check of its
  // own to count as no record.
  expect([undefined, '', 'null', '[1]', '7', '{broken'].map((text) => jsonRecord(text))).toEqual([{}, {}, {}, {}, {}, {}]);
});
