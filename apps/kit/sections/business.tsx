import { Choosers } from './business/choosers';
import { Coupons } from './business/coupons';
import { Dialogs } from './business/dialogs';
import { Distribution } from './business/distribution';
import { GroupBuying } from './business/group-buying';
import { Labels } from './business/labels';
import { Membership } from './business/membership';
import { Orders } from './business/orders';
import { PurchaseList } from './business/purchase-list';
import { Sharing } from './business/sharing';
import { Stores } from './business/stores';

export const Business = () => (
  <>
    <Choosers />
    <PurchaseList />
    <Labels />
    <Coupons />
    <Orders />
    <Sharing />
    <Stores />
    <Membership />
    <Dialogs />
    <GroupBuying />
    <Distribution />
  </>
);
