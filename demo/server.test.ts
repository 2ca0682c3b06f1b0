/** @jest-environment node */
import { customerNamed } from './accounts';
import { asking } from './ask';
import { ownDesks } from './operator/desks';
import { anyone, buyer, type Paths } from './route';
import { api, createServer } from './server';
import { Shop } from './shop';
import { Records } from './state';

const shop = new Shop({ baseUrl: 'http://localhost' });
const [first, second] = shop.customers.list();
const notes = new Records((one: { id: number }) => one.id, '没有这条记录');
notes.add(first!, { id: 7 });

const paths: Paths = {
  'GET /return/:rid': anyone(({ params }) => params.rid),
  'GET /return/:rid/items': anyone(() => 'items'),
  'GET /return/page': anyone(() => 'the page'),
  'GET /return/': anyone(() => 'all'),
  'POST /rows': anyone(({ body }) => ({ body, missing: undefined, rows: [{ a: 1 }, { a: undefined, b: [undefined] }], texts: ['x'] })),
  'GET /notes/:id': buyer(({ customer, params }) => notes.find(customer, params.id)),
};

const ask = async (name: string, { body, token = '' }: { body?: string; token?: string } = {}) => {
  const [method, path] = name.split(' ') as [string, string];
  const headers = { 'content-type': 'application/json', authorization: `Bearer ${token}` };
  return (await (await api(shop, paths).request(path, { method, headers, body })).json()) as { code: string; context: unknown };
};

test.each([
  ['/return/page', 'the page'],
  ['/return/page/', 'the page'],
  ['/return/R1', 'R1'],
  ['/return/R1/items', 'items'],
  ['/return', 'all'],
  ['/return/', 'all'],
])('%s is answered by the path that says it most exactly', async (path, answer) => {
  expect((await ask(`GET ${path}`)).context).toBe(answer);
});

test('what is missing is sent as null, and a request of null is an empty one', async () => {
  const rows = [{ a: 1, b: null }, { a: null, b: [null] }];
  expect((await ask('POST /rows', { body: 'null' })).context).toEqual({ body: {}, missing: null, rows, texts: ['x'] });
});

test("another customer's record is as good as missing", async () => {
  const [own, other] = [first!, second!].map((one) => shop.customers.openSession(one));
  expect((await ask('GET /notes/7', { token: own })).context).toEqual({ id: 7 });
  expect(await ask('GET /notes/7', { token: other })).toMatchObject({ code: 'K-000014', message: '没有这条记录' });
});

test("the operator's buttons reach their area, from pages of this computer only", async () => {
  const server = createServer(shop, { operator: true });
  const press = (origin: string, more = {}) => {
    const headers = { origin, 'content-type': 'application/x-www-form-urlencoded', ...more };
    return server.request('http://localhost/operator/switches/flip', { method: 'POST', headers, body: 'name=upgrade' });
  };
  expect((await press('http://elsewhere')).status).toBe(403);
  expect((await press('http://localhost', { 'x-forwarded-for': '203.0.113.7' })).status).toBe(404);
  expect(shop.switches.upgrade).toBe(false);
  expect((await press('http://localhost')).status).toBe(303);
  expect(shop.switches.upgrade).toBe(true);
});

test("the operator's page opens whatever becomes of the first accounts, which keep what is theirs", async () => {
  const shop = new Shop({ baseUrl: 'http://localhost' });
  const server = createServer(shop, { operator: true });
  const buyer = customerNamed(shop, 'buyer');
  buyer.account = '13900000099';
  const { context } = await asking(shop)<unknown[]>('GET /customer/accountList', undefined, shop.customers.openSession(buyer));
  expect([(await server.request('http://localhost/operator')).status, context.length]).toEqual([200, 2]);
  shop.customers.remove(buyer);
  expect((await server.request('http://localhost/operator')).status).toBe(200);
});

test.each([
  ['/login', true],
  ['POST /login/verification/:phone', false],
  ['/bff/login', true],
  ['/', true],
  [' ', false],
])('a fault laid on "%s" meets a login: %s', (path, isMet) => {
  ownDesks.faults!.actions!.lay!(shop, { path });
  expect(!!shop.takeFault('POST', '/login')).toBe(isMet);
  shop.faults.length = 0;
});
