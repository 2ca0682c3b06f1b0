import { withChanges } from './changes';

const loaded = { name: '周建国', phone: '13800000001', city: 1, street: '滨河路1号' };

test.each([
  ['the other phone changed the number, this one the name', { phone: '13900000002' }, { name: '老周' }, { phone: '13900000002', name: '老周' }],
  ['both changed the same', { phone: '13900000002' }, { phone: '13700000003' }, { phone: '13700000003' }],
  ['one moved to another city, the other corrected the street', { city: 2, street: '人民路8号' }, { street: '滨河路1号乙' }, { city: 1, street: '滨河路1号乙' }],
  ['only the other one changed anything', { city: 2, street: '人民路8号' }, {}, { city: 2, street: '人民路8号' }],
])('%s', (_, elsewhere, here, expected) => {
  expect(withChanges({ ...loaded, ...elsewhere }, loaded, { ...loaded, ...here }, ['city', 'street'])).toEqual({ ...loaded, ...expected });
});
