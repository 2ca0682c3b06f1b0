import { customerBaseController } from '../../api/customers/operations';
import type { CustomerCenterResponse } from '../../api/customers/records';
import { distributionController, inviteCustomerRecordController } from '../../api/distribution/operations';
import type { CountInviteCustomerResponse } from '../../api/distribution/performance';
import type { DistributionSimSettingResponse } from '../../api/distribution/records';
import { goodsSort, type EsGoodsInfo } from '../../api/goods/lists';
import { goodsInfoBaseController } from '../../api/goods/operations';
import { customerFundsController } from '../../api/payment/operations';
import type { CustomerFundsStatisticsResponse } from '../../api/payment/records';
import { latest } from '../../core/latest';
import { optional, type VisitCalls } from '../../core/visit';
import { guestListMerged } from '../biz/guest-purchase';
import { countsWritten } from '../goods-list/stepper-row';

/** What both centres tell. Each entry is undefined until it has come, and null when it could not be had. */
export interface CentreState {
  readonly customerInfo?: CustomerCenterResponse | null;
  readonly customerBalance?: CustomerFundsStatisticsResponse | null;
  /** The programme's setting, with who invited the customer. */
  readonly settingAndInvitor?: DistributionSimSettingResponse | null;
  readonly inviteCustomer?: CountInviteCustomerResponse | null;
  readonly hotGoodsList?: readonly EsGoodsInfo[] | null;
}

const MOST_HOT = 10;

interface Run extends Pick<VisitCalls, 'read'> {
  init: (fields: { main: CentreState }) => void;
}

/** Loads them one by one, so that none waits for another or fails with it. What is there stays if there is nothing newer. */
export function centreLoads({ read, init }: Run, state: () => CentreState) {
  const show = (part: CentreState): void => {
    const known = state();
    const fields = Object.entries(part).filter(([field, found]) => found !== null || !known[field as keyof CentreState]);
    init({ main: Object.fromEntries(fields) });
  };
  const hotLoads = latest();
  const loads = {
    customer: async () => show({ customerInfo: await read(customerBaseController.findCustomerCenterInfo.ask(), optional) }),
    balance: async () => show({ customerBalance: await read(customerFundsController.statistics.ask(), optional) }),
    programme: async () => show({ settingAndInvitor: await read(distributionController.getSettingAndInvitor.ask(), optional) }),
    invited: async () => show({ inviteCustomer: await read(inviteCustomerRecordController.countInviteCustomer.ask(), optional) }),
    hotGoods: async (): Promise<void> => {
      const isLast = hotLoads();
      // Their counts take what a login is just handing on.
      await guestListMerged();
      const before = countsWritten();
      const found = await read(goodsInfoBaseController.addDistributorGoods.ask({ pageNum: 0, pageSize: MOST_HOT, sortFlag: goodsSort.default }), optional);
      if (!isLast() && (!found || state().hotGoodsList)) return;
      // What a stepper has written meanwhile may be missing in it.
      if (countsWritten() !== before) return loads.hotGoods();
      show({ hotGoodsList: found && (found.esGoodsInfoPage?.content ?? []) });
    },
  };
  return loads;
}
