import { tip } from './msg';
import { ValidConst } from './valid';

type Text = string | null | undefined;

/** Each test shows the tip of what is wrong and answers whether the field may be sent. */
function passes(good: boolean, problem: string): boolean {
  if (!good) tip(problem);
  return good;
}

const fieldTest =
  (name: string, pattern: RegExp, wrong: string) =>
  (text: Text): boolean =>
    passes(!!text, `请填写${name}`) && passes(pattern.test(text ?? ''), wrong);

export const testTel = fieldTest('手机号', ValidConst.phone, '无效的手机号');
export const testPass = fieldTest('密码', ValidConst.password, '密码仅限6-16位字母或数字');
export const testVerificationCode = fieldTest('验证码', /^\d{6}$/, '验证码必须为6位数字');
export const testInviteCode = fieldTest('邀请码', /^[A-Z\d]{8}$/, '请填写正确的邀请码');
export const testPrivacyPolicy = (agreed: boolean | null | undefined): boolean => passes(!!agreed, '请阅读隐私政策');
/** A login accepts any password that was accepted once. */
export const testLoginPass = (text: Text): boolean => passes(!!text, '请填写密码');
