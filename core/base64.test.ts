import { Base64 } from './base64';

test.each([
  ['13800138000', 'MTM4MDAxMzgwMDA='],
  ['密码é', '5a+G56CBw6k='],
  // Each half of a character outside the basic plane by itself, unlike UTF-8.
  ['😀', '7aC97biA'],
  ['??>~', 'Pz8+fg=='],
])('%s', (text, base64) => {
  const address = base64.replaceAll('+', '-').replaceAll('/', '_');
  expect([Base64.encode(text), Base64.urlEncode(text)]).toEqual([base64, address]);
  expect([Base64.decode(base64), Base64.urlDecode(address)]).toEqual([text, text]);
});

test('line ends become line feeds, foreign characters are skipped', () => {
  expect(Base64.encode('a\r\nb')).toBe(Base64.encode('a\nb'));
  expect([Base64.decode('Y W\nJj*Z'), Base64.urlDecode('YW+Jj')]).toEqual(['abc', 'abc']);
});
