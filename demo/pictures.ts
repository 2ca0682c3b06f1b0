import { Hono } from 'hono';
import sharp from 'sharp';

import { drawings, type Drawing } from './drawings';
import { tints } from './tints';

/**
 * The shop's pictures are drawings, made when first asked for. A name says what is on it and in which colour: "cement-3" is
 * a bag of cement with the third tint. What stands before it is the kind of picture, as in "banner-cement-3".
 */

type Slogan = readonly [title: string, line: string];

/** What advertisements say, by what they show. */
const slogans: readonly (readonly [kinds: string, ...Slogan])[] = [
  ['mixer pump', '商砼直供 准时到场', '每方价格透明 搅拌站直发'],
  ['cement powder sand gravel brick block', '水泥砂石 厂家直发', '整车到站 过磅结算'],
  ['rebar beam coil pipe', '管材钢材 一站配齐', '满额立减 厂家现货'],
  ['barrel roll paint', '防水涂料 免费试配', '技术员驻站 桶桶有检'],
  ['digger loader scaffold panel', '设备租赁 随叫随到', '含操作手 故障四小时换机'],
  ['tester', '工程检测 上门取样', '报告盖章 可查可验'],
  ['gear liner ring piston hose', '设备配件 现货直发', '装不上包退 当天发出'],
];
const sloganOf = (kind: string): Slogan => {
  const found = slogans.find(([kinds]) => kinds.split(' ').includes(kind));
  return found ? [found[1], found[2]] : ['绿色能源 降本增效', '光伏储能方案 免费测算'];
};

/** A strip over a page. What is cut off at its edges holds no text. */
const banner = (t: string, drawing: string, [title, line]: Slogan, height: number): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1000 ${height}"><defs><linearGradient id="g" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="${t}"/><stop offset="1" stop-color="#1d2b3a"/></linearGradient></defs><rect width="1000" height="${height}" fill="url(#g)"/><g transform="translate(0 ${(height - 420) / 2})"><circle cx="760" cy="210" r="210" fill="#fff" opacity=".1"/><circle cx="760" cy="210" r="160" fill="#fff" opacity=".9"/><g fill="#fff" opacity=".13">${[0, 1, 2, 3, 4, 5, 6].map((i) => `<rect x="${i * 76}" y="${290 - ((i * 53) % 130)}" width="58" height="260"/>`).join('')}</g><g transform="translate(612 56) scale(.74)">${drawing}</g><g fill="#fff" font-family="sans-serif"><text x="84" y="196" font-size="54" font-weight="700">${title}</text><text x="86" y="256" font-size="30" opacity=".9">${line}</text></g></g></svg>`;

/** What a popup shows: a card with round corners. */
const offer = (t: string, drawing: string, [title, line]: Slogan): string => {
  // In two lines, so that the upper right corner stays free for a code or a mark.
  const [first, second] = title.split(' ');
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 720 720"><defs><linearGradient id="o" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${t}"/><stop offset="1" stop-color="#1d2b3a"/></linearGradient></defs><rect width="720" height="720" rx="44" fill="url(#o)"/><g font-family="sans-serif" fill="#fff"><text x="56" y="112" font-size="68" font-weight="700">${first}</text><text x="56" y="196" font-size="68" font-weight="700">${second}</text><text x="58" y="250" font-size="32" opacity=".9">${line}</text></g><circle cx="470" cy="446" r="196" fill="#fff" opacity=".95"/><g transform="translate(302 266) scale(.84)">${drawing}</g><rect x="56" y="600" width="240" height="68" rx="34" fill="#fff"/><text x="176" y="645" font-family="sans-serif" font-size="33" font-weight="700" text-anchor="middle" fill="${t}">立即查看</text></svg>`;
};

const services = [
  ['智慧物流', '车辆实时定位', '线路自动排程', '签收全程留痕'],
  ['绿色智能工厂', '粉尘废水零排放', '配比自动计量', '质量全程追溯'],
  ['技术服务', '配合比设计', '现场技术指导', '检测报告代办'],
  ['产业转型', '产线升级咨询', '固废资源化利用', '低碳认证辅导'],
  ['金融服务', '订单融资', '应收账款保理', '工程履约保险'],
  ['商砼报单', '选择供应商与标号', '填写浇筑部位与方量', '确认时间并提交'],
  ['工程保险', '一单保全部设备', '线上报案快速理赔', '专人上门查勘'],
] as const;

/** A tall page about one service, as its own client page shows it. */
const poster = (t: string, drawing: string, [title, ...points]: readonly string[]): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 750 1400"><defs><linearGradient id="p" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${t}"/><stop offset="1" stop-color="#1d2b3a"/></linearGradient></defs><rect width="750" height="1400" fill="url(#p)"/><g font-family="sans-serif"><text x="60" y="150" font-size="72" font-weight="700" fill="#fff">${title}</text><rect x="60" y="220" width="630" height="560" rx="28" fill="#fff" opacity=".94"/><g transform="translate(95 215) scale(1.4)">${drawing}</g>${points
    .map(
      (text, index) =>
        `<rect x="60" y="${830 + index * 170}" width="630" height="140" rx="24" fill="#fff" opacity=".14"/><circle cx="130" cy="${900 + index * 170}" r="34" fill="#fff"/><text x="130" y="${914 + index * 170}" font-size="38" font-weight="700" text-anchor="middle" fill="${t}">${index + 1}</text><text x="196" y="${915 + index * 170}" font-size="40" fill="#fff">${text}</text>`,
    )
    .join('')}</g></svg>`;

const logo = (t: string, shape: number): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 400"><rect width="400" height="400" fill="${t}"/>${
    [
      '<path d="M90 290V170l110-70 110 70v120h-64v-76h-92v76z" fill="#fff"/>',
      '<path d="M80 280l120-180 120 180h-58l-62-96-62 96z" fill="#fff"/><circle cx="200" cy="270" r="24" fill="#fff"/>',
      '<path d="M92 110h84v84H92zM224 110h84v84h-84zM92 226h84v84H92z" fill="#fff"/><circle cx="266" cy="268" r="42" fill="#fff"/>',
      '<path d="M200 80l104 60v120l-104 60-104-60V140z" fill="none" stroke="#fff" stroke-width="28"/><circle cx="200" cy="200" r="38" fill="#fff"/>',
    ][shape % 4]
  }</svg>`;

/** The shop's own mark with its name. */
const brand = (): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 200"><rect x="20" y="30" width="140" height="140" rx="34" fill="#ff6600"/><path d="M70 64v72M70 108l44-44M84 96l34 40" fill="none" stroke="#fff" stroke-width="17" stroke-linecap="round" stroke-linejoin="round"/><text x="188" y="128" font-family="sans-serif" font-size="82" font-weight="700" fill="#1f2329">Kestrova</text></svg>`;

const person = (t: string): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 400"><rect width="400" height="400" fill="#e9eef4"/><path d="M64 400q8-118 136-118t136 118z" fill="${t}"/><circle cx="200" cy="196" r="76" fill="#f2c9a1"/><path d="M112 182q0-94 88-94t88 94z" fill="#f59f00"/><rect x="98" y="174" width="204" height="18" rx="9" fill="#e67700"/></svg>`;

/** Badges of member levels, each brighter than the last. */
const medal = (index: number): string => {
  const [light, dark] = [['#dfe5ec', '#a9b4c2'], ['#f2f5f9', '#8b9bb0'], ['#ffe9a8', '#e0a526'], ['#e9e4fb', '#7f6fc4'], ['#d3f3ff', '#2a8fd0']][index % 5]!;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 400"><path d="M120 40h60l40 120h-70zM280 40h-60l-40 120h70z" fill="${dark}"/><circle cx="200" cy="240" r="130" fill="${dark}"/><circle cx="200" cy="240" r="106" fill="${light}"/><path d="M200 168l22 46 50 7-36 35 9 50-45-24-45 24 9-50-36-35 50-7z" fill="${dark}"/></svg>`;
};

const perks = [
  '<path d="M70 130h260v52a22 22 0 0 0 0 44v52H70v-52a22 22 0 0 0 0-44z"/><path d="M158 240l84-74" stroke="#fff" stroke-width="14"/><circle cx="166" cy="176" r="13" fill="#fff"/><circle cx="234" cy="230" r="13" fill="#fff"/>',
  '<path d="M76 176h248v148H76zM64 122h272v44H64z"/><path d="M182 122h36v202h-36z" fill="#fff"/><path d="M200 122q-74-8-70-50 36-26 70 50 34-76 70-50 4 42-70 50z"/>',
  '<circle cx="200" cy="200" r="130"/><path d="M160 130l40 58 40-58M200 188v86M152 200h96M152 236h96" fill="none" stroke="#fff" stroke-width="18"/>',
  '<path d="M90 220v-20a110 110 0 0 1 220 0v20h30v70h-64v-90a76 76 0 0 0-152 0v90H60v-70z"/><path d="M308 290q-6 46-84 48v-20q54-2 60-28z"/>',
  '<path d="M50 130h180v140H50zM242 170h62l46 50v50H242z"/><circle cx="116" cy="282" r="30"/><circle cx="288" cy="282" r="30"/><circle cx="116" cy="282" r="12" fill="#fff"/><circle cx="288" cy="282" r="12" fill="#fff"/>',
  '<path d="M200 60l120 44v94q0 92-120 142Q80 290 80 198v-94z"/><path d="M146 200l40 40 72-78" fill="none" stroke="#fff" stroke-width="22"/>',
] as const;

/** What a member level brings, as a sign on a clear ground. */
const perk = (index: number): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 400"><g fill="#b0793a">${perks[index % perks.length]}</g></svg>`;

/** The distribution programme: strips that lead to its pages, heads of these, and posters with room for a code at the foot. */
const earnings = [
  [225, '邀请好友 一起赚', '好友下单，佣金到账'],
  [225, '买开店礼包 当分销员', '自用省钱，分享赚钱'],
  [225, '邀请好友 当分销员', '人人都能开自己的建材店'],
  [342, '邀请有礼', '好友每完成一单，您都有收益'],
  [342, '招募分销员', '邀请好友注册，开启您的小店'],
  [480, '开店礼包', '选一款礼包，付款后立即成为分销员'],
  [2000, '邀您一起买建材', '商砼、水泥、钢材，一站配齐'],
  [2000, '邀您加入分销', '零成本开店，分享就有收益'],
  [2000, '欢迎光临我的小店', '精选建材，厂家直发'],
] as const;

const coin = (x: number, y: number, r: number): string =>
  `<g transform="translate(${x} ${y}) scale(${r / 100})"><circle r="100" fill="#f59f00"/><circle r="80" fill="#ffd43b"/><path d="M-38-50L0 0l38-50M0 0v56M-34 6h68M-34 30h68" fill="none" stroke="#e67700" stroke-width="15"/></g>`;

const earning = (index: number): string => {
  const [height, title, line] = earnings[index % earnings.length]!;
  const isPoster = height > 1000;
  const coins = isPoster
    ? coin(500, 900, 190) + coin(250, 1120, 110) + coin(760, 1140, 130)
    : coin(850, height * 0.46, height * 0.3) + coin(700, height * 0.74, height * 0.14) + coin(960, height * 0.86, height * 0.12);
  const texts = isPoster
    ? `<g text-anchor="middle"><text x="500" y="440" font-size="104" font-weight="700">${title}</text><text x="500" y="555" font-size="52" opacity=".9">${line}</text></g>`
    : `<text x="56" y="${height * 0.5}" font-size="58" font-weight="700">${title}</text><text x="58" y="${height * 0.5 + 58}" font-size="32" opacity=".9">${line}</text>`;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1000 ${height}"><defs><linearGradient id="e" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#ff7a1a"/><stop offset="1" stop-color="${index % 3 === 1 ? '#c2255c' : '#d9480f'}"/></linearGradient></defs><rect width="1000" height="${height}" fill="url(#e)"/><circle cx="860" cy="${height * 0.4}" r="${Math.min(height, 1000) * 0.62}" fill="#fff" opacity=".1"/>${coins}<g fill="#fff" font-family="sans-serif">${texts}</g></svg>`;
};

const papers = ['营业执照', '安全生产许可证', '质量管理体系认证', '环境管理体系认证', '绿色建材产品认证', '检测机构资质认定', '商标注册证', '品牌授权书'] as const;

/** A certificate; number 0 is the business licence. */
export const paper = (index: number): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 420"><rect width="600" height="420" fill="#fdf8ec"/><rect x="14" y="14" width="572" height="392" fill="none" stroke="#c8a45c" stroke-width="6"/><rect x="26" y="26" width="548" height="368" fill="none" stroke="#c8a45c"/><circle cx="300" cy="72" r="24" fill="#c92a2a"/><path d="M300 54l5 12h13l-10 8 4 13-12-8-12 8 4-13-10-8h13z" fill="#ffd43b"/><text x="300" y="148" font-family="sans-serif" font-size="42" font-weight="700" letter-spacing="12" text-anchor="middle" fill="#2b2f36">${papers[index % papers.length]}</text><g fill="#b9b2a0">${[190, 222, 254, 286, 318].map((y, i) => `<rect x="70" y="${y}" width="64" height="12"/><rect x="150" y="${y}" width="${[250, 180, 220, 300, 200][i]}" height="12" opacity=".55"/>`).join('')}</g><circle cx="474" cy="318" r="46" fill="none" stroke="#c92a2a" stroke-width="5" opacity=".75"/></svg>`;

const photo = (index: number, drawing: string): string => {
  const ground = ['#fdf3ea', '#eaf2fb', '#edf7ee', '#f6f0fa', '#eef1f4'][index % 5]!;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 400"><defs><radialGradient id="b" cx=".5" cy=".42" r=".75"><stop offset="0" stop-color="#fff"/><stop offset="1" stop-color="${ground}"/></radialGradient></defs><rect width="400" height="400" fill="url(#b)"/><path d="M0 322h400v78H0z" fill="#1b2430" opacity=".045"/>${drawing}</svg>`;
};

/** A closer look, as the second picture of a goods. */
const detail = (t: string, drawing: string): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 400"><rect width="400" height="400" fill="#f6f7f9"/><g transform="translate(-130 -150) scale(1.6)">${drawing}</g><path d="M0 316h400v84H0z" fill="#1d2b3a" opacity=".82"/><rect x="24" y="342" width="6" height="32" fill="${t}"/><g font-family="sans-serif" fill="#fff"><text x="44" y="354" font-size="23" font-weight="700">细节实拍</text><text x="44" y="380" font-size="15" opacity=".85">实物拍摄 以到货为准</text></g></svg>`;

const promises = ['商家认证，资质可查', '明码标价，没有附加费用', '专人跟进，进度可查', '支持开票，售后有保障'] as const;

/** What the seller stands for, as the last picture of a goods. */
const promise = (t: string, drawing: string): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 400"><rect width="400" height="400" fill="#fff"/><rect width="400" height="120" fill="#1d2b3a"/><g transform="translate(262 2) scale(.31)"><circle cx="200" cy="190" r="176" fill="#fff"/><g transform="translate(40 32) scale(.8)">${drawing}</g></g><g font-family="sans-serif"><text x="28" y="62" font-size="29" font-weight="700" fill="#fff">放心采购</text><text x="28" y="92" font-size="16" fill="#fff" opacity=".8">四项承诺，全程保障</text>${promises
    .map((text, place) => `<circle cx="46" cy="${164 + place * 58}" r="15" fill="#ff6600"/><path d="M39 ${164 + place * 58}l5 6 10-12" fill="none" stroke="#fff" stroke-width="4"/><text x="76" y="${171 + place * 58}" font-size="21" fill="#1f2329">${text}</text>`)
    .join('')}</g><path d="M0 392h400v8H0z" fill="${t}"/></svg>`;

/** As a buyer takes it on the building site. */
const site = (index: number, drawing: string): string => {
  const [sky, ground] = [['#cfe3f3', '#b9a88f'], ['#f6dcc0', '#a8967d'], ['#dfe5ea', '#9c9588'], ['#bcd8ee', '#c4b59b']][index % 4]!;
  const towers = [0, 1, 2, 3, 4].map((n) => `<rect x="${n * 88 - ((index * 23) % 60)}" y="${110 + ((n * 47 + index * 31) % 90)}" width="62" height="220"/>`).join('');
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 400"><rect width="400" height="400" fill="${sky}"/><g fill="#1b2430" opacity=".13">${towers}<path d="M${300 - index * 20} 40h8v290h-8zM${230 - index * 20} 58h150v6H${230 - index * 20}z"/></g><path d="M0 300q200-18 400 0v100H0z" fill="${ground}"/><g transform="translate(${30 + (index % 3) * 14} ${62 + (index % 2) * 16}) scale(${0.84 - (index % 3) * 0.06})">${drawing}</g></svg>`;
};

/** Pictures of their own, which show no goods. */
const others: Readonly<Record<string, (tint: string, index: number) => string>> = {
  logo, brand, person,
  paper: (_, index) => paper(index),
  medal: (_, index) => medal(index),
  perk: (_, index) => perk(index),
  earning: (_, index) => earning(index),
};

/** What a drawing of goods can be put into, by the beginning of the picture's name. */
const frames: Readonly<Record<string, (tint: string, drawing: string, kind: string, index: number) => string>> = {
  banner: (tint, drawing, kind) => banner(tint, drawing, sloganOf(kind), 420),
  advert: (tint, drawing, kind) => banner(tint, drawing, sloganOf(kind), 467),
  offer: (tint, drawing, kind) => offer(tint, drawing, sloganOf(kind)),
  poster: (tint, drawing, _, index) => poster(tint, drawing, services[index % services.length]!),
  detail,
  promise,
};

function draw(name: string): string | undefined {
  const [, frame, scene, kind = '', number] = /^(?:([a-z]+)(\d?)-)?([a-z]+)-(\d+)$/.exec(name) ?? [];
  const index = Number(number);
  const tint = tints[index % tints.length]!;
  if (!frame && Object.hasOwn(others, kind)) return others[kind]!(tint, index);
  const drawing = Object.hasOwn(drawings, kind) ? drawings[kind as Drawing](tint) : undefined;
  if (!drawing) return undefined;
  if (!frame) return photo(index, drawing);
  if (frame === 'site') return site(Number(scene), drawing);
  return Object.hasOwn(frames, frame) ? frames[frame]!(tint, drawing, kind, index) : undefined;
}

const MOST_KEPT = 600;

/** The latest drawings, oldest first. */
const made = new Map<string, Promise<Buffer>>();

/** "/pic/cement-3.png", in the width that an "x-oss-process" query asks for. */
export function pictures(): Hono {
  const app = new Hono();
  app.get('/:file', async (c) => {
    const svg = draw(c.req.param('file').replace(/\.png$/, ''));
    if (!svg) return c.notFound();
    const asked = Number(/w_(\d+)/.exec(c.req.query('x-oss-process') ?? '')?.[1]);
    const width = Math.min(Math.max(asked || 800, 40), 1200);
    const key = `${c.req.param('file')}@${width}`;
    const drawn = made.get(key) ?? sharp(Buffer.from(svg), { density: 192 }).resize({ width }).png({ palette: true, colours: 128 }).toBuffer();
    made.delete(key);
    made.set(key, drawn);
    if (made.size > MOST_KEPT) made.delete(made.keys().next().value!);
    c.header('Cache-Control', 'public, max-age=86400');
    return c.body(new Uint8Array(await drawn), 200, { 'Content-Type': 'image/png' });
  });
  return app;
}
