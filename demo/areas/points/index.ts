import type { PageRequest } from '../../../api/page';
import type { CustomerPointsDetailPageResponse, SystemPointsConfigQueryResponse } from '../../../api/points/records';
import type { Customer } from '../../customers';
import { anyone, buyer, page, type Area, type Paths } from '../../route';
import { State } from '../../state';
import { points, pointsFor, pointsRules } from './ledger';

const PER_SHARE = 5;
const SHARES_PER_DAY = 5;

/** Shares that brought points on their latest day. */
const shares = new State((_: Customer) => ({ day: '', times: 0 }));

const paths: Paths = {
  'GET /pointsConfig': anyone((): SystemPointsConfigQueryResponse => pointsRules),
  'POST /customer/points/page': buyer<PageRequest>(({ customer, body }): CustomerPointsDetailPageResponse => ({
    customerPointsDetailVOPage: page(points.of(customer).records(), body),
  })),
  'POST /customer/points/share': buyer(({ customer }) => {
    const today = new Date().toDateString();
    const { day, times } = shares.of(customer);
    if (day === today && times >= SHARES_PER_DAY) return;
    shares.set(customer, { day: today, times: day === today ? times + 1 : 1 });
    points.of(customer).add(pointsFor.shareGoods, PER_SHARE);
  }),
};

export default { paths } satisfies Area;
