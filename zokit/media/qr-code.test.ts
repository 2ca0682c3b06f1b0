import { toQR } from 'toqr';

import { qrPicture } from './qr-code';

test('the picture shows every module in its place', () => {
  const text = 'https://m.shop/goods-detail/sku1001-1';
  const bytes = Buffer.from(qrPicture(text).split(',')[1]!, 'base64');
  const [start, size] = [bytes.readUInt32LE(10), bytes.readUInt32LE(18)];
  expect([bytes.toString('latin1', 0, 2), bytes.readUInt32LE(2)]).toEqual(['BM', bytes.length]);

  const rowBytes = (bytes.length - start) / size;
  const modules = toQR(text);
  const count = Math.sqrt(modules.length);
  const unit = size / count;
  const isDark = (x: number, y: number) => (bytes[start + (size - 1 - y) * rowBytes + (x >> 3)]! >> (7 - (x % 8))) & 1;
  const shown = Array.from(modules, (_, place) => isDark((place % count) * unit + 3, Math.floor(place / count) * unit + 3));
  expect(shown).toEqual(Array.from(modules, Number));
});
