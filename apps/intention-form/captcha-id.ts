import { storage } from '../../core/storage';

const KEY = 'INS_INTENTION_UUID';

const digits = (count: number): string => String(Math.floor(Math.random() * 10 ** count)).padStart(count, '0');

async function find(): Promise<string> {
  const kept = await storage.getItem(KEY);
  if (kept) return kept;
  const made = `${digits(6)}-${digits(3)}`;
  await storage.setItem(KEY, made);
  return made;
}

let known: Promise<string> | undefined;

/** By which the back-end knows whom it has sent a captcha: one for this installation. */
export const captchaId = (): Promise<string> => (known ??= find());
