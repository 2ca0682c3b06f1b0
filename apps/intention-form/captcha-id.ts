import { storage } from '../../core/storage';

const KEY = 'INS_INTENTION_UUID';

const digits = (count: number): string => String(Math.floor(Math.random() * 10 ** count)).padStart(count, '0');

async function find(): Promise<string> {
  const kept = await storage.getItem(KEY).catch(() => null);
  if (kept) return kept;
  const made = `${digits(6)}-${digits(3)}`;
  // One that the phone can't keep serves until the client is closed.
  await storage.setItem(KEY, made).catch(() => undefined);
  return made;
}

let known: Promise<string> | undefined;

/** By which the back-end knows whom it has sent a captcha: one for this installation. */
export const captchaId = (): Promise<string> => (known ??= find());
