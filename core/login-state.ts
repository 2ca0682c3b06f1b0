import { useEffect, useSyncExternalStore } from 'react';

import { cache, ofCheckout, ofCustomer, ofLastCustomer } from './cache';
import { config } from './config';
import { Fetch, OFFLINE, TIMED_OUT } from './fetch';
import { globals } from './globals';
import { msg, tip } from './msg';
import { goTo, type PageName, type ParamsOf } from './pages';
import { storage } from './storage';

/** What the client itself reads of the stored login answer. */
export interface LoginRecord {
  token: string;
  customerId: string;
  customerDetail?: { customerName?: string; isDistributor?: number };
  checkState?: number;
  enterpriseCheckState?: number;
}

/** Takes the failure of something nobody waits for; `Fetch` has shown its tip. */
const ignore = (): void => {};

/** Whether someone is logged in, if need be by the record of an earlier run. */
export async function isLogin(): Promise<boolean> {
  if (globals.token) return true;
  const record = await storage.getJson<LoginRecord>(cache.LOGIN_DATA);
  // A login made meanwhile is more recent than the record.
  if (!globals.token && record?.token) become(record);
  return globals.token !== '';
}

/** The record tells it from the start; the back-end is asked later. */
const distributorFlag = ({ customerDetail }: LoginRecord): '0' | '1' => (Number(customerDetail?.isDistributor) === 1 ? '1' : '0');

/** Whose checkout may lie in this window, also after the login has ended. */
let lastHere = '';

export const customerHere = (): string => lastHere;

function become(record: LoginRecord): void {
  const { token, customerId } = record;
  lastHere = customerId || lastHere;
  Object.assign(globals, { token, customerId, isDistributor: distributorFlag(record) });
  msg.emit('customer:changed');
}

/** Makes the record's customer the one who is logged in. What another customer has left on the device goes. */
export async function keepLogin(record: LoginRecord): Promise<void> {
  become(record);
  const writes = [storage.setJson(cache.LOGIN_DATA, record), storage.setItem(cache.IS_DISTRIBUTOR, distributorFlag(record))];
  // Some back-ends have numbers for ids.
  const customerId = String(record.customerId);
  const last = await storage.getItem(cache.LAST_CUSTOMER);
  if (last && last !== customerId) writes.push(...ofLastCustomer.map(storage.removeItem));
  await Promise.all([...writes, storage.setItem(cache.LAST_CUSTOMER, customerId)]);
}

/** Takes over the login, or its end, that another window of the browser has stored: there is one for all of them. */
export async function followLogin(): Promise<void> {
  const record = await storage.getJson<LoginRecord>(cache.LOGIN_DATA);
  if ((record?.token ?? '') === globals.token) return;
  const before = lastHere;
  become(record ?? { token: '', customerId: '' });
  msg.emit('purchaseNum:refresh');
  if (lastHere !== before) forget(ofCheckout);
  if (globals.token) return;
  // What the shop ends leaves an empty record behind, and its customer comes back. Who has logged out leaves nothing in sight.
  if ((await storage.getItem(cache.LOGIN_DATA)) !== null) return msg.emit('login:ended');
  forget(ofCheckout);
  msg.emit('router: backToTop');
  if (globals.needLogin) msg.emit('router: reset');
}

/** Whether to work with the back-end's data; otherwise with the visitor's own, or behind the login dialog. */
export const isLoginOrNotOpen = (): boolean => globals.token !== '' || globals.needLogin;

function forget(keys: readonly string[]): void {
  for (const key of keys) storage.removeItem(key).catch(ignore);
}

function clearLogin(): void {
  Object.assign(globals, { token: '', customerId: '', isDistributor: '' });
  forget(ofCustomer);
  msg.emit('customer:changed');
  msg.emit('purchaseNum:refresh');
}

export function logout(): void {
  // Sent first, while the token is still there.
  Fetch('/logout-log/2').catch(ignore);
  clearLogin();
}

/** Deletes the account. Answers whether it is gone; if not, the customer has been told why and stays logged in. */
export async function logoutAccount(): Promise<boolean> {
  try {
    const { code, message } = await Fetch('/customer/deleteCustomer', { method: 'POST' });
    if (code === config.SUCCESS_CODE) {
      clearLogin();
      return true;
    }
    tip(message);
  } catch {
    // `Fetch` has shown the tip.
  }
  return false;
}

/** Asks the back-end whether the customer is a distributor, and keeps the answer for `isDistributor`. */
export async function setIsDistributor(): Promise<void> {
  const { token } = globals;
  const { code, context } = await Fetch<boolean | number>('/distribute/check/loginIsDistributor');
  // An answer about an earlier login says nothing about the present one.
  if (code !== config.SUCCESS_CODE || globals.token !== token) return;
  const flag = Number(context) === 1;
  const known = globals.isDistributor;
  globals.isDistributor = flag ? '1' : '0';
  if (globals.isDistributor !== known) msg.emit('customer:changed');
  await storage.setItem(cache.IS_DISTRIBUTOR, globals.isDistributor);
  const record = await storage.getJson<LoginRecord>(cache.LOGIN_DATA);
  // Nor may the record of a login come back that has ended meanwhile, or another one's change.
  if (record?.token !== token || globals.token !== token) return;
  await storage.setJson(cache.LOGIN_DATA, {
    ...record,
    customerDetail: { ...record.customerDetail, isDistributor: flag ? 1 : 0 },
  });
}

const DISTRIBUTOR_PAUSE = 3000;
let distributorToldAt = -Infinity;
/** Of the login for which the flag is being looked up. */
let askingToken = '';

/** Whether the customer is a distributor as far as known; looks the flag up again in the background. */
export function isDistributor(): boolean {
  if (!globals.token) return false;
  // Not by the clock, which the customer can turn back.
  if (globals.token !== askingToken && performance.now() - distributorToldAt >= DISTRIBUTOR_PAUSE) void lookUpDistributor();
  return globals.isDistributor === '1';
}

export const isDistributorLogin = isDistributor;

async function lookUpDistributor(): Promise<void> {
  const { token } = globals;
  askingToken = token;
  try {
    await setIsDistributor();
    distributorToldAt = performance.now();
  } catch {
    // `Fetch` has shown the tip.
  }
  if (askingToken === token) askingToken = '';
}

/** Follows who is logged in: id of the customer, empty for a visitor. */
export const useCustomerId = (): string => useSyncExternalStore(followCustomer, () => globals.customerId);

/** As `useCustomerId`, and whether that is a distributor. */
export function useCustomer(): { customerId: string; isDistributor: boolean } {
  const customerId = useCustomerId();
  const isDistributing = useSyncExternalStore(followCustomer, () => globals.isDistributor === '1');
  // Looks the flag up again.
  useEffect(() => void isDistributor(), [customerId]);
  return { customerId, isDistributor: isDistributing };
}

function followCustomer(changed: () => void): () => void {
  msg.on('customer:changed', changed);
  return () => msg.off('customer:changed', changed);
}

export const getUserId = async (): Promise<string | undefined> =>
  (await storage.getJson<LoginRecord>(cache.LOGIN_DATA))?.customerId;

/** The customer's own name, as the last login told it. */
export const getUserName = async (): Promise<string | undefined> =>
  (await storage.getJson<LoginRecord>(cache.LOGIN_DATA))?.customerDetail?.customerName;

/** Opens a page that needs a login, for a visitor after the login. */
export function dealNotLogin<N extends PageName>(routeName: N, ...params: ParamsOf<N>): void {
  const open = (): void => goTo(routeName, ...params);
  if (isLoginOrNotOpen()) open();
  else msg.emit('loginModal:toggleVisible', { callBack: open });
}

/** Renews the token; a refusal ends the login, a network that fails does not. */
export async function testToken(): Promise<void> {
  const { token } = globals;
  if (!token) return;
  const { code, message, context } = await Fetch<string>('/login');
  if (globals.token !== token || code === TIMED_OUT || code === OFFLINE) return;
  if (code === config.SUCCESS_CODE) {
    globals.token = context;
    return;
  }
  tip(message);
  logout();
}
