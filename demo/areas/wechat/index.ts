/*
 * Handles login by WeChat and the link between a WeChat user and a customer. A code is redeemed
 * for a user; if a customer has that user's `openId`, he is logged in at once. Otherwise the user
 * is remembered under an id, which the client sends back with a phone number and an SMS code to
 * bind. A customer who is logged in can also link, look at his link or remove it.
 */
import type {
  LinkedAccountFlagsQueryResponse,
  LoginResponse,
  ThirdLoginResponse,
  ThirdLoginSendCodeResponse,
  WechatBind,
  WechatLink,
  WechatLogin,
} from '../../../api/login/records';
import { refusal } from '../../customers';
import { loginRecord } from '../../login-record';
import { anyone, buyer, type Area, type Paths } from '../../route';
import { openAccount } from '../register';

const LINKED_DAYS = 30;

/** Logins by WeChat. The client's `appSecret` is never read: a real shop keeps its own. */
const paths: Paths = {
  'GET /third/login/wechat/status/:channel': anyone(({ shop }): boolean => shop.switches.wechat),
  'POST /third/login/wechat/auth': anyone<WechatLogin>(({ shop, body }): ThirdLoginResponse => {
    const user = shop.wechat.redeem(body.code);
    const customer = shop.customers.list().find((one) => one.wechat?.openId === user.openId);
    if (customer) return { loginFlag: true, login: loginRecord(shop, customer) };
    const headImgUrl = `${shop.baseUrl}/pic/${user.picture}.png`;
    return { loginFlag: false, info: { id: shop.wechat.remember(user), name: user.nickname, headImgUrl } };
  }),
  'GET /third/login/bind/sendCode/:phone/:id': anyone(({ shop, params }): ThirdLoginSendCodeResponse => {
    // The result isn't used; the call stands first so that no message goes out if it throws.
    shop.wechat.remembered(params.id);
    shop.sms.send(params.phone!, 'WeChat login');
    return { isRegister: !!shop.customers.byAccount(params.phone!) };
  }),
  'POST /third/login/wechat/auth/bind': anyone<WechatBind>(({ shop, body }): LoginResponse => {
    const user = shop.wechat.remembered(body.id);
    const known = shop.customers.byAccount(body.phone);
    // Comes before the SMS code is spent, so a refusal here doesn't use it up.
    if (known?.wechat) throw refusal('该手机号已绑定其他微信');
    shop.sms.spend(body.phone, 'WeChat login', body.verifyCode);
    // A known phone number keeps its account and only gains the link; an unknown one gets a new
    // account under the WeChat nickname.
    const customer = known ?? openAccount(shop, { account: body.phone, name: user.nickname });
    shop.wechat.link(shop.customers, customer, user);
    return loginRecord(shop, customer);
  }),
  'POST /third/login/wechat/bind': buyer<WechatLink>(({ shop, body, customer }) =>
    shop.wechat.link(shop.customers, customer, shop.wechat.redeem(body.code)),
  ),
  'GET /third/login/linked-account-flags': buyer(({ shop, customer }): LinkedAccountFlagsQueryResponse => {
    const user = shop.wechat.users.find((one) => one.openId === customer.wechat?.openId);
    return user
      ? { wxFlag: true, nickname: user.nickname, headimgurl: `${shop.baseUrl}/pic/${user.picture}.png` }
      : { wxFlag: false };
  }),
  'DELETE /third/login/remove/bind/WECHAT': buyer(({ customer }) => {
    // Counts elapsed time, not calendar days: after 29.5 days the link can't be removed yet, after
    // exactly 30 it can. Without a link the start is 0, which gives thousands of days, so the call
    // passes and changes nothing.
    const days = (Date.now() - (customer.wechat?.since ?? 0)) / 86_400_000;
    if (days < LINKED_DAYS) throw refusal(`账号关联未满${LINKED_DAYS}天，不可解除绑定`);
    customer.wechat = undefined;
  }),
};

export default { paths } satisfies Area;
