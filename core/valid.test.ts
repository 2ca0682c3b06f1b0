import { testInviteCode, testPass, testPrivacyPolicy, testTel } from './field-tests';
import { msg } from './msg';
import { FormRegexUtil, ValidConst } from './valid';

let tips: string[] = [];
msg.on('app:tip', (text) => tips.push(text));
beforeEach(() => (tips = []));

type Rules = Parameters<typeof FormRegexUtil>[2];
const range = { required: true, minLength: 2, maxLength: 15 };

test.each<[unknown, Rules, string]>([
  ['两字', range, ''],
  ['字', range, '名称 应该在2～15个字符之间'],
  ['字', { ...range, changeText: true }, '请填写名称，2-15字以内'],
  ['  ', { ...range, changeText: true }, '请填写名称，最多2-15字'],
  ['\u200b \u200b', range, '请填写名称'],
  [undefined, { required: true, pic: true }, '请上传名称'],
  [0, { required: true, regexType: 'number', changeText: true }, '请填写名称'],
  ['abcd', { maxLength: 3 }, '名称 不能大于3个字符'],
  ['a', { minLength: 2, changeText: true }, '名称 不能小于2个字符'],
  [12345, { maxLength: 3 }, ''],
  ['', { minLength: 2 }, ''],
  ['1.25', { required: true, regexType: 'onePointNumber', changeText: true }, '名称仅支持输入一位小数'],
  ['1a', { regexType: 'number' }, '名称 输入错误'],
  ['ab', { regexString: '^a$', regexType: 'letter' }, '名称 输入错误'],
  // A missing value is the empty text, not the word "undefined".
  [undefined, { regexType: 'letter' }, ''],
  [undefined, { regexType: 'mobile' }, '名称 输入错误'],
])('%j with %j', (value, rules, tip) => {
  expect(FormRegexUtil(value, '名称', rules)).toBe(!tip);
  expect(tips).toEqual(tip ? [tip] : []);
});

test('an unknown type fails in silence', () => {
  expect(FormRegexUtil('13800138000', '电话', { regexType: 'phone' as 'mobile' })).toBe(false);
  expect(tips).toEqual([]);
});

test('account fields stop at their first fault', () => {
  expect([testTel('13800138000'), testTel(''), testTel('1380013800')]).toEqual([true, false, false]);
  expect([testPass('abc12'), testInviteCode('ABCD123e'), testPrivacyPolicy(false)]).toEqual([false, false, false]);
  expect(tips).toEqual([
    '请填写手机号',
    '无效的手机号',
    '密码仅限6-16位字母或数字',
    '请填写正确的邀请码',
    '请阅读隐私政策',
  ]);
});

test.each<[keyof typeof ValidConst, string[], string[]]>([
  ['zeroOne', ['0.01', '0.5', '0.99', '1', '1.00'], ['0', '0.00', '0.001', '1.01', '10']],
  ['price', ['10', '0.5', '12.34'], ['0', '012', '1.234', '12.']],
  ['zeroPrice', ['0', '0.5'], ['00', '']],
  ['telephone', ['021-12345678', '400800'], ['1-2-3', '']],
  ['email', ['a_b@mail.com.cn'], ['a@mail', 'a@.com', '@mail.com']],
  ['discount', ['0', '9.99', '99.5', '100.00'], ['100.01', '101', '05']],
  ['sortNum', ['0', '999'], ['01', '1000']],
  ['companyName', ['澜岳（上海）-1', ''], ['a\\b', 'a b']],
  ['enterpriseSocialCreditCode', ['91310000MA1K'], ['91310000ma1k', '1234567']],
  ['emoji', ['好🚀的'], ['好的']],
])('pattern %s', (name, good, bad) => {
  expect(good.filter((text) => !ValidConst[name].test(text))).toEqual([]);
  expect(bad.filter((text) => ValidConst[name].test(text))).toEqual([]);
});
