import { pictureUrls } from './json-text';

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
