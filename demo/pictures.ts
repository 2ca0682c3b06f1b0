import { Hono } from 'hono';
import sharp from 'sharp';

/**
 * The shop's pictures are drawings, made when first asked for. A name says what is on it and in which colours:
 * "cement-3" is a bag of cement in the third tint. Drawings share a 400 x 400 space with the ground at 330.
 */
const tints = ['#e8590c', '#1971c2', '#2f9e44', '#c2255c', '#5f3dc4', '#0c8599', '#f08c00', '#495057'];

const shadow = (width: number, x = 200): string =>
  `<ellipse cx="${x}" cy="334" rx="${width / 2}" ry="13" fill="#1b2430" opacity=".16"/>`;

const wheel = (x: number, r = 24): string =>
  `<circle cx="${x}" cy="${332 - r}" r="${r}" fill="#2b2f36"/><circle cx="${x}" cy="${332 - r}" r="${r * 0.5}" fill="#c9ced6"/><circle cx="${x}" cy="${332 - r}" r="${r * 0.2}" fill="#7b828c"/>`;

const cab = (x: number, tint: string): string =>
  `<path d="M${x} 300v-86q0-12 12-12h38q10 0 15 9l19 40v49z" fill="${tint}"/><path d="M${x + 12} 214h34q5 0 8 5l14 30h-56z" fill="#cfe8f5"/><rect x="${x}" y="284" width="88" height="16" fill="#000" opacity=".16"/><rect x="${x + 70}" y="262" width="13" height="10" rx="3" fill="#ffe08a"/>`;

const scatter = (count: number, draw: (x: number, y: number, i: number) => string): string =>
  Array.from({ length: count }, (_, i) => {
    const along = ((i * 61) % 100) / 100;
    const up = ((i * 37) % 100) / 100;
    const height = (1 - Math.abs(along - 0.5) * 2) * 120;
    return draw(70 + along * 260, 322 - up * height * 0.92, i);
  }).join('');

const heap = (fill: string): string =>
  `<path d="M44 332q34-14 70-66 44-72 84-74 38 2 80 70 38 58 78 70z" fill="${fill}"/><path d="M198 192q38 2 80 70 38 58 78 70H246q-14-70-48-140z" fill="#000" opacity=".1"/>`;

const bag = (x: number, y: number, tint: string, turn = 0): string =>
  `<g transform="translate(${x} ${y}) rotate(${turn} 70 95)"><path d="M8 14q62-10 124 0l6 24q-6 60 0 118l-6 26q-62 9-124 0l-6-26q6-58 0-118z" fill="#f4efe6"/><path d="M138 38q-6 60 0 118l-6 26q-20 3-42 4 18-90 6-178 18 1 36 6z" fill="#000" opacity=".07"/><path d="M4 66q66 8 132 0v52q-66 8-132 0z" fill="${tint}"/><path d="M52 80h36l12 24H40z" fill="#fff" opacity=".92"/><path d="M14 22q56-8 112 0M14 176q56 8 112 0" stroke="#b8ad9a" stroke-width="3" stroke-dasharray="7 5" fill="none"/></g>`;

const drawings: Record<string, (tint: string) => string> = {
  mixer: (t) =>
    `${shadow(320)}<rect x="46" y="284" width="250" height="16" rx="4" fill="#3b414b"/><g transform="rotate(-13 165 215)"><path d="M62 196l40-44h112l46 36v52l-46 38H102l-40-40z" fill="#f1f3f5"/><path d="M102 152h30l-14 126h-16l-40-40v-42zM176 152h30l-14 126h-30z" fill="${t}"/><path d="M62 222h198v18l-46 38H102l-40-40z" fill="#000" opacity=".09"/></g><path d="M44 168l26 6-10 52-24 24z" fill="#5c6370"/><path d="M258 300v-46l18-14v60z" fill="#5c6370"/>${cab(286, t)}${wheel(92)}${wheel(148)}${wheel(322)}`,
  pump: (t) =>
    `${shadow(330)}<path d="M78 244l-26-150 128-46 88 108" fill="none" stroke="${t}" stroke-width="15" stroke-linejoin="round"/><path d="M78 244l-26-150 128-46 88 108v40" fill="none" stroke="#343a40" stroke-width="4" stroke-linejoin="round"/><circle cx="52" cy="94" r="10" fill="#343a40"/><circle cx="180" cy="48" r="10" fill="#343a40"/><rect x="42" y="262" width="250" height="38" rx="6" fill="#dfe3e8"/><rect x="42" y="282" width="250" height="18" fill="#3b414b"/><rect x="58" y="236" width="46" height="34" rx="5" fill="#5c6370"/>${cab(288, t)}${wheel(88)}${wheel(144)}${wheel(324)}`,
  cement: (t) => `${shadow(280)}${bag(60, 142, t, -5)}${bag(196, 140, t, 4)}${bag(128, 126, t)}`,
  powder: (t) =>
    `${shadow(200)}<path d="M120 96h160v138l-56 50h-48l-56-50z" fill="#eef1f4"/><path d="M224 96h56v138l-56 50z" fill="#000" opacity=".1"/><path d="M120 96q80-58 160 0z" fill="${t}"/><rect x="120" y="128" width="160" height="30" fill="${t}"/><path d="M134 232v100M266 232v100M134 290h132M134 332l132-84M266 332l-132-84" stroke="#5c6370" stroke-width="8"/><rect x="188" y="282" width="24" height="22" fill="#343a40"/>`,
  sand: () => `${shadow(330)}${heap('#e2bd7b')}${scatter(70, (x, y) => `<circle cx="${x}" cy="${y}" r="2.4" fill="#b98d46"/>`)}`,
  gravel: () =>
    `${shadow(330)}${heap('#98a0aa')}${scatter(64, (x, y, i) => `<path d="M${x - 12} ${y}l5-10 12-2 8 8-4 10-14 3z" fill="${['#c3c9d1', '#7f8894', '#aeb6c0', '#69727e'][i % 4]}"/>`)}`,
  rebar: (t) =>
    `${shadow(330)}<g transform="rotate(-9 200 260)">${Array.from({ length: 15 }, (_, i) => {
      const row = i < 5 ? 0 : i < 9 ? 1 : i < 12 ? 2 : i < 14 ? 3 : 4;
      const first = [0, 5, 9, 12, 14][row]!;
      const y = 300 - row * 19 + (i - first) * 0.1;
      const x = 36 + row * 9 + (i - first) * 19;
      return `<rect x="${x}" y="${y - (i - first) * 4}" width="240" height="15" rx="7" fill="${i % 2 ? '#8c95a1' : '#757e8a'}"/><path d="M${x + 12} ${y + 3 - (i - first) * 4}h216" stroke="#b9c0c9" stroke-width="3" stroke-dasharray="4 7"/><circle cx="${x + 7}" cy="${y + 7 - (i - first) * 4}" r="7.5" fill="#4c5461"/>`;
    }).join('')}<path d="M118 204q14 50 10 112M258 196q16 50 12 104" stroke="${t}" stroke-width="9" fill="none"/></g>`,
  brick: () =>
    `${shadow(300)}${[0, 1, 2, 3].map((row) =>
      [0, 1, 2].map((n) => {
        const x = 62 + n * 94 + (row % 2 ? 14 : 0) - (row % 2 && n === 2 ? 14 : 0);
        const y = 290 - row * 42;
        return `<rect x="${x}" y="${y}" width="88" height="38" rx="3" fill="${(row + n) % 3 ? '#c8553d' : '#b54a34'}"/><path d="M${x} ${y}l14-12h88l-14 12z" fill="#e07a5f"/><path d="M${x + 88} ${y}l14-12v38l-14 12z" fill="#93392a"/>`;
      }).join(''),
    ).join('')}`,
  block: () =>
    `${shadow(300)}${[[66, 246], [204, 246], [136, 158]].map(([x, y]) => `<path d="M${x} ${y}h120v84H${x}z" fill="#c5cbd3"/><path d="M${x} ${y}l20-18h120l-20 18z" fill="#e3e7eb"/><path d="M${x! + 120} ${y}l20-18v84l-20 18z" fill="#98a1ad"/><rect x="${x! + 16}" y="${y! + 20}" width="36" height="46" rx="5" fill="#8a93a0"/><rect x="${x! + 68}" y="${y! + 20}" width="36" height="46" rx="5" fill="#8a93a0"/>`).join('')}`,
  pipe: (t) =>
    `${shadow(310)}${[[82, 288], [162, 288], [242, 288], [122, 220], [202, 220], [162, 152]].map(([x, y]) => `<path d="M${x} ${y! - 38}l76-26a38 38 0 0 1 34 66l-76 24z" fill="${t}"/><path d="M${x! + 20} ${y! + 32}l76-24a38 38 0 0 0 14-44l-76 24z" fill="#000" opacity=".16"/><circle cx="${x}" cy="${y}" r="38" fill="#fff"/><circle cx="${x}" cy="${y}" r="38" fill="${t}" opacity=".45"/><circle cx="${x}" cy="${y}" r="27" fill="#2b3340"/>`).join('')}`,
  barrel: (t) =>
    `${shadow(240)}${[[96, 0.92], [196, 1]].map(([x, s]) => `<g transform="translate(${x} ${332 - 190 * s!}) scale(${s})"><path d="M0 18h112v158q-56 26-112 0z" fill="${t}"/><path d="M76 18h36v158q-16 8-36 11z" fill="#000" opacity=".14"/><ellipse cx="56" cy="18" rx="56" ry="15" fill="#f1f3f5"/><circle cx="36" cy="17" r="6" fill="#495057"/><path d="M0 70q56 24 112 0M0 124q56 24 112 0" stroke="#fff" opacity=".55" stroke-width="6" fill="none"/><path d="M56 88l15 22a17 17 0 1 1-30 0z" fill="#fff"/></g>`).join('')}`,
  roll: (t) =>
    `${shadow(310)}${[[80, 282, 0], [80, 206, 24]].map(([x, y, d]) => `<path d="M${x! + d!} ${y! - 44}h190a44 44 0 0 1 0 88H${x! + d!}z" fill="${d ? '#343a40' : '#495057'}"/><path d="M${x! + d!} ${y! + 14}h230q-8 30-40 30H${x! + d!}z" fill="#000" opacity=".25"/><circle cx="${x! + d!}" cy="${y}" r="44" fill="#6c757d"/><circle cx="${x! + d!}" cy="${y}" r="32" fill="#495057"/><circle cx="${x! + d!}" cy="${y}" r="17" fill="#f4efe6"/><rect x="${x! + d! + 90}" y="${y! - 44}" width="60" height="88" fill="${t}"/>`).join('')}`,
  paint: (t) =>
    `${shadow(220)}<path d="M106 132h188l-14 186q-80 26-160 0z" fill="#f4f6f8"/><path d="M238 132h56l-14 186q-22 8-50 11z" fill="#000" opacity=".08"/><ellipse cx="200" cy="132" rx="94" ry="24" fill="#adb5bd"/><ellipse cx="200" cy="131" rx="82" ry="18" fill="${t}"/><path d="M110 186q90 26 180 0l-6 82q-84 24-168 0z" fill="${t}"/><path d="M106 140q-18 90 94 92 112-2 94-92" fill="none" stroke="#6c757d" stroke-width="5"/><path d="M246 138q6 60 15 58t5-60z" fill="${t}"/>`,
  digger: (t) =>
    `${shadow(330)}<rect x="74" y="282" width="190" height="50" rx="25" fill="#2b2f36"/>${[100, 142, 184, 238].map((x) => `<circle cx="${x}" cy="307" r="13" fill="#868e96"/>`).join('')}<rect x="84" y="208" width="170" height="66" rx="12" fill="${t}"/><path d="M156 208v-62q0-8 8-8h52l22 70z" fill="${t}"/><path d="M168 150h42l15 50h-57z" fill="#cfe8f5"/><path d="M232 222l68-128 62 92" fill="none" stroke="${t}" stroke-width="20" stroke-linejoin="round"/><path d="M340 176l40 8-4 52q-36 18-56-20z" fill="#343a40"/><rect x="84" y="252" width="170" height="22" fill="#000" opacity=".16"/>`,
  solar: () =>
    `${shadow(300)}<path d="M186 268h28v64h-28zM140 320h120v12H140z" fill="#868e96"/><path d="M96 92h262l-54 186H42z" fill="#e9ecef"/><path d="M104 100h242l-50 170H54z" fill="#1c4f9c"/><path d="M92 142h242M79 185h242M66 228h242M164 100l-50 170M225 100l-50 170M285 100l-50 170" stroke="#8fb8ea" stroke-width="4"/><path d="M104 100h90L144 270H54z" fill="#fff" opacity=".12"/>`,
  charger: (t) =>
    `${shadow(230)}<rect x="122" y="74" width="130" height="258" rx="18" fill="#f8f9fa"/><path d="M214 74h20q18 0 18 18v222q0 18-18 18h-20z" fill="#000" opacity=".07"/><rect x="140" y="94" width="94" height="70" rx="8" fill="#22303f"/><path d="M192 100l-24 34h18l-8 26 26-36h-18z" fill="#51cf66"/><rect x="122" y="296" width="130" height="18" fill="${t}"/><path d="M252 190q56 0 48 66t-34 44" fill="none" stroke="#2b2f36" stroke-width="9"/><rect x="240" y="170" width="28" height="52" rx="8" fill="${t}"/>`,
  tester: (t) =>
    `${shadow(240)}<rect x="96" y="296" width="208" height="36" rx="6" fill="#495057"/><rect x="112" y="92" width="24" height="206" fill="#adb5bd"/><rect x="264" y="92" width="24" height="206" fill="#adb5bd"/><rect x="96" y="70" width="208" height="42" rx="8" fill="${t}"/><rect x="182" y="112" width="36" height="54" fill="#868e96"/><rect x="158" y="160" width="84" height="16" rx="3" fill="#495057"/><path d="M154 196h80v82h-80z" fill="#ced4da"/><path d="M154 196l14-12h80l-14 12z" fill="#f1f3f5"/><path d="M234 196l14-12v82l-14 12z" fill="#a3abb5"/><path d="M180 200l10 26-8 20 12 30" stroke="#6c757d" stroke-width="3" fill="none"/>`,
  gear: (t) =>
    `${shadow(230)}<g transform="translate(200 200)">${[0,1,2,3,4,5,6,7,8,9].map((n)=>`<rect x="-17" y="-132" width="34" height="40" rx="6" fill="#868e96" transform="rotate(${n*36})"/>`).join('')}<circle r="104" fill="#adb5bd"/><circle r="78" fill="${t}"/><circle r="44" fill="#f1f3f5"/>${[0,1,2,3,4].map((n)=>`<circle cy="-61" r="9" fill="#fff" transform="rotate(${n*72})"/>`).join('')}<path d="M0-104a104 104 0 0 1 0 208z" fill="#000" opacity=".08"/></g>`,
  bolt: (t) =>
    `${shadow(290)}${[[70,252,0.9],[96,150,1]].map(([x,y,s])=>`<g transform="translate(${x} ${y}) scale(${s})"><path d="M0 22l18-30h34v104H18L0 66z" fill="#868e96"/><path d="M18-8h34v104H18z" fill="#ced4da"/><rect x="52" y="16" width="166" height="56" rx="6" fill="#adb5bd"/><path d="M82 16l-10 56M102 16L92 72M122 16l-10 56M142 16l-10 56M162 16l-10 56M182 16l-10 56M202 16l-10 56" stroke="#6c757d" stroke-width="5"/><path d="M52 56h166v10q0 6-6 6H52z" fill="#000" opacity=".12"/><rect x="52" y="6" width="12" height="76" rx="3" fill="${t}"/></g>`).join('')}`,
  scaffold: (t) =>
    `${shadow(300)}<path d="M76 60v272M200 60v272M324 60v272" stroke="#868e96" stroke-width="11"/><path d="M64 92h272M64 184h272M64 276h272" stroke="${t}" stroke-width="11"/><path d="M76 184l124-92 124 92M76 276l124-92 124 92" stroke="#adb5bd" stroke-width="6" fill="none"/><path d="M60 170h280v13H60zM60 262h280v13H60z" fill="#d9a566"/>`,
};

const slogans = [
  ['商砼直供 准时到场', '每方价格透明 搅拌站直发'],
  ['管材钢材 一站配齐', '满额立减 厂家现货'],
  ['绿色能源 降本增效', '光伏储能方案 免费测算'],
  ['限时抢购 今日开抢', '水泥砂石 低至八折'],
] as const;

const banner = (t: string, drawing: string, [title, line]: readonly [string, string]): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1000 420"><defs><linearGradient id="g" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="${t}"/><stop offset="1" stop-color="#1d2b3a"/></linearGradient></defs><rect width="1000" height="420" fill="url(#g)"/><circle cx="780" cy="210" r="210" fill="#fff" opacity=".1"/><circle cx="780" cy="210" r="160" fill="#fff" opacity=".82"/><g fill="#fff" opacity=".13">${[0, 1, 2, 3, 4, 5, 6].map((i) => `<rect x="${i * 76}" y="${270 - ((i * 53) % 130)}" width="58" height="200"/>`).join('')}</g><g transform="translate(602 22) scale(.9)">${drawing}</g><g fill="#fff" font-family="sans-serif"><text x="52" y="176" font-size="54" font-weight="700">${title}</text><text x="54" y="236" font-size="29" opacity=".88">${line}</text></g></svg>`;

/** What a popup shows: a card with round corners. */
const offer = (t: string, drawing: string, [title, line]: readonly [string, string]): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 720 720"><defs><linearGradient id="o" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${t}"/><stop offset="1" stop-color="#1d2b3a"/></linearGradient></defs><rect width="720" height="720" rx="44" fill="url(#o)"/><g font-family="sans-serif" fill="#fff" text-anchor="middle"><text x="360" y="118" font-size="62" font-weight="700">${title}</text><text x="360" y="178" font-size="33" opacity=".88">${line}</text></g><circle cx="360" cy="412" r="205" fill="#fff" opacity=".94"/><g transform="translate(180 226) scale(.9)">${drawing}</g><rect x="210" y="628" width="300" height="64" rx="32" fill="#fff"/><text x="360" y="672" font-family="sans-serif" font-size="32" font-weight="700" text-anchor="middle" fill="${t}">立即查看</text></svg>`;

const services = [
  ['智慧物流', '车辆实时定位', '线路自动排程', '签收全程留痕'],
  ['绿色智能工厂', '粉尘废水零排放', '配比自动计量', '质量全程追溯'],
  ['技术服务', '配合比设计', '现场技术指导', '检测报告代办'],
  ['产业转型', '产线升级咨询', '固废资源化利用', '低碳认证辅导'],
  ['金融服务', '订单融资', '应收账款保理', '工程履约保险'],
  ['商砼报单', '选择供应商与标号', '填写浇筑部位与方量', '确认时间并提交'],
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

const photo = (t: string, index: number, drawing: string): string => {
  const ground = ['#fdf3ea', '#eaf2fb', '#edf7ee', '#f6f0fa', '#eef1f4'][index % 5]!;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 400"><defs><radialGradient id="b" cx=".5" cy=".42" r=".75"><stop offset="0" stop-color="#fff"/><stop offset="1" stop-color="${ground}"/></radialGradient></defs><rect width="400" height="400" fill="url(#b)"/><path d="M0 322h400v78H0z" fill="#1b2430" opacity=".045"/>${drawing}</svg>`;
};

function draw(name: string): string | undefined {
  const found = /^(?:(banner|poster|offer)-)?([a-z]+)-(\d+)$/.exec(name);
  if (!found) return undefined;
  const index = Number(found[3]);
  const tint = tints[index % tints.length]!;
  const kind = found[2]!;
  if (kind === 'logo') return logo(tint, index);
  if (kind === 'brand') return brand();
  if (kind === 'person') return person(tint);
  if (kind === 'paper') return paper(index);
  if (kind === 'medal') return medal(index);
  if (kind === 'perk') return perk(index);
  if (kind === 'earning') return earning(index);
  const drawing = Object.hasOwn(drawings, kind) ? drawings[kind] : undefined;
  if (!drawing) return undefined;
  if (found[1] === 'poster') return poster(tint, drawing(tint), services[index % services.length]!);
  if (found[1] === 'offer') return offer(tint, drawing(tint), slogans[index % slogans.length]!);
  return found[1] ? banner(tint, drawing(tint), slogans[index % slogans.length]!) : photo(tint, index, drawing(tint));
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
