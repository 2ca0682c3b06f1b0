import { enterpriseCheckState, type LoginResponse } from '../../api/login/records';
import { umengConfigController } from '../../api/messages/operations';
import { cache } from '../../core/cache';
import { isIOS } from '../../core/layout';
import { keepLogin, logout, setIsDistributor } from '../../core/login-state';
import { tip } from '../../core/msg';
import { goTo, ifStillHere } from '../../core/pages';
import { storage } from '../../core/storage';
import { showRegisterModel } from '../../core/util';
import { mergePurchase } from '../biz/merge-purchase';
import { keepAuditToken } from './audit-token';

/** Takes the failure of something nobody waits for; `Fetch` has shown its tip. */
const ignore = (): void => {};

/** Lets the back-end send notifications for the customer to this phone, if the push service knows it. */
async function registerPhone(): Promise<void> {
  const devlceToken = await storage.getItem('tvr@deviceToken');
  if (devlceToken) await umengConfigController.add.ask({ devlceToken, platform: isIOS ? 0 : 1 });
}

function enter(record: LoginResponse): void {
  keepLogin(record).catch(ignore);
  registerPhone().catch(ignore);
  tip('登录成功');
}

/** What follows a login without leaving the page. `callBack` runs once the visitor's purchase list is merged. */
export function logIn(record: LoginResponse, callBack?: () => void): void {
  enter(record);
  setIsDistributor().catch(ignore);
  void mergePurchase(callBack && ifStillHere(callBack));
}

/**
 * What follows a registration or a completed form that lets its customer in at once. The push service and the
 * distributor flag wait for the next login.
 */
export function logInAtOnce(record: LoginResponse, text: string, callBack?: () => void): void {
  keepLogin(record).catch(ignore);
  void mergePurchase(callBack && ifStillHere(callBack));
  tip(text);
}

/** Takes a customer who may not log in yet to the own account information. */
export async function openInformation(record: LoginResponse): Promise<void> {
  logout();
  keepAuditToken(record);
  // With the name on it, so that it goes when somebody else logs in.
  await Promise.all([
    storage.setJson(cache.PENDING_AND_REFUSED, record),
    storage.setItem(cache.LAST_CUSTOMER, String(record.customerId)),
  ]).catch(ignore);
  goTo('ImproveInformation', { customerId: record.customerId });
}

/** A login's answer with the codes that decide where its customer goes: some back-ends send them as texts. */
export const withStates = (record: LoginResponse): LoginResponse => {
  const { checkState, enterpriseCheckState: company } = record;
  return {
    ...record,
    ...(checkState != null && { checkState: Number(checkState) as typeof checkState }),
    ...(company != null && { enterpriseCheckState: Number(company) as typeof company }),
  };
};

/** What follows a login made on a page of its own: the home page, or the page that the customer's audit asks for. */
export async function loginCallBack(answer: LoginResponse): Promise<void> {
  const record = withStates(answer);
  const { customerId, checkState, couponResponse, enterpriseCheckState: company } = record;
  if (company && company !== enterpriseCheckState.approved) {
    keepAuditToken(record);
    goTo('ImproveIepInfo', { customerId });
    return;
  }
  if (checkState === 1) {
    enter(record);
    void mergePurchase();
    goTo('Main');
    showRegisterModel(couponResponse, true);
    return;
  }
  await openInformation(record);
  if (checkState === 0) showRegisterModel(couponResponse, false);
}
