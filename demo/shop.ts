import { addAccounts } from './accounts';
import { areas } from './areas';
import { Catalog } from './catalog';
import { Customers, randomPassword } from './customers';
import { SmsCodes } from './sms';
import { Wechat } from './wechat';

// Its days and hours are China's, wherever the server stands.
process.env.TZ = 'Asia/Shanghai';

/** What the operator can switch while the shop runs. */
export interface Switches {
  /** The shop may only be visited logged in. */
  needLogin: boolean;
  /** The distribution programme is open. */
  distribution: boolean;
  /** New accounts wait for approval. */
  accountAudit: boolean;
  /** Companies can register. */
  companies: boolean;
  /** New companies wait for approval. */
  companyAudit: boolean;
  /** Registration asks for an invitation code. */
  inviteCode: boolean;
  inviteRequired: boolean;
  /** WeChat login is offered. */
  wechat: boolean;
  /** Goods lists show a row for each goods, not for each of its SKUs. */
  goodsRows: boolean;
  bigPictures: boolean;
  evaluations: boolean;
  /** Pages open with their popups. */
  popups: boolean;
  /** A newer version of the client is out. */
  upgrade: boolean;
  /** What was staged can still be read, and ordered again, after it has become an order. */
  keepsStaged: boolean;
}

/** A fault laid on a path: the next `times` requests to it answer late, or fail, or both. */
export interface Fault {
  /** Start of the path, as "/site/batchAdd". */
  path: string;
  method?: string;
  times: number;
  delay?: number;
  /** HTTP status; absent = answer as usual after the delay. */
  status?: number;
  code?: string;
  message?: string;
}

export interface ShopOptions {
  /** Address under which browsers and phones reach this shop; picture addresses start with it. */
  baseUrl: string;
  /** Password of the accounts that exist from the start. */
  password?: string;
  /** Folder of uploaded pictures, which outlive the shop. */
  uploads?: string;
}

/** One demo shop with all its state; gone when the process ends. */
export class Shop {
  readonly baseUrl: string;
  readonly password: string;
  readonly uploads: string;
  readonly customers = new Customers();
  readonly sms = new SmsCodes();
  readonly wechat = new Wechat();
  readonly switches: Switches = {
    needLogin: false,
    distribution: true,
    accountAudit: false,
    companies: true,
    companyAudit: false,
    inviteCode: false,
    inviteRequired: false,
    wechat: true,
    goodsRows: true,
    bigPictures: false,
    evaluations: true,
    popups: true,
    upgrade: false,
    keepsStaged: false,
  };
  readonly faults: Fault[] = [];
  /** Newest page views, for the operator. */
  readonly pageViews: Record<string, string>[] = [];
  readonly openedAt = Date.now();
  readonly catalog: Catalog;

  constructor(options: ShopOptions) {
    this.baseUrl = options.baseUrl;
    this.catalog = new Catalog(options.baseUrl, this.openedAt, () => this.switches.companies);
    this.uploads = options.uploads || 'build/uploads';
    this.password = options.password || randomPassword();
    addAccounts(this.customers, this.password, this.baseUrl);
    for (const area of areas.values()) area.seed?.(this);
  }

  /** The fault that the next request to a path meets, if any. */
  takeFault(method: string, path: string): Fault | undefined {
    const fault = this.faults.find((one) => path.startsWith(one.path) && (!one.method || one.method === method));
    if (fault && --fault.times <= 0) this.faults.splice(this.faults.indexOf(fault), 1);
    return fault && { ...fault };
  }
}
