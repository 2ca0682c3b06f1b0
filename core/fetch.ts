import { cache } from './cache';
import { config } from './config';
import { globals } from './globals';
import { msg } from './msg';
import { storage } from './storage';

/** The record of every answer, and of every outcome the client makes up itself. */
export interface ResponseEnvelope<T = unknown> {
  code: string;
  /** Meant for the user when the call did not succeed. */
  message: string;
  context: T;
}

export type FetchInit = Omit<RequestInit, 'headers'> & { headers?: Record<string, string> };

export const TIMED_OUT = 'S-000002';
export const OFFLINE = 'K-000001';
const INVALID_TOKEN = 'K-000015';
const WARNING = 'K-999996';

/** Same as `encodeURIComponent`, but a lone "." or ".." stays a segment too. */
export const segment = (value: string | number): string => {
  const text = String(value);
  return text === '.' || text === '..' ? text.replaceAll('.', '%2E') : encodeURIComponent(text);
};

function standardHeaders(path: string, body: unknown): Record<string, string> {
  const isForm = typeof FormData !== 'undefined' && body instanceof FormData;
  return {
    Accept: 'application/json',
    // A form's own label carries its boundary, which only the platform knows.
    ...(isForm ? {} : { 'Content-Type': 'application/json' }),
    Authorization: `Bearer ${globals.token}`,
    'distribute-channel': JSON.stringify({ channelType: 1 }),
  };
}

/** An answer to a request of an earlier login must not end the present one. */
function endLogin(sentToken: string): void {
  if (globals.token !== sentToken) return;
  globals.token = '';
  storage.setItem(cache.LOGIN_DATA, '').catch(() => undefined);
}

/**
 * The one way to the back-end. Resolves with the envelope of every 2xx answer, whatever its `code`, and with a
 * made-up one on a time-out or network failure; rejects with the envelope of any other answer, after its tip.
 */
export function Fetch<T = unknown>(
  path: string,
  init: FetchInit = {},
  host: string = config.BFF_HOST,
): Promise<ResponseEnvelope<T>> {
  const address = host + path;
  const sentToken = globals.token;
  const { headers, ...rest } = init;
  const request: RequestInit = {
    method: 'GET',
    ...rest,
    headers: { ...standardHeaders(path, init.body), ...headers },
  };
  const wait = (address.includes('/common/uploadResource') ? 1500 : 1000) * config.HTTP_TIME_OUT;

  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => resolve({ code: TIMED_OUT, message: '网络超时' } as ResponseEnvelope<T>), wait);

    const run = async (): Promise<void> => {
      let ok: boolean;
      let envelope: ResponseEnvelope<T>;
      try {
        const answer = await fetch(address, request);
        clearTimeout(timer);
        ok = answer.ok;
        envelope = (await answer.json()) as ResponseEnvelope<T>;
      } catch {
        clearTimeout(timer);
        resolve({ code: OFFLINE, message: '网络错误' } as ResponseEnvelope<T>);
        return;
      }
      if (ok) {
        if (envelope.code === WARNING) msg.emit('app:tip', envelope.message);
        resolve(envelope);
        return;
      }
      if (envelope.code === INVALID_TOKEN) endLogin(sentToken);
      else msg.emit('app:tip', envelope.code === OFFLINE ? '您的网络不给力:(' : envelope.message);
      reject(envelope);
    };
    void run();
  });
}
