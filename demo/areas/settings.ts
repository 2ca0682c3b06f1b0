import { anyone, type Area } from '../route';

/** What the client asks about the shop itself. */
export const settings: Area = {
  'POST /userSetting/isVisitWithLogin': anyone(({ shop }) => ({ audit: shop.switches.needLogin })),
  'GET /distribute/queryOpenFlag': anyone(({ shop }) => shop.switches.distribution),
  'GET /distribute/distributor-info': anyone(({ customer }) =>
    customer?.isDistributor ? { distributionCustomerVO: { distributorFlag: 1, customerId: customer.customerId } } : {},
  ),
  'GET /distribute/check/loginIsDistributor': anyone(({ customer }) => !!customer?.isDistributor),
  'GET /system/queryServerTime': anyone(() => Date.now()),
  'GET /mobile-setting/get-app-upgrade-setting': anyone(() => ({ latestVersion: '3.6.14' })),
};
