/** How far each of a round's steps turns its word, over and over. */
const turns = [
  [7, 12, 17, 22],
  [5, 9, 14, 20],
  [4, 11, 16, 23],
  [6, 10, 15, 21],
] as const;

/** The text's MD5 digest as 32 hexadecimal digits, for partners who want their requests signed so. It protects nothing else. */
export function md5(text: string): string {
  const bytes = new TextEncoder().encode(text);
  const length = Math.ceil((bytes.length + 9) / 64) * 64;
  const message = new DataView(new ArrayBuffer(length));
  bytes.forEach((byte, place) => message.setUint8(place, byte));
  message.setUint8(bytes.length, 0x80);
  message.setUint32(length - 8, bytes.length * 8, true);

  const digest = new DataView(new ArrayBuffer(16));
  [0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476].forEach((word, place) => digest.setUint32(place * 4, word, true));
  const wordsOf = () => [0, 4, 8, 12].map((place) => digest.getInt32(place, true)) as [number, number, number, number];

  for (let block = 0; block < length; block += 64) {
    const before = wordsOf();
    let [a, b, c, d] = before;
    for (let step = 0; step < 64; step += 1) {
      const [mixed, word] = (
        [
          [(b & c) | (~b & d), step],
          [(d & b) | (~d & c), 5 * step + 1],
          [b ^ c ^ d, 3 * step + 5],
          [c ^ (b | ~d), 7 * step],
        ] as const
      )[step >> 4]!;
      const constant = Math.floor(Math.abs(Math.sin(step + 1)) * 2 ** 32);
      const sum = (a + mixed + constant + message.getUint32(block + (word % 16) * 4, true)) | 0;
      const turn = turns[step >> 4]![step % 4]!;
      [a, b, c, d] = [d, (b + ((sum << turn) | (sum >>> (32 - turn)))) | 0, b, c];
    }
    [a, b, c, d].forEach((word, place) => digest.setInt32(place * 4, word + before[place]!, true));
  }
  return Array.from({ length: 16 }, (_, place) => digest.getUint8(place).toString(16).padStart(2, '0')).join('');
}
