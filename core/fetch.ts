import { cache } from './cache';
import { config } from './config';
import { globals } from './globals';
import { msg, tip } from './msg';
import { storage } from './storage';

/** The record of every answer, and of every outcome the client makes up itself. */
export interface ResponseEnvelope<T = unknown> {
  code: string;
  /** Meant for the user when the call did not succeed. */
  message: string;
  /** Only there when `code` tells of success. */
  context: T;
}

export type FetchInit = Omit<RequestInit, 'headers'> & { headers?: Record<string, string> };

export const TIMED_OUT = 'S-000002';
export const OFFLINE = 'K-000001';
export const INVALID_TOKEN = 'K-000015';
/** Shown by `Fetch` itself. */
export const WARNING = 'K-999996';

/** What the user hears of an answer that doesn't grant what was asked for. The words of a success are no reason. */
export const reasonOf = ({ code, message }: Partial<ResponseEnvelope>): string => (code !== config.SUCCESS_CODE && message) || '操作失败';

let isQuiet = false;

/** Sends a request of whose failure `Fetch` says nothing: its words come as the `message`, for the caller to tell. */
export function quietly<T>(send: () => T): T {
  isQuiet = true;
  try {
    return send();
  } finally {
    isQuiet = false;
  }
}

/** Same as `encodeURIComponent`, but a lone "." or ".." stays a segment too: twice, since browsers read "%2E%2E" as "..". */
export const segment = (value: string | number): string => {
  // Parameters of links can be anything, even a record that has no text.
  const text = typeof value === 'object' ? JSON.stringify(value) : String(value);
  return text === '.' || text === '..' ? text.replaceAll('.', '%252E') : encodeURIComponent(text);
};

function standardHeaders(body: unknown): Record<string, string> {
  const isForm = typeof FormData !== 'undefined' && body instanceof FormData;
  return {
    Accept: 'application/json',
    // A form's own label carries its boundary, which only the platform knows.
    ...(isForm ? {} : { 'Content-Type': 'application/json' }),
    Authorization: `Bearer ${globals.token}`,
    'distribute-channel': JSON.stringify({ channelType: 1 }),
  };
}

/** Only the login that a request was sent with can be ended by its answer: another may have begun meanwhile. */
function endLogin(sentToken: string): void {
  if (!sentToken || globals.token !== sentToken) return;
  Object.assign(globals, { token: '', customerId: '', isDistributor: '' });
  // A record that stays behind is refused, and emptied, at the next start.
  storage.setItem(cache.LOGIN_DATA, '').catch(() => undefined);
  msg.emit('customer:changed');
  msg.emit('login:ended');
}

/** Back-ends send null for what is missing. Left out, it is covered by default values, and lists hold entries only. */
function withoutNulls(value: unknown): unknown {
  if (Array.isArray(value)) return value.filter((entry) => entry !== null).map(withoutNulls);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).flatMap(([key, part]) => (part === null ? [] : [[key, withoutNulls(part)]])));
}

async function ask(address: string, request: RequestInit): Promise<{ ok: boolean; envelope: ResponseEnvelope }> {
  try {
    const answer = await fetch(address, request);
    const envelope = withoutNulls(await answer.json()) as ResponseEnvelope | null;
    // Without a code it is no answer of the shop's own: a gateway doesn't tell whether the shop has done what was asked.
    // A waybill's trace may come as a bare list.
    if (typeof envelope?.code === 'string' || Array.isArray(envelope)) return { ok: answer.ok, envelope };
  } catch {
    // Not sent, or no JSON: told apart by nobody.
  }
  return { ok: true, envelope: { code: OFFLINE, message: '网络错误', context: undefined } };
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
  const say = isQuiet ? () => undefined : (text: string) => tip(text);
  const request: RequestInit = {
    ...init,
    // Platforms raise the common methods themselves, but not "patch".
    method: (init.method ?? 'GET').toUpperCase(),
    headers: { ...standardHeaders(init.body), ...init.headers },
  };
  const wait = (address.includes('/common/uploadResource') ? 1500 : 1000) * config.HTTP_TIME_OUT;

  return new Promise((resolve, reject) => {
    const settle = resolve as (envelope: ResponseEnvelope) => void;
    const timer = setTimeout(() => settle({ code: TIMED_OUT, message: '网络超时', context: undefined }), wait);

    void ask(address, request).then(({ ok, envelope }) => {
      clearTimeout(timer);
      // Callers hear of the outcome after the lines below have run, late answers included.
      if (ok) {
        settle(envelope);
        if (envelope.code === WARNING) say(envelope.message);
        return;
      }
      const message = envelope.code === OFFLINE ? '您的网络不给力:(' : envelope.message || '网络错误';
      reject({ ...envelope, message });
      // A request in the name of somebody else says nothing about this login.
      if (envelope.code === INVALID_TOKEN && !init.headers?.Authorization) endLogin(sentToken);
      else say(message);
    });
  });
}
