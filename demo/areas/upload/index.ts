import { Hono } from 'hono';
import { randomUUID } from 'node:crypto';
import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import sharp from 'sharp';

import { refusal } from '../../customers';
import { paper } from '../../pictures';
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
const licence = Buffer.from(paper(0));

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
