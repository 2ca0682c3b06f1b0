/**
 * What the shop sells, as drawings in a 400 x 400 space with the ground at 330. Each takes the colour of its paint, label
 * or ribbon.
 */

const shadow = (width: number): string =>
  `<ellipse cx="200" cy="334" rx="${width / 2}" ry="13" fill="#1b2430" opacity=".16"/>`;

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

export const drawings = {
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
  brick: (t) =>
    `${shadow(300)}${[0, 1, 2, 3].map((row) =>
      [0, 1, 2].map((n) => {
        const x = 62 + n * 94 + (row % 2 ? 14 : 0) - (row % 2 && n === 2 ? 14 : 0);
        const y = 290 - row * 42;
        return `<rect x="${x}" y="${y}" width="88" height="38" rx="3" fill="${t}"/><rect x="${x}" y="${y}" width="88" height="38" rx="3" fill="#000" opacity="${(row + n) % 3 ? 0 : 0.08}"/><path d="M${x} ${y}l14-12h88l-14 12z" fill="${t}"/><path d="M${x} ${y}l14-12h88l-14 12z" fill="#fff" opacity=".3"/><path d="M${x + 88} ${y}l14-12v38l-14 12z" fill="${t}"/><path d="M${x + 88} ${y}l14-12v38l-14 12z" fill="#000" opacity=".25"/>`;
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
  // Steel, in other shapes than bars
  beam: (t) =>
    `${shadow(320)}${[[60, 262], [176, 262], [118, 174]].map(([x, y]) => `<path d="M${x} ${y}l70-30h104l-70 30z" fill="#b7bfc9"/><path d="M${x! + 104} ${y}l70-30v66l-70 30z" fill="#7b8490"/><path d="M${x} ${y}h104v14H${x! + 60}v38h44v14H${x}v-14h44v-38H${x}z" fill="#8f99a6"/><path d="M${x} ${y! + 14}h44v38H${x}zM${x! + 60} ${y! + 14}h44v38h-44z" fill="#4c5461"/>`).join('')}<path d="M122 176l70-30" stroke="${t}" stroke-width="8"/>`,
  tube: (t) =>
    `${shadow(320)}${[0, 1, 2, 3, 4, 5, 6, 7, 8].map((n) => [58 + (n % 3) * 72, 266 - Math.floor(n / 3) * 66]).map(([x, y]) => `<path d="M${x} ${y}l96-34h66l-96 34z" fill="#d5dbe2"/><path d="M${x! + 66} ${y}l96-34v62l-96 34z" fill="#8f99a6"/><rect x="${x}" y="${y}" width="66" height="62" fill="#b3bcc7"/><rect x="${x! + 10}" y="${y! + 10}" width="46" height="42" fill="#39414d"/>`).join('')}<path d="M58 196h216M58 262h216" stroke="${t}" stroke-width="6"/>`,
  sheet: (t) =>
    `${shadow(330)}${[0, 1, 2, 3, 4, 5].map((n) => `<path d="M40 ${306 - n * 17}l92-66h232l-92 66z" fill="${n === 5 ? '#c3cad3' : '#8f99a6'}"/><path d="M40 ${306 - n * 17}h232v12H40z" fill="#6d7682"/><path d="M272 ${306 - n * 17}l92-66v12l-92 66z" fill="#59616d"/>`).join('')}<path d="M96 205l80-50M140 205l80-50M184 205l80-50M228 205l80-50M104 178h196M140 154h200" stroke="#eef1f4" stroke-width="4" opacity=".7"/><path d="M150 221v102" stroke="${t}" stroke-width="9"/>`,
  coil: (t) =>
    `${shadow(260)}<ellipse cx="236" cy="220" rx="96" ry="112" fill="#59616d"/><path d="M170 108h66v224h-66z" fill="#7b8490"/>${[0, 1, 2, 3, 4, 5].map((n) => `<ellipse cx="${226 - n * 11}" cy="220" rx="96" ry="112" fill="none" stroke="${n % 2 ? '#a9b2bd' : '#7b8490'}" stroke-width="9"/>`).join('')}<ellipse cx="166" cy="220" rx="92" ry="108" fill="#98a2ae"/>${[84, 74, 64].map((r) => `<ellipse cx="166" cy="220" rx="${r}" ry="${r + 16}" fill="none" stroke="#6d7682" stroke-width="4"/>`).join('')}<ellipse cx="166" cy="220" rx="52" ry="66" fill="#39414d"/><path d="M150 108l80 3M150 332l80-3M72 220h44" stroke="${t}" stroke-width="11"/>`,
  mesh: (t) =>
    `${shadow(320)}${[0, 1, 2].map((layer) => `<g transform="translate(${layer * 12} ${-layer * 14})" stroke="${['#6d7682', '#8f99a6', '#b3bcc7'][layer]}" stroke-width="7" fill="none">${[0, 1, 2, 3, 4, 5].map((n) => `<path d="M${36 + n * 42} 322l86-170"/><path d="M${36 + n * 17} ${322 - n * 34}h${210}"/>`).join('')}</g>`).join('')}<path d="M52 300l24 10M250 132l26 8" stroke="${t}" stroke-width="12"/>`,
  // Wear parts of mixers and pumps
  liner: (t) =>
    `${shadow(290)}${[[0, 0], [96, -66]].map(([x, y]) => `<g transform="translate(${x} ${y})"><path d="M54 330q-6-112 96-176l84 46q-92 52-86 130z" fill="#8f99a6"/><path d="M54 330q-6-112 96-176l12 7q-96 62-90 169z" fill="#c3cad3"/><path d="M148 330q-6-78 86-130v18q-74 48-68 112z" fill="#59616d"/><g fill="#39414d"><circle cx="108" cy="300" r="10"/><circle cx="122" cy="244" r="10"/><circle cx="164" cy="200" r="10"/></g></g>`).join('')}<path d="M60 318h88" stroke="${t}" stroke-width="10"/>`,
  arm: (t) =>
    `${shadow(290)}<rect x="52" y="204" width="296" height="46" rx="23" fill="#8f99a6"/><rect x="52" y="204" width="296" height="18" rx="9" fill="#c3cad3"/>${[112, 200, 288].map((x, n) => `<g transform="rotate(${[-24, 16, -12][n]} ${x} 226)"><rect x="${x - 15}" y="112" width="30" height="222" rx="8" fill="#6d7682"/><rect x="${x - 27}" y="196" width="54" height="62" rx="9" fill="${t}"/><path d="M${x - 36} 96h72l-8 46h-56zM${x - 28} 304h56l8 40h-72z" fill="#a9b2bd"/></g>`).join('')}`,
  blade: (t) =>
    `${shadow(250)}<path d="M84 324l34-150q6-26 34-34l116-32q34-8 42 26l18 78q6 28-20 40L124 332z" fill="#98a2ae"/><path d="M84 324l34-150q6-26 34-34l116-32q16-4 27 4L168 150q-24 8-30 32l-30 146z" fill="#d5dbe2"/><path d="M124 332l184-80q26-12 20-40l-4-16q4 26-20 36L116 316z" fill="#59616d"/><g fill="#39414d"><ellipse cx="196" cy="190" rx="14" ry="17"/><ellipse cx="268" cy="170" rx="14" ry="17"/></g><path d="M150 290l148-62" stroke="${t}" stroke-width="12"/>`,
  filter: (t) =>
    `${shadow(200)}<path d="M120 96h160v214H120z" fill="#f4efe6"/>${Array.from({ length: 14 }, (_, n) => `<path d="M${126 + n * 11.4} 96v214" stroke="#cfc4ae" stroke-width="4"/>`).join('')}<path d="M236 96h44v214h-44z" fill="#000" opacity=".08"/><ellipse cx="200" cy="312" rx="92" ry="22" fill="${t}"/><path d="M108 88h184v20q-92 26-184 0z" fill="${t}"/><ellipse cx="200" cy="88" rx="92" ry="22" fill="#c3cad3"/><ellipse cx="200" cy="88" rx="48" ry="11" fill="#39414d"/>`,
  plate: (t) =>
    `${shadow(300)}<path d="M62 214q0-84 80-84h116q80 0 80 84t-80 104H142q-80-20-80-104z" fill="#59616d"/><path d="M62 202q0-84 80-84h116q80 0 80 84t-80 96H142q-80-12-80-96z" fill="#b3bcc7"/>${[136, 264].map((x) => `<circle cx="${x}" cy="208" r="58" fill="${t}"/><circle cx="${x}" cy="208" r="42" fill="#39414d"/><path d="M${x - 40} 196a42 42 0 0 1 80 0" fill="#59616d"/>`).join('')}<g fill="#6d7682"><circle cx="200" cy="138" r="9"/><circle cx="200" cy="280" r="9"/></g>`,
  ring: (t) =>
    `${shadow(240)}<ellipse cx="200" cy="240" rx="132" ry="88" fill="#59616d"/><path d="M68 196h264v44H68z" fill="#7b8490"/><ellipse cx="200" cy="196" rx="132" ry="88" fill="#c3cad3"/><ellipse cx="200" cy="196" rx="108" ry="70" fill="${t}"/><ellipse cx="200" cy="196" rx="86" ry="54" fill="#39414d"/><path d="M118 212a86 54 0 0 0 164 0v14a86 54 0 0 1-164 0z" fill="#98a2ae"/>`,
  piston: (t) =>
    `${shadow(220)}${[[246, t], [196, '#39414d'], [146, t]].map(([y, fill]) => `<path d="M96 ${y}v44q104 54 208 0v-44z" fill="${fill}"/><path d="M252 ${y}h52v44q-22 12-52 19z" fill="#000" opacity=".16"/><ellipse cx="200" cy="${y}" rx="104" ry="30" fill="${fill}"/><ellipse cx="200" cy="${y}" rx="104" ry="30" fill="#fff" opacity=".18"/>`).join('')}<ellipse cx="200" cy="144" rx="60" ry="16" fill="#c3cad3"/><ellipse cx="200" cy="144" rx="22" ry="7" fill="#39414d"/>`,
  hose: (t) =>
    `${shadow(300)}<path d="M92 120q-48 190 108 186 150-8 120-120-26-70-96-40-60 34-18 82" fill="none" stroke="#2b2f36" stroke-width="50" stroke-linecap="round"/><path d="M92 120q-48 190 108 186 150-8 120-120-26-70-96-40-60 34-18 82" fill="none" stroke="#59616d" stroke-width="34" stroke-linecap="round" stroke-dasharray="3 13"/><g transform="rotate(14 94 108)"><rect x="58" y="76" width="74" height="52" rx="6" fill="#b3bcc7"/><rect x="50" y="68" width="90" height="18" rx="6" fill="${t}"/></g>`,
  clamp: (t) =>
    `${shadow(240)}<circle cx="190" cy="212" r="102" fill="none" stroke="#6d7682" stroke-width="44"/><circle cx="190" cy="206" r="102" fill="none" stroke="#b3bcc7" stroke-width="40"/><circle cx="190" cy="206" r="84" fill="none" stroke="#59616d" stroke-width="5"/><rect x="172" y="84" width="36" height="44" rx="8" fill="#39414d"/><path d="M282 262l44-96q8-18 24-10t8 24l-46 100z" fill="${t}"/><circle cx="292" cy="262" r="20" fill="#39414d"/><circle cx="292" cy="262" r="8" fill="#c3cad3"/>`,
  elbow: (t) =>
    `${shadow(280)}<path d="M110 318V216q0-96 96-96h104" fill="none" stroke="#6d7682" stroke-width="92"/><path d="M100 318V216q0-106 106-106h104" fill="none" stroke="#a9b2bd" stroke-width="56"/><rect x="54" y="300" width="112" height="30" rx="7" fill="${t}"/><rect x="296" y="64" width="30" height="112" rx="7" fill="${t}"/><ellipse cx="330" cy="120" rx="14" ry="44" fill="#39414d"/>`,
  // Energy beside the panels and chargers
  inverter: (t) =>
    `${shadow(230)}<rect x="96" y="84" width="208" height="216" rx="18" fill="#f1f3f5"/><path d="M252 84h34q18 0 18 18v180q0 18-18 18h-34z" fill="#000" opacity=".07"/><rect x="126" y="112" width="148" height="62" rx="8" fill="#22303f"/><path d="M140 150q16-36 33 0t33 0 33 0" fill="none" stroke="#51cf66" stroke-width="6"/><rect x="126" y="196" width="148" height="10" rx="5" fill="${t}"/><g fill="#adb5bd">${[222, 238, 254].map((y) => `<rect x="126" y="${y}" width="148" height="7" rx="3"/>`).join('')}</g><g fill="#39414d">${[128, 172, 216, 252].map((x) => `<rect x="${x}" y="300" width="20" height="30" rx="4"/>`).join('')}</g>`,
  cabinet: (t) =>
    `${shadow(270)}<rect x="82" y="62" width="236" height="266" rx="10" fill="#e9ecef"/><path d="M200 72v246" stroke="#adb5bd" stroke-width="5"/><rect x="82" y="62" width="236" height="30" rx="10" fill="${t}"/><g fill="#adb5bd">${[230, 246, 262, 278, 294].map((y) => `<rect x="104" y="${y}" width="76" height="7" rx="3"/><rect x="220" y="${y}" width="76" height="7" rx="3"/>`).join('')}</g><path d="M152 112l-28 50h22l-12 40 40-54h-24l14-36z" fill="#51cf66"/><rect x="226" y="118" width="64" height="42" rx="5" fill="#22303f"/><rect x="184" y="186" width="7" height="34" fill="#59616d"/><rect x="209" y="186" width="7" height="34" fill="#59616d"/>`,
  battery: (t) =>
    `${shadow(260)}<path d="M126 142q0-46 46-46h56q46 0 46 46" fill="none" stroke="#39414d" stroke-width="18"/><rect x="74" y="136" width="252" height="186" rx="26" fill="${t}"/><rect x="74" y="256" width="252" height="66" rx="26" fill="#000" opacity=".18"/><rect x="104" y="166" width="104" height="64" rx="9" fill="#22303f"/><g fill="#51cf66">${[114, 136, 158, 180].map((x) => `<rect x="${x}" y="180" width="16" height="36" rx="3"/>`).join('')}</g><g fill="#f1f3f5"><circle cx="248" cy="198" r="21"/><circle cx="296" cy="198" r="14"/></g><g fill="#39414d"><circle cx="241" cy="194" r="4"/><circle cx="255" cy="194" r="4"/><rect x="238" y="204" width="20" height="4"/></g>`,
  clip: (t) =>
    `${shadow(250)}<path d="M84 300q18-92 46-92h34v-40h72v40h34q28 0 46 92h-50q-8-44-22-44h-88q-14 0-22 44z" fill="#a9b2bd"/><path d="M84 300q18-92 46-92h34v12h-26q-20 0-34 80zM164 168h72v14h-72z" fill="#d5dbe2"/><rect x="188" y="84" width="24" height="92" fill="#7b8490"/><path d="M188 96h24M188 110h24M188 124h24" stroke="#59616d" stroke-width="4"/><path d="M166 140h68l-10 26h-48z" fill="${t}"/><path d="M20 318h50l18-22h30v22h164v-22h30l18 22h50v14H20z" fill="#4dabf7"/>`,
  // Building site
  panel: (t) =>
    `${shadow(300)}<path d="M70 92l40-28h220l-40 28z" fill="#e3e7eb"/><path d="M290 92l40-28v220l-40 46z" fill="#868e96"/><rect x="70" y="92" width="220" height="238" fill="#ced4da"/><g fill="#adb5bd">${[0, 1, 2].map((row) => [0, 1].map((n) => `<rect x="${86 + n * 102}" y="${108 + row * 74}" width="86" height="58"/>`).join('')).join('')}</g><g fill="#39414d">${[104, 180, 256, 318].map((y) => `<circle cx="78" cy="${y}" r="4"/><circle cx="282" cy="${y}" r="4"/>`).join('')}</g><path d="M70 326h220" stroke="${t}" stroke-width="9"/>`,
  loader: (t) =>
    `${shadow(330)}<path d="M150 204h150q28 0 34 34l6 44H150z" fill="${t}"/><path d="M176 204v-74q0-10 10-10h66q10 0 14 10l24 74z" fill="${t}"/><path d="M190 134h58l20 62h-78z" fill="#cfe8f5"/><path d="M168 226l-66 20-16 44" fill="none" stroke="#39414d" stroke-width="17" stroke-linejoin="round"/><path d="M28 254l64 12q16 34-8 62H50q-20-22-22-74z" fill="#5c6370"/><path d="M28 254l64 12-2 14-60-10z" fill="#adb5bd"/>${wheel(176, 44)}${wheel(300, 44)}`,
  // Services
  bank: (t) =>
    `${shadow(300)}<path d="M56 148L200 66l144 82v20H56z" fill="${t}"/><circle cx="200" cy="124" r="19" fill="#fff"/><g fill="#e3e7eb">${[86, 156, 214, 284].map((x) => `<rect x="${x}" y="176" width="30" height="104"/>`).join('')}</g><rect x="66" y="280" width="268" height="22" fill="#adb5bd"/><rect x="48" y="302" width="304" height="28" fill="#868e96"/>${[0, 1, 2].map((n) => `<ellipse cx="322" cy="${316 - n * 16}" rx="42" ry="13" fill="#e67700"/><ellipse cx="322" cy="${311 - n * 16}" rx="42" ry="13" fill="#ffd43b"/>`).join('')}`,
  shield: (t) =>
    `${shadow(200)}<path d="M200 62l118 42v92q0 92-118 140Q82 288 82 196v-92z" fill="${t}"/><path d="M200 62l118 42v92q0 92-118 140z" fill="#000" opacity=".12"/><path d="M142 200l42 42 78-86" fill="none" stroke="#fff" stroke-width="25" stroke-linecap="round" stroke-linejoin="round"/>`,
} satisfies Record<string, (tint: string) => string>;

export type Drawing = keyof typeof drawings;
