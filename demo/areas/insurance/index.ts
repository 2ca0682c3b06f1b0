/*
 * Takes insurance intentions from visitors and customers, guarded by a picture with digits. The
 * client asks for a picture under a uuid of its own, then sends the form with that uuid and the
 * digits read; a match uses the answer up and puts the intention at the head of the shop's list.
 * Buyers page through their own entries, and the operator's desk shows the latest ones of
 * everybody. Both the answers and the intentions are kept per shop.
 */
import { randomInt } from 'node:crypto';

import { html } from 'hono/html';
import sharp from 'sharp';

import type { InsIntentionPageRequest, InsIntentionRequest, InsIntentionVO } from '../../../api/insurance/records';
import type { Page } from '../../../api/page';
import { customerNamed } from '../../accounts';
import type { Customer } from '../../customers';
import { plain } from '../../form';
import type { Desk } from '../../operator/desk';
import { anyone, buyer, page, Refusal, type Area, type Paths } from '../../route';
import type { Shop } from '../../shop';
import { State } from '../../state';

/** What the pictures ask for, by the installation that each was sent to. */
export const captchas = new State((_: Shop) => new Map<string, string>());

/**
 * The most answers that one shop remembers; beyond it the oldest picture can no longer be solved.
 */
const KEPT = 1000;

/** Visitors' ones have no owner. */
interface Intention extends InsIntentionVO {
  owner?: Customer;
}

/** Of the whole shop, the newest first. */
export const intentions = new State((_: Shop): Intention[] => []);

const refused = (message: string): Refusal => new Refusal('K-070010', message);

/** Phones draw no SVG. */
async function picture(answer: string): Promise<string> {
  // Digits stand 34 apart from x = 28, so four of them sit at 28, 62, 96 and 130 within the width
  // of 160. Each turns around its own place by -18 to 18 degrees, as the upper bound of
  // `randomInt` is exclusive.
  const letters = [...answer].map((digit, place) => {
    const turn = randomInt(-18, 19);
    return `<text x="${28 + place * 34}" y="${43 + randomInt(-5, 6)}" transform="rotate(${turn} ${28 + place * 34} 34)">${digit}</text>`;
  });
  const lines = Array.from({ length: 4 }, () => `<path d="M0 ${randomInt(60)}Q80 ${randomInt(60)} 160 ${randomInt(60)}"/>`);
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="160" height="60"><rect width="160" height="60" fill="#eef3fa"/><g fill="none" stroke="#9bb4d3" stroke-width="2">${lines.join('')}</g><g font-family="sans-serif" font-size="38" font-weight="700" text-anchor="middle" fill="#2457a5">${letters.join('')}</g></svg>`;
  return `data:image/png;base64,${(await sharp(Buffer.from(svg)).png().toBuffer()).toString('base64')}`;
}

const news = [
  '张**成功登记混凝土搅拌车保险，节省保费1280元',
  '李**完成泵车续保',
  '恒远路桥车队12辆搅拌车统一投保',
  '王**登记私家车保险',
  '人保专员已联系北辰建工集团，三个工作日内出单',
];

const paths: Paths = {
  'GET /insIntention/kaptcha': anyone(async ({ shop, query }): Promise<string> => {
    const { uuid = '' } = query;
    // The uuid becomes a key of the map, so its length and characters are limited; a missing one
    // is '' and fails too.
    if (!/^[\w-]{1,64}$/.test(uuid)) throw refused('参数错误');
    const kept = captchas.of(shop);
    // From 1000 to 9999, hence four digits, which is what the picture has room for.
    const answer = String(randomInt(1000, 10_000));
    // Setting a key that a Map already has keeps its old place. Deleting it first moves a renewed
    // picture to the end, so the first key is the one asked for longest ago.
    kept.delete(uuid);
    kept.set(uuid, answer);
    if (kept.size > KEPT) kept.delete(kept.keys().next().value!);
    return picture(answer);
  }),
  'GET /insurance/scroll': anyone((): string[] => news),
  'POST /insIntention/add': anyone<Partial<InsIntentionRequest>>(({ shop, body, token }) => {
    const { name = '', mobile = '', uuid = '', code = '' } = plain(body, { name: '', mobile: '', uuid: '', code: '' });
    // Checked before the code, so a mistyped phone number doesn't use up the picture.
    if (!name.trim() || !/^1\d{10}$/.test(mobile)) throw refused('请填写联系人和手机号');
    if (!code || captchas.of(shop).get(uuid) !== code) throw refused('验证码错误');
    captchas.of(shop).delete(uuid);
    add(shop, { name, mobile, owner: shop.customers.byToken(token) });
  }),
  'POST /insIntention/page': buyer<InsIntentionPageRequest>(({ shop, customer, body }): Page<InsIntentionVO> => {
    const wanted = typeof body.insCode === 'string' ? body.insCode.trim().toUpperCase() : '';
    // An empty search text is part of every `insCode`, so it finds all of the buyer's own.
    const own = intentions.of(shop).filter(({ owner, insCode }) => owner === customer && insCode?.includes(wanted));
    // The owner is a whole customer record and is taken out before the answer leaves.
    return page(own.map(({ owner: _, ...one }) => one), body);
  }),
};

function add(shop: Shop, one: Omit<Intention, 'id' | 'insCode'>): void {
  const all = intentions.of(shop);
  // Numbers stay unique only while nothing is removed from the list. In a shop opened in 2024 the
  // third entry gets BX2024000003.
  const id = all.length + 1;
  all.unshift({ ...one, id, insCode: `BX${new Date(shop.openedAt).getFullYear()}${String(id).padStart(6, '0')}` });
}

const people = [['周建国', '13800000001'], ['刘工', '13800001034'], ['韩队长', '13800000765'], ['孟师傅', '13800002217']] as const;

function seed(shop: Shop): void {
  for (let count = 0; count < 13; count += 1) {
    const [name, mobile] = people[count % people.length]!;
    add(shop, { name, mobile, owner: customerNamed(shop, 'buyer') });
  }
  // Added last, so it heads the list.
  add(shop, { name: '王海', mobile: '13800000007', owner: customerNamed(shop, 'company') });
}

const desk: Desk = {
  title: 'Insurance intentions',
  show: (shop) =>
    html`${intentions.of(shop).slice(0, 10).map(
      ({ insCode, name, mobile, owner }) => html`<div class="entry"><b>${insCode}</b> ${name}, ${mobile}<p class="quiet">${owner ? owner.name : 'Visitor'}</p></div>`,
    )}`,
  actions: {},
};

export default { paths, desk, seed } satisfies Area;
