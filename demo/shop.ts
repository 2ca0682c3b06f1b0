import { Customers, randomPassword } from './customers';

/** What the operator can switch while the shop runs. */
export interface Switches {
  /** The shop may only be visited logged in. */
  needLogin: boolean;
  /** The distribution programme is open. */
  distribution: boolean;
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
}

/** One demo shop with all its state; gone when the process ends. */
export class Shop {
  readonly baseUrl: string;
  readonly password: string;
  readonly customers = new Customers();
  readonly switches: Switches = { needLogin: false, distribution: false };
  readonly faults: Fault[] = [];
  /** Newest page views, for the operator. */
  readonly pageViews: Record<string, string>[] = [];

  constructor(options: ShopOptions) {
    this.baseUrl = options.baseUrl;
    this.password = options.password || randomPassword();
  }

  /** The fault that the next request to a path meets, if any. */
  takeFault(method: string, path: string): Fault | undefined {
    const fault = this.faults.find((one) => path.startsWith(one.path) && (!one.method || one.method === method));
    if (fault && --fault.times <= 0) this.faults.splice(this.faults.indexOf(fault), 1);
    return fault && { ...fault };
  }
}
