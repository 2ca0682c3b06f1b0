const DIGITS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';

const codes = (text: string): number[] => Array.from(text, (character) => character.charCodeAt(0));

/** One character per byte. Each 16-bit unit is encoded by itself, which differs from UTF-8 for emoji. */
const toBytes = (text: string): string =>
  text.replaceAll('\r\n', '\n').replace(/[^\0-\x7f]/g, (unit) => {
    const code = unit.charCodeAt(0);
    const last = 0x80 | (code & 0x3f);
    return code < 0x800
      ? String.fromCharCode(0xc0 | (code >> 6), last)
      : String.fromCharCode(0xe0 | (code >> 12), 0x80 | ((code >> 6) & 0x3f), last);
  });

const fromBytes = (bytes: string): string =>
  bytes.replace(/[\xc0-\xdf][\x80-\xbf]|[\xe0-\xef][\x80-\xbf]{2}/g, (run) => {
    const [first = 0, second = 0, third = 0] = codes(run);
    return String.fromCharCode(
      run.length === 2
        ? ((first & 0x1f) << 6) | (second & 0x3f)
        : ((first & 0x0f) << 12) | ((second & 0x3f) << 6) | (third & 0x3f),
    );
  });

const encode = (text: string): string =>
  toBytes(text).replace(/[^]{1,3}/g, (group) => {
    const [first = 0, second = 0, third = 0] = codes(group);
    const bits = (first << 16) | (second << 8) | third;
    const digits = [18, 12, 6, 0].map((shift) => DIGITS[(bits >> shift) & 0x3f]).join('');
    return digits.slice(0, group.length + 1).padEnd(4, '=');
  });

const decode = (text: string): string =>
  fromBytes(
    text.replace(/[^A-Za-z0-9+/]/g, '').replace(/.{1,4}/g, (group) => {
      const [first = 0, second = 0, third = 0, fourth = 0] = Array.from(group, (digit) => DIGITS.indexOf(digit));
      const bits = (first << 18) | (second << 12) | (third << 6) | fourth;
      return String.fromCharCode(bits >> 16, (bits >> 8) & 0xff, bits & 0xff).slice(0, group.length - 1);
    }),
  );

/** Base64 of texts in the byte form that the back-end expects; the `url` pair uses "-" and "_" and keeps the padding. */
export const Base64 = {
  encode,
  decode,
  urlEncode: (text: string): string => encode(text).replaceAll('+', '-').replaceAll('/', '_'),
  urlDecode: (text: string): string =>
    decode(text.replace(/[+/]/g, '').replaceAll('-', '+').replaceAll('_', '/')),
};
