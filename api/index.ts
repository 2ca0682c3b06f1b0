import * as coupons from './coupons/operations';
import * as customers from './customers/operations';
import * as declarations from './declarations/operations';
import * as demands from './demands/operations';
import * as distribution from './distribution/operations';
import * as evaluations from './evaluations/operations';
import * as goods from './goods/operations';
import * as groupon from './groupon/operations';
import * as insurance from './insurance/operations';
import * as login from './login/operations';
import * as marketing from './marketing/operations';
import * as messages from './messages/operations';
import * as orders from './orders/operations';
import * as payment from './payment/operations';
import * as plans from './plans/operations';
import * as points from './points/operations';
import { hoverNavMobileController, PopupAdministrationQueryController } from './popup';
import * as purchase from './purchase/operations';
import * as returns from './returns/operations';
import * as stores from './stores/operations';
import * as system from './system/operations';

/**
 * Every controller of the back-end under its name. What is needed at the start imports its controllers one by one.
 * Beside an area's operations stand their records and the rules that go with these.
 */
export const apiClient = {
  ...coupons,
  ...customers,
  ...declarations,
  ...demands,
  ...distribution,
  ...evaluations,
  ...goods,
  ...groupon,
  ...insurance,
  ...login,
  ...marketing,
  ...messages,
  ...orders,
  ...payment,
  ...plans,
  ...points,
  ...purchase,
  ...returns,
  ...stores,
  ...system,
  hoverNavMobileController,
  PopupAdministrationQueryController,
};
