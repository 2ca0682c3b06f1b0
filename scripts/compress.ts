/** Puts a Brotli form beside each script of the built client: a fifth smaller than what servers compress on the way. */
import { existsSync, readFileSync, readdirSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants } from 'node:zlib';

const scripts = resolve(__dirname, '../dist/_expo/static/js/web');

async function compress(name: string): Promise<void> {
  const file = join(scripts, name);
  // The best quality takes three times as long for another hundredth.
  const params = { [constants.BROTLI_PARAM_QUALITY]: 10 };
  if (!existsSync(`${file}.br`)) writeFileSync(`${file}.br`, await promisify(brotliCompress)(readFileSync(file), { params }));
}

void Promise.all(
  readdirSync(scripts)
    .filter((name) => name.endsWith('.js'))
    .map(compress),
);
