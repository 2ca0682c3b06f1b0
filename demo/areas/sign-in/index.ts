/*
 * Lets a customer sign in once a day and rewards it with points and growth value. The list of
 * sign-in times is kept per customer and starts from the sign-in entries of the points ledger, so
 * earlier ones count too. The handlers read that one list: for the streak, for today's flag and
 * for the current month. Adding a sign-in changes the list in place, then books the rewards the
 * shop has switched on.
 */
import dayjs from 'dayjs';

import type {
  CustomerSignRecordAddResponse,
  CustomerSignRecordInitInfoResponse,
  CustomerSignRecordListResponse,
  SignRecord,
} from '../../../api/points/levels';
import { refusal, type Customer } from '../../customers';
import { accountOf } from '../../login-record';
import { buyer, type Area, type Paths } from '../../route';
import { State } from '../../state';
import { growth } from '../membership';
import { addGrowth } from '../membership/growth';
import { hasPoints } from '../points';
import { points, pointsFor } from '../points/ledger';

const reward = { signPoint: 5, growthValue: 2 };

/** Times of the sign-ins, newest first. Those of the past have left their points behind. */
const signIns = new State((customer: Customer): string[] =>
  points.of(customer).records().flatMap(({ serviceType, opTime }) => (serviceType === pointsFor.signIn ? [opTime] : [])),
);

const isOn = (day: dayjs.Dayjs) => (time: string) => dayjs(time).isSame(day, 'day');

/** Days in a row up to today, or up to yesterday as long as today may still follow. */
function streak(customer: Customer): number {
  // Looks days up by date, so the order of the list doesn't matter. Signed in yesterday and the
  // day before but not yet today, the count starts at yesterday and gives 2; with yesterday
  // missing as well it gives 0.
  const times = signIns.of(customer);
  let day = dayjs();
  if (!times.some(isOn(day))) day = day.subtract(1, 'day');
  let count = 0;
  for (; times.some(isOn(day)); day = day.subtract(1, 'day')) count += 1;
  return count;
}

const record = (signRecord: string): SignRecord => ({ signRecordId: String(Date.parse(signRecord)), signRecord });

const paths: Paths = {
  'GET /customer/signrecord/getUserInfo': buyer(({ shop, customer }): CustomerSignRecordInitInfoResponse => ({
    ...reward,
    customerVO: { ...accountOf(customer), signContinuousDays: streak(customer) },
    signFlag: signIns.of(customer).some(isOn(dayjs())),
    pointFlag: hasPoints(shop),
    growthFlag: growth.of(shop).isOpen,
  })),
  'GET /customer/signrecord/listByMonth': buyer(({ customer }): CustomerSignRecordListResponse => ({
    customerSignRecordVOList: signIns.of(customer).filter((time) => dayjs(time).isSame(dayjs(), 'month')).map(record),
  })),
  'GET /customer/signrecord/add/:terminal': buyer(({ shop, customer }): CustomerSignRecordAddResponse => {
    const times = signIns.of(customer);
    // Refuses before anything is written, so a second call on the same day leaves list, points and
    // growth as they were.
    if (times.some(isOn(dayjs()))) throw refusal('今天已经签到过了');
    // Goes to the front to keep the list newest first; the answer below relies on it by taking
    // `times[0]`.
    times.unshift(dayjs().format());
    if (hasPoints(shop)) points.of(customer).add(pointsFor.signIn, reward.signPoint);
    if (growth.of(shop).isOpen) addGrowth(customer, pointsFor.signIn, reward.growthValue);
    return { customerSignRecordVO: record(times[0]!) };
  }),
};

export default { paths } satisfies Area;
