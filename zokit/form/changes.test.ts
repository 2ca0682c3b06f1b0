import { ownChanges } from './changes';

const loaded = { name: '周建国', phone: '13800000001', city: 1, street: '滨河路1号' };

test.each([
  ['the other phone changed the number, this one the name', { phone: '13900000002' }, [{ name: '老周' }], { phone: '13900000002', name: '老周' }],
  ['both changed the same', { phone: '13900000002' }, [{ phone: '13700000003' }], { phone: '13700000003' }],
  ['one moved to another city, the other corrected the street', { city: 2, street: '人民路8号' }, [{ street: '滨河路1号乙' }], { city: 1, street: '滨河路1号乙' }],
  ['only the other one changed anything', { city: 2, street: '人民路8号' }, [], { city: 2, street: '人民路8号' }],
  ['given up again, after a try that was stored without an answer', { phone: '13900000002' }, [{ phone: '13900000002' }, { phone: loaded.phone }], {}],
])('what is sent where %s', (_, elsewhere, here, expected) => {
  const changes = ownChanges<typeof loaded>(['city', 'street']);
  const shown = here.reduce<typeof loaded>((form, change) => changes.add(form, change), changes.over(loaded));
  expect(shown).toEqual(Object.assign({}, loaded, ...here));
  expect(changes.over({ ...loaded, ...elsewhere })).toEqual({ ...loaded, ...expected });
});
