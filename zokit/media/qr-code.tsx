import { useMemo } from 'react';
import { View } from 'react-native';
import { toQR } from 'toqr';

import { Picture } from '../../platform/picture';

interface Props {
  /** What it leads to. */
  text: string;
  size: number;
  /** For screen readers. */
  label: string;
}

/** Pixels of one module: enough for the sharpest screen. */
const UNIT = 8;
const HEAD = 62;

/** A QR picture as a data address. A bitmap is the one format that needs neither packing nor sums. */
export function qrPicture(text: string): string {
  const modules = toQR(text);
  const count = Math.sqrt(modules.length);
  const size = count * UNIT;
  const rowBytes = Math.ceil(size / 32) * 4;
  const bytes = new Uint8Array(HEAD + rowBytes * size);
  const head = new DataView(bytes.buffer);
  const write = (at: number, ...values: number[]) => values.forEach((value, place) => head.setUint32(at + 4 * place, value, true));
  bytes.set([0x42, 0x4d]); // "BM"
  write(2, bytes.length, 0, HEAD, 40, size, size);
  head.setUint16(26, 1, true); // planes
  head.setUint16(28, 1, true); // bits for a pixel
  write(46, 2, 2, 0xffffff, 0); // two colours: light and dark

  // Rows go from the bottom up, eight pixels to a byte: with this unit that is one module.
  modules.forEach((isDark, place) => {
    const y = count - 1 - Math.floor(place / count);
    if (isDark) for (let row = 0; row < UNIT; row++) bytes[HEAD + (y * UNIT + row) * rowBytes + (place % count)] = 0xff;
  });
  return `data:image/bmp;base64,${btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''))}`;
}

/** A QR code, drawn here. Readers need a light frame around it. */
export const QrCode = ({ text, size, label }: Props) => {
  const uri = useMemo(() => qrPicture(text), [text]);
  return (
    <View style={{ width: size, height: size }}>
      <Picture uri={uri} fit="contain" alt={label} />
    </View>
  );
};
