/*
 * Runs the company rules against a table of small changes, then tests the decision to let a
 * freshly registered company in and the two kinds of request that sending one produces. A fake
 * back-end answers the calls and returns the list of what was sent, so that bodies and headers can
 * be compared. The form cases start from one valid company and change just the fields they name.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import type { LoginResponse } from '../../api/login/records';
import { fakeBackEnd } from '../../core/fake-back-end';
import { keepAuditToken } from './audit-token';
import { companyProblem, isLetIn, sendCompany, type CompanyInfo } from './company';

/**
 * Passes with the limits below: the name mixes Chinese, letters, digits, `_`, `-` and both kinds
 * of brackets, and the credit code has 10 characters where 8 to 30 are allowed.
 */
const company: CompanyInfo = {
  enterpriseName: '恒信Hx-1_（苏州）(A)',
  socialCreditCode: '91320500MA',
  businessNatureType: 3,
  businessLicenseUrl: 'picture',
  inviteCode: '',
};
/**
 * An invite code may be left out here, but its length still counts because `openFlag` is on: nine
 * letters fail. With `openFlag` 0 the same nine pass, even where `registerLimitType` is 1.
 */
const open = { openFlag: 1, registerLimitType: 0 };

// The first problem wins, so a form without nature and name hears of the nature. Blanks at the
// ends are trimmed before the tests: ' ' counts as no name and '恒信 ' passes, while the blank
// inside '恒 信' stays and is refused.
test.each<[change: Partial<CompanyInfo>, problem: string | undefined, limits: object]>([
  [{}, undefined, {}],
  [{ businessNatureType: '', enterpriseName: '' }, '请选择公司性质！', {}],
  [{ enterpriseName: ' ' }, '请填写公司名称！', {}],
  [{ enterpriseName: '恒' }, '公司名称为2-60个字符！', {}],
  [{ enterpriseName: '恒信 ' }, undefined, {}],
  [{ enterpriseName: '恒 信' }, '公司名称仅支持中文、英文、数字及“_”、“-”、()、（）', {}],
  [{ socialCreditCode: '9'.repeat(31) }, '统一社会信用代码为8-30个字符！', {}],
  [{ socialCreditCode: '91320500ma' }, '统一社会信用代码仅支持大写英文和数字！', {}],
  [{ businessLicenseUrl: '' }, '请上传营业执照！', {}],
  [{ inviteCode: 'ABCDEFGHI' }, '请填写正确的邀请码！', {}],
  [{ inviteCode: 'ABCDEFGHI' }, undefined, { openFlag: 0, registerLimitType: 1 }],
  [{}, '请填写邀请码！', { openFlag: 1, registerLimitType: 1 }],
])('%j: %s', (change, problem, limits) => {
  expect(companyProblem({ ...company, ...change }, { ...open, ...limits })).toBe(problem);
});

describe('a company that was sent', () => {
  // Nothing that one case has stored may decide the next.
  beforeEach(() => AsyncStorage.clear());
  const services = { context: { services: [{ serviceName: 'vas_iep_setting', serviceStatus: true }] } };
  const setting = (enterpriseCustomerAuditFlag: number) => ({ context: { iepSettingVO: { enterpriseCustomerAuditFlag } } });

  test.each<[string, object | undefined, object | undefined, boolean]>([
    ['is let in', { token: 't', enterpriseCheckState: 2 }, setting(0), true],
    ['waits where the shop checks', { token: 't', enterpriseCheckState: 2 }, setting(1), false],
    ['waits as its answer says', { token: 't', enterpriseCheckState: 1 }, setting(0), false],
    ['waits as its answer says in a text', { token: 't', enterpriseCheckState: '1' }, setting(0), false],
    ['waits without a token', { enterpriseCheckState: 2 }, setting(0), false],
    ['waits when the answer says nothing', undefined, setting(0), false],
    ['is let in by its answer alone when the settings fail', { token: 't', enterpriseCheckState: 2 }, undefined, true],
    ['is let in when they are refused', { token: 't', enterpriseCheckState: 2 }, { status: 500, code: 'K-1' }, true],
  ])('%s', async (_, context, settings, mayLogIn) => {
    // Without `settings` the spread adds no route, so that request fails and `isLetIn` falls back
    // on an empty setting, whose missing flag is not 1.
    fakeBackEnd({ 'GET /vas/setting/list': services, ...(settings && { 'GET /vas/iep/setting/cache': settings }) });
    expect(await isLetIn(context as LoginResponse | undefined)).toBe(mayLogIn);
  });

  test('takes its account along; a corrected one goes out as its customer, without anybody\'s password', async () => {
    const account = { customerAccount: '15012345678', customerPassword: 'abc123', verifyCode: '123456' };
    // What goes out in place of an account when `sendCompany` is given none.
    const fillers = { customerAccount: '1', customerPassword: '1', verifyCode: '1' };
    const sent = fakeBackEnd({ 'POST /registerEnterprise': { context: { enterpriseCheckState: 1 } } });
    // Kept before both calls: the first goes out without a customer id and so with an empty
    // bearer, which shows that the token is used for its own customer alone.
    keepAuditToken({ customerId: 'c1', token: 'audit' });
    await sendCompany({ ...company, enterpriseName: `${company.enterpriseName} ` }, { account });
    await sendCompany(company, { customerId: 'c1' });
    expect(sent.map(({ body, headers }) => [body, headers.Authorization])).toEqual([
      [{ ...company, ...account, customerId: '', firstRegisterFlag: false }, 'Bearer '],
      [{ ...company, ...fillers, customerId: 'c1', firstRegisterFlag: false }, 'Bearer audit'],
    ]);
  });
});
