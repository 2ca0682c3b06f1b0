import { goodsFacts } from '../goods-list/facts';
import { actionOf } from './goods-row';

const appointment = { appointmentSaleVOList: [{ id: 1, appointmentSaleGood: { goodsInfoId: 'a' } }] };
const distributed = { distributionGoodsAudit: 2 };

test.each([
  // goods, seen by a distributor, in an appointment sale -> what small and big SKU rows offer, then small and big goods rows
  ['common goods', {}, true, false, ['count', 'count', 'add', 'add']],
  ['concrete', { supplierType: 1 }, true, false, [null, null, null, null]],
  ['testing for distribution', { ...distributed, supplierType: 3 }, true, false, ['share', null, 'share', 'share']],
  ['distribution goods for buyers', distributed, false, false, ['count', 'count', 'add', 'add']],
  ['distribution goods, sold out', { ...distributed, stock: 0 }, true, false, [null, 'count', null, null]],
  ['distribution goods by appointment', distributed, true, true, ['count', 'count', 'add', null]],
])('%s', (_, more, isDistributor, byAppointment, offered) => {
  const goodsInfo = { goodsId: 'g', goodsInfoId: 'a', goodsInfoName: '', stock: 9, ...more } as never;
  const _otherProps = byAppointment ? appointment : undefined;
  const shown = [false, true].flatMap((bySpu) => {
    const facts = goodsFacts(bySpu ? { id: 'g', goodsInfos: [goodsInfo], _otherProps } : { id: 'a', goodsInfo, _otherProps })!;
    return [true, false].map((listView) => actionOf(facts, { bySpu, listView, isDistributor }));
  });
  expect(shown).toEqual(offered);
});
