import { cache } from './cache';
import { fakeBackEnd } from './fake-back-end';
import { storage } from './storage';
import { VAS, VASConst } from './vas';

beforeEach(() => storage.removeItem(cache.VALUE_ADDED_SERVICES));

test('the booked services are asked for once, and decide about the enterprise settings', async () => {
  const iepSettingVO = { enterprisePriceName: '企业价' };
  const sent = fakeBackEnd({
    'GET /vas/setting/list': { context: { services: [{ serviceName: VASConst.IEP, serviceStatus: true }] } },
    'GET /vas/iep/setting/cache': { context: { iepSettingVO } },
  });
  expect(await VAS.fetchIepInfo()).toEqual({ isIepAuth: true, iepInfo: iepSettingVO });
  expect(await VAS.fetchVASStatus(VASConst.CRM)).toBe(false);
  expect(sent.map(({ to }) => to)).toEqual(['GET /vas/setting/list', 'GET /vas/iep/setting/cache']);
});

test('a refusal means no service, and is not kept', async () => {
  fakeBackEnd({ 'GET /vas/setting/list': { code: 'K-000009' } });
  expect(await VAS.fetchIepInfo()).toEqual({ isIepAuth: false, iepInfo: {} });
  expect(await storage.getItem(cache.VALUE_ADDED_SERVICES)).toBeNull();
});
