/*
 * Checks which button a row offers, over the four ways a row can look. Facts are made by
 * goodsFacts as in the list itself, so reservation and stock are judged from the goods and the
 * appointment sale.
 */
import { goodsFacts } from '../../zokit/goods-list/facts';
import { actionOf } from './action';

const appointment = { appointmentSaleVOList: [{ id: 1, appointmentSaleGood: { goodsInfoId: 'a' } }] };
const distributed = { distributionGoodsAudit: 2 };

test.each([
  // goods, seen by a distributor, in an appointment sale -> buttons of small and big SKU rows, small and big goods rows
  ['common goods', {}, true, false, [null, 'add', 'add', 'add']],
  ['concrete', { supplierType: 1 }, true, false, [null, null, null, null]],
  ['distribution goods for buyers', distributed, false, false, [null, 'add', 'add', 'add']],
  ['distribution goods', distributed, true, false, ['share', 'share', 'share', 'share']],
  ['distribution goods, sold out', { ...distributed, stock: 0 }, true, false, [null, null, null, null]],
  ['distribution goods by appointment', distributed, true, true, [null, 'add', 'add', null]],
  ['distribution goods for points', { ...distributed, buyPoint: 5 }, true, true, [null, 'add', 'add', 'add']],
])('buttons of %s', (_, more, isDistributor, byAppointment, buttons) => {
  const goodsInfo = { goodsId: 'g', goodsInfoId: 'a', goodsInfoName: '', stock: 9, ...more } as never;
  const _otherProps = byAppointment ? appointment : undefined;
  // The order must match the table's columns: SKU rows come before goods rows, and within each the
  // small ones before the big ones.
  const shown = [false, true].flatMap((bySpu) => {
    // A goods row carries its SKUs as a list, a SKU row carries just the one.
    const facts = goodsFacts(bySpu ? { id: 'g', goodsInfos: [goodsInfo], _otherProps } : { id: 'a', goodsInfo, _otherProps })!;
    return [true, false].map((listView) => actionOf(facts, { bySpu, listView, isDistributor }));
  });
  expect(shown).toEqual(buttons);
});
