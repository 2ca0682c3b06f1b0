import { Hono } from 'hono';
import { randomUUID } from 'node:crypto';
import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import sharp from 'sharp';

import { refusal } from '../../customers';
import { anyone, type Area, type Paths } from '../../route';
import type { Shop } from '../../shop';

const MAX_BYTES = 5 * 1024 * 1024;
const MAX_SIDE = 1600;

const types = { jpg: 'image/jpeg', png: 'image/png', heic: 'image/heic' } as const;

interface Picture {
  data: Uint8Array;
  type: keyof typeof types;
}

/**
 * Draws the sent picture anew, which proves that it is one and leaves out what phones write into photos,
 * the place where they were taken for example. Photos as iPhones keep them can only be read here, not drawn.
 */
async function redraw(data: Uint8Array): Promise<Picture> {
  const source = sharp(data, { limitInputPixels: 100_000_000 });
  const { format, compression, hasAlpha } = await source.metadata();
  if (format === 'heif' && compression === 'hevc') return { data, type: 'heic' };
  if (!['jpeg', 'png', 'gif', 'webp', 'heif'].includes(format)) throw new Error(`${format} is no photo`);
  const drawn = source.rotate().resize({ width: MAX_SIDE, height: MAX_SIDE, fit: 'inside', withoutEnlargement: true });
  return hasAlpha ? { data: await drawn.png().toBuffer(), type: 'png' } : { data: await drawn.jpeg({ quality: 85 }).toBuffer(), type: 'jpg' };
}

const paths: Paths = {
  /** Also for visitors: companies attach their licence before they have an account. */
  'POST /common/uploadResource': anyone(async ({ shop, form }): Promise<string[]> => {
    const file = (await form().catch(() => undefined))?.get('uploadFile');
    if (!(file instanceof Blob)) throw refusal('没有收到图片');
    if (file.size > MAX_BYTES) throw refusal('图片大小不能超过5M');
    const picture = await redraw(new Uint8Array(await file.arrayBuffer())).catch(() => undefined);
    if (!picture) throw refusal('无法识别该图片，请换一张jpg或png图片');
    const name = `${randomUUID()}.${picture.type}`;
    await mkdir(shop.uploads, { recursive: true });
    await writeFile(join(shop.uploads, name), picture.data);
    return [`${shop.baseUrl}/upload/${name}`];
  }),
};

/** The licence of the companies that exist from the start. */
const licence = Buffer.from(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 420"><rect width="600" height="420" fill="#fdf8ec"/><rect x="14" y="14" width="572" height="392" fill="none" stroke="#c8a45c" stroke-width="6"/><rect x="26" y="26" width="548" height="368" fill="none" stroke="#c8a45c"/><circle cx="300" cy="72" r="24" fill="#c92a2a"/><path d="M300 54l5 12h13l-10 8 4 13-12-8-12 8 4-13-10-8h13z" fill="#ffd43b"/><text x="300" y="148" font-family="sans-serif" font-size="42" font-weight="700" letter-spacing="12" text-anchor="middle" fill="#2b2f36">营业执照</text><g fill="#b9b2a0">${[190, 222, 254, 286, 318].map((y, i) => `<rect x="70" y="${y}" width="64" height="12"/><rect x="150" y="${y}" width="${[250, 180, 220, 300, 200][i]}" height="12" opacity=".55"/>`).join('')}</g><circle cx="474" cy="318" r="46" fill="none" stroke="#c92a2a" stroke-width="5" opacity=".75"/></svg>`,
);

/** Pictures under names that can't be guessed. */
function site(shop: Shop): Hono {
  const app = new Hono();
  app.get('/upload/licence.png', async (c) => {
    const drawn = await sharp(licence, { density: 144 }).png().toBuffer();
    return c.body(new Uint8Array(drawn), 200, { 'Content-Type': types.png });
  });
  app.get('/upload/:name', async (c) => {
    const [, name, type] = /^([\da-f-]{36}\.(jpg|png|heic))$/.exec(c.req.param('name')) ?? [];
    const data = name && (await readFile(join(shop.uploads, name)).catch(() => undefined));
    if (!data) return c.notFound();
    return c.body(new Uint8Array(data), 200, {
      'Content-Type': types[type as Picture['type']],
      'Cache-Control': 'public, max-age=31536000, immutable',
      'X-Content-Type-Options': 'nosniff',
    });
  });
  return app;
}

export default { paths, site } satisfies Area;
