import { refusal, type Customer, type Customers } from './customers';
import { Tickets } from './tickets';

export interface WechatUser {
  openId: string;
  nickname: string;
  /** Name of a drawing of the shop. */
  picture: string;
}

/** What the shop knows of WeChat, and two people who use it; which of them logs in is chosen on the operator's pages. */
export class Wechat {
  readonly users: readonly [linked: WechatUser, unknown: WechatUser] = [
    { openId: 'wx-wutong', nickname: '梧桐', picture: 'person-2' },
    { openId: 'wx-xinpengyou', nickname: '新朋友', picture: 'person-5' },
  ];
  /** Authorisation codes, good for one login each. */
  private readonly codes = new Tickets<WechatUser>(5);
  /** Users who still have to name their phone number. */
  private readonly unlinked = new Tickets<WechatUser>(30);

  authorise(openId: string): string | undefined {
    const user = this.users.find((one) => one.openId === openId);
    return user && this.codes.issue(user);
  }

  redeem(code: unknown): WechatUser {
    const user = this.codes.take(String(code));
    if (!user) throw refusal('微信授权已过期，请重新授权');
    return user;
  }

  remember = (user: WechatUser): string => this.unlinked.issue(user);

  remembered(id: unknown): WechatUser {
    const user = this.unlinked.find(String(id));
    if (!user) throw refusal('微信授权已过期，请返回后重新登录');
    return user;
  }

  link(customers: Customers, customer: Customer, { openId }: WechatUser): void {
    if (customer.wechat && customer.wechat.openId !== openId) throw refusal('该账号已绑定其他微信');
    if (customers.list().some((one) => one !== customer && one.wechat?.openId === openId)) throw refusal('该微信已绑定其他账号');
    customer.wechat ??= { openId, since: Date.now() };
  }
}
