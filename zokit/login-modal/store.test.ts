import AsyncStorage from '@react-native-async-storage/async-storage';
import { NativeModules } from 'react-native';

import type { LoginResponse } from '../../api/login/records';
import { cache } from '../../core/cache';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg, type MsgEvents } from '../../core/msg';
import { storage } from '../../core/storage';
import { LoginModalStore } from './store';

const heard: unknown[][] = [];
const watched = ['app:tip', 'purchaseNum:refresh', 'router: goToNext', 'registerCouponVisible'] as const satisfies readonly (keyof MsgEvents)[];
for (const name of watched) msg.on(name, (...args: unknown[]) => heard.push([name, ...args]));
const tips = () => heard.flatMap(([name, text]) => (name === 'app:tip' ? [text] : []));
const opened = () => heard.find(([name]) => name === 'router: goToNext')?.[1];

const callBack = jest.fn(() => heard.push(['callBack']));

/** Long enough for whatever nobody waits for. */
const settled = () => new Promise((done) => setTimeout(done, 20));

function openDialog(): LoginModalStore {
  const store = new LoginModalStore();
  store.toggleVisible({ visible: true, callBack });
  store.setPrivacyPolicy(true);
  store.setAccount('13800000001');
  store.setPassword('abc123');
  return store;
}

beforeEach(async () => {
  heard.length = 0;
  callBack.mockClear();
  globals.token = '';
  await AsyncStorage.clear();
});

const approved: LoginResponse = {
  token: 'new',
  customerId: 'c1',
  accountName: '13800000001',
  checkState: 1,
  enterpriseCheckState: 0,
  customerDetail: { customerId: 'c1', customerName: '李工' },
};
const unnamed = { ...approved, checkState: 0 as const, customerDetail: { customerId: 'c1' } };
const company = { enterpriseName: '恒信建设', socialCreditCode: '91320500', businessNatureType: 3, businessLicenseUrl: 'pic' };
const refusedCompany = { ...approved, enterpriseCheckState: 3 as const, enterpriseCheckReason: '不清晰', enterpriseInfoVO: company };

const information = { routeName: 'ImproveInformation', customerId: 'c1' };
const form = { modalVisible: true, showLogin: false, showImproveInfo: true };

test('an approved buyer gets in although the codes that say so are texts', async () => {
  fakeBackEnd({ 'POST /login': { context: { ...approved, checkState: '1', enterpriseCheckState: '0' } } });
  await openDialog().doLogin();
  await settled();
  expect([globals.token, opened()]).toEqual(['new', undefined]);
});

/** Who logs in, what the dialog then shows, whether somebody is logged in, and which page opens. */
test.each<[string, LoginResponse, object, boolean, object | undefined]>([
  ['an approved account', approved, { modalVisible: false }, true, undefined],
  ['an approved company, whatever its account', { ...unnamed, enterpriseCheckState: 2 }, { modalVisible: false }, true, undefined],
  ['one whose own audit is still open', { ...approved, token: '', checkState: 0, enterpriseCheckState: 2 }, { modalVisible: false }, false, information],
  ['an account without a name', unnamed, { ...form, customerDetail: { customerId: 'c1', customerName: '' } }, false, undefined],
  ['an account that waits', { ...approved, checkState: 0 }, { modalVisible: false }, false, information],
  ['one that waits, without a token', { ...approved, token: '', checkState: 0 }, { modalVisible: false }, false, information],
  ['one that is to be completed on its page', { ...unnamed, isLoginFlag: true }, { modalVisible: false }, false, information],
  ['a refused account', { ...approved, checkState: 2 }, { modalVisible: false }, false, information],
  ['a company that waits', { ...refusedCompany, enterpriseCheckState: 1 }, { showEnterprise: true, showEnterpriseMoreInfo: true, enterpriseCheckTip: '' }, false, undefined],
  ['a refused company', refusedCompany, { showEnterpriseMoreInfo: true, enterpriseCheckTip: '不清晰', enterpriseInfoVO: company }, false, undefined],
  ['a company without account information', { ...refusedCompany, customerDetail: undefined }, { modalVisible: false }, true, undefined],
])('a login of %s', async (_, record, shown, isLoggedIn, page) => {
  fakeBackEnd({ 'POST /login': { context: record }, 'GET /logout-log/2': {} });
  const store = openDialog();
  await store.doLogin();
  expect(store.state()).toMatchObject(shown);
  await settled();
  expect(globals.token).toBe(isLoggedIn ? 'new' : '');
  expect(await storage.getJson(cache.LOGIN_DATA)).toEqual(isLoggedIn ? JSON.parse(JSON.stringify(record)) : null);
  expect(opened()).toEqual(page);
  expect(callBack).toHaveBeenCalledTimes(isLoggedIn ? 1 : 0);
});

test('the action waits until the visitor\'s list is merged, and the push token goes out with the new login', async () => {
  await storage.setJson(cache.PURCHASE_CACHE, [{ goodsInfoId: 's1', goodsNum: 2 }]);
  await storage.setItem('tvr@deviceToken', 'phone');
  const sent = fakeBackEnd({ 'POST /login': { context: approved }, 'POST /site/purchases': {}, 'POST /site/mergePurchase': {}, 'POST /umengConfig/addToken': {} });
  await openDialog().doLogin();
  await settled();
  expect(heard).toEqual([['app:tip', '登录成功'], ['purchaseNum:refresh'], ['callBack']]);
  expect(sent.find(({ to }) => to.includes('addToken'))).toMatchObject({
    body: { devlceToken: 'phone' },
    headers: { Authorization: 'Bearer new' },
  });
});

describe('a login form', () => {
  test.each<[string, (store: LoginModalStore) => void, string | object]>([
    ['agreed to nothing', (store) => store.setPrivacyPolicy(false), '请阅读隐私政策'],
    ['without a number', (store) => store.setAccount(' '), '请填写手机号'],
    ['with a short password', (store) => store.setPassword('abc12'), '密码仅限6-16位字母或数字'],
    ['with blanks around', (store) => store.setAccount(' 13800000001 '), { customerAccount: 'MTM4MDAwMDAwMDE=', customerPassword: 'YWJjMTIz', type: 2 }],
  ])('%s', async (_, change, outcome) => {
    const sent = fakeBackEnd({ 'POST /login': { code: 'K-1', message: '密码错误' } });
    const store = openDialog();
    change(store);
    await store.doLogin();
    expect([tips(), sent.map(({ body }) => body)]).toEqual(typeof outcome === 'string' ? [[outcome], []] : [['密码错误'], [outcome]]);
  });

  test('by SMS code sends number and code as they are', async () => {
    const sent = fakeBackEnd({ 'POST /login/verification': { context: approved } });
    const store = openDialog();
    store.loginChange();
    await store.doLogin();
    expect(tips()).toEqual(['请填写验证码']);
    store.setVerificationCode('123456');
    await store.doLogin();
    expect(sent[0]!.body).toEqual({ customerAccount: '13800000001', verificationCode: '123456', type: 2 });

  });

  test('by SMS code whose answer was lost offers the password: the code may be used up', async () => {
    fakeBackEnd({});
    const store = openDialog();
    store.loginChange();
    store.setVerificationCode('123456');
    await store.doLogin();
    expect(tips()).toEqual([expect.stringContaining('密码登录')]);
  });

  test('stays locked after a lock until another number is typed', async () => {
    fakeBackEnd({ 'POST /login': { code: 'K-010004', message: '账号已锁定' } });
    const store = openDialog();
    await store.doLogin();
    store.loginChange();
    store.setPassword('other1');
    expect(store.state().buttonstate).toBe(true);
    store.setAccount('13800000002');
    expect(store.state().buttonstate).toBe(false);
  });
});

test('a dialog that was closed has forgotten everything, the action and a login on its way too', async () => {
  let answer = (): void => {};
  fakeBackEnd({ 'POST /login': () => new Promise((resolve) => (answer = () => resolve({ context: approved }))) });
  const store = openDialog();
  store.setFieldValue({ field: 'registerPass', value: 'secret1' });
  void store.doLogin();
  await settled();
  store.goBack();
  answer();
  await settled();
  expect(globals.token).toBe('');

  store.toggleVisible({ visible: true });
  expect(store.state()).toMatchObject({ account: '', password: '', registerPass: '', loginPrivacyPolicy: false });
  store.switchLogin(approved);
  await settled();
  expect(callBack).not.toHaveBeenCalled();
});

describe('the shop\'s settings', () => {
  beforeAll(() => (NativeModules.WeixinManager = { quickLogin: jest.fn() }));
  const settings = {
    'GET /system/baseConfig': { context: { pcLogo: '[{"url":"logo"}]' } },
    'GET /third/login/wechat/status/APP': { context: true },
    'GET /vas/setting/list': { context: { services: [{ serviceName: 'vas_iep_setting', serviceStatus: true }] } },
    'GET /vas/iep/setting/cache': { context: { iepSettingVO: { enterpriseCustomerRegisterContent: '<p>shop</p>' } } },
    'POST /getRegisterLimitType': { context: { registerLimitType: 1, openFlag: 1 } },
  };
  const late = { pcLogo: 'logo', wxFlag: true, iepFlag: true, registerEnterpriseContent: '<p>shop</p>', openFlag: 1 };

  test.each<[string, object, object]>([
    ['late', {}, late],
    ['with a number for WeChat', { 'GET /third/login/wechat/status/APP': { context: 1 } }, late],
    ['without a logo', { 'GET /system/baseConfig': { context: { pcLogo: 'none' } } }, { ...late, pcLogo: '' }],
    ['without WeChat\'s answer', { 'GET /third/login/wechat/status/APP': undefined }, { pcLogo: 'logo', wxFlag: false, registerEnterpriseContent: undefined, openFlag: 1 }],
    ['without those for companies', { 'GET /vas/iep/setting/cache': undefined }, { ...late, registerEnterpriseContent: undefined }],
    ['with no text for companies', { 'GET /vas/iep/setting/cache': { context: { iepSettingVO: { enterpriseCustomerAuditFlag: 1 } } } }, { ...late, registerEnterpriseContent: '' }],
    ['refused in part', { 'GET /system/baseConfig': { status: 500 } }, { pcLogo: '', wxFlag: true, openFlag: 1 }],
    ['empty', { 'GET /system/baseConfig': {}, 'POST /getRegisterLimitType': {} }, { pcLogo: '', wxFlag: true, iepFlag: true, openFlag: 0 }],
  ])('%s, leave alone what was typed', async (_, changed, state) => {
    fakeBackEnd({ ...settings, ...changed });
    const store = openDialog();
    store.init().catch(() => {});
    store.toggleLogin();
    await settled();
    expect(store.state()).toMatchObject({ ...state, showLogin: false, account: '13800000001', password: 'abc123' });
  });
});

test.each([
  [{ openFlag: 1, registerLimitType: 1 }, { routeName: 'Register' }],
  [{ openFlag: 1, registerLimitType: 0 }, undefined],
  [{ openFlag: 0, registerLimitType: 1 }, undefined],
])('with the rule %j for invitation codes a registration leads to %j, which alone asks for one', (rule, page) => {
  const store = openDialog();
  store.set(rule);
  store.toggleLogin();
  expect([opened(), store.state().modalVisible]).toEqual([page, !page]);
});

test('also once the form is open, where the rule comes late', async () => {
  const store = openDialog();
  store.toggleLogin();
  store.set({ openFlag: 1, registerLimitType: 1 });
  await store.sendCode('13800000001');
  expect([opened(), store.state().modalVisible]).toEqual([{ routeName: 'Register' }, false]);
});

describe('a registration', () => {
  const couponResponse = { title: '新人礼', couponList: [{}] };

  function registering(): LoginModalStore {
    const store = openDialog();
    store.toggleLogin();
    store.setFieldValue({ field: 'registerAccount', value: '15012345678' });
    store.setFieldValue({ field: 'registerCode', value: '123456' });
    store.setFieldValue({ field: 'registerPass', value: 'abc123' });
    store.setFieldValue({ field: 'privacyPolicy', value: true });
    return store;
  }

  test('that lets in at once logs in and runs the action', async () => {
    const sent = fakeBackEnd({ 'POST /register/modal': { context: { ...approved, isLoginFlag: true, couponResponse } } });
    const store = registering();
    await store.doRegister();
    await settled();
    expect(sent[0]!.body).toEqual({ customerAccount: '15012345678', customerPassword: 'abc123', verifyCode: '123456' });
    expect(store.state().modalVisible).toBe(false);
    expect(globals.token).toBe('new');
    expect(callBack).toHaveBeenCalledTimes(1);
    expect(heard).toContainEqual(['registerCouponVisible', expect.objectContaining({ isShowButton: true })]);
  });

  test('that asks for more goes on as its customer, with an empty form', async () => {
    const sent = fakeBackEnd({
      'POST /register/modal': { context: { ...unnamed, token: 'audit' } },
      'POST /perfect': { context: { ...unnamed, couponResponse } },
    });
    const store = registering();
    store.changeCustomerDetailField({ field: 'customerName', value: '别人' });
    await store.doRegister();
    expect(store.state()).toMatchObject({ ...form, registerPass: '', customerDetail: { customerId: 'c1', customerName: '' } });

    const fill = (detail: object) =>
      Object.entries(detail).forEach(([field, value]) => store.changeCustomerDetailField({ field, value } as never));
    fill({ customerName: '李工', contactName: '李工', contactPhone: '15012345678', customerAddress: '      ' });
    store.getArea([320000, 320500, 320508]);
    await store.doPerfect();
    fill({ customerAddress: '人民路1号' });
    await store.doPerfect();
    expect(tips().slice(-2)).toEqual(['请填写详细地址！', '提交成功，将会尽快给您审核！']);
    expect(sent.at(-1)).toMatchObject({ to: 'POST /perfect', headers: { Authorization: 'Bearer audit' }, body: { areaId: 320508 } });
    expect(globals.token).toBe('');
    expect(store.state().modalVisible).toBe(false);
  });

  test('that is refused keeps what was typed', async () => {
    fakeBackEnd({ 'POST /register/modal': { code: 'K-1', message: '验证码错误' } });
    const store = registering();
    await store.doRegister();
    expect(tips()).toEqual(['验证码错误']);
    expect(store.state()).toMatchObject({ modalVisible: true, registerAccount: '15012345678', registerPass: 'abc123' });
  });

  test.each([
    ['that lets in at once', { context: approved }, '登录成功', 'new'],
    ['that asks for more', { context: unnamed }, '注册成功，请完善账户信息', ''],
    ['that never arrived', { code: 'K-2', message: '账号不存在' }, '网络错误', ''],
  ])('%s, and whose answer was lost, is found by a login', async (_, answer, word, token) => {
    const sent = fakeBackEnd({ 'POST /login': answer });
    await registering().doRegister();
    await settled();
    expect([tips(), globals.token]).toEqual([[word], token]);
    expect(sent[1]).toMatchObject({ to: 'POST /login', body: { customerAccount: 'MTUwMTIzNDU2Nzg=', customerPassword: 'YWJjMTIz' } });
  });

  test('without an answer is not taken for that of a company by the same number', async () => {
    fakeBackEnd({});
    const store = registering();
    await store.doRegister();
    store.toggleEnterprise();
    store.setFieldValue({ field: 'registerAccount', value: '15012345678' });
    store.setFieldValue({ field: 'registerCode', value: '123456' });
    // By the lost request.
    fakeBackEnd({ 'POST /registerEnterprise': { code: 'K-2', message: '该手机号已被注册' }, 'POST /login': { context: approved } });
    await store.doEnterpriseRegister();
    expect([tips(), store.state().showEnterpriseMoreInfo]).toEqual([['网络错误', '该手机号已被注册'], false]);
  });

  test('whose answer comes when another page is shown goes on with its own account only', async () => {
    let answer = (): void => {};
    const late = () => new Promise<object>((resolve) => (answer = () => resolve({ context: { ...unnamed, token: 'audit' } })));
    fakeBackEnd({ 'POST /register/modal': late, 'POST /registerEnterprise': late, 'GET /logout-log/2': {} });
    const store = registering();
    void store.doRegister();
    store.toggleEnterprise();
    await settled();
    answer();
    await settled();
    expect(store.state()).toMatchObject({ ...form, showEnterprise: false, customerDetail: { customerId: 'c1' } });

    const company = registering();
    company.toggleEnterprise();
    company.setFieldValue({ field: 'registerAccount', value: '15012345678' });
    company.setFieldValue({ field: 'registerCode', value: '123456' });
    void company.doEnterpriseRegister();
    company.goBack();
    await settled();
    answer();
    await settled();
    expect(company.state()).toMatchObject({ showEnterprise: false, showEnterpriseMoreInfo: false });
  });

  test('code that could not be sent frees its button', async () => {
    fakeBackEnd({});
    await expect(registering().sendCode('15012345678')).rejects.toBe('refused');
    expect(tips()).toEqual(['网络错误']);
  });
});

test('a press on the back button moves in the dialog only', () => {
  const store = openDialog();
  const shown = () => {
    const { modalVisible, showLogin, showEnterprise, showEnterpriseMoreInfo, privacy, showEnterpriseAgreement } = store.state();
    if (!modalVisible) return 'closed';
    if (showEnterpriseAgreement) return 'company agreement';
    if (privacy) return 'privacy';
    if (showLogin) return 'login';
    return showEnterprise ? `company ${showEnterpriseMoreInfo ? 2 : 1}` : 'registration';
  };
  const back = () => {
    store.goBack();
    return shown();
  };
  store.toggleShowAgreementP();
  expect(back()).toBe('login');
  store.switchLogin(refusedCompany);
  expect([shown(), back()]).toEqual(['company 2', 'login']);
  store.toggleLogin();
  store.toggleEnterprise();
  store.toggleShowEnterpriseAgreement();
  expect(back()).toBe('company agreement');
  store.toggleShowEnterpriseAgreement();
  expect([shown(), back(), back()]).toEqual(['company 1', 'registration', 'closed']);
});
