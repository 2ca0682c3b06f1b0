import { generalTerms } from './general-agreement';
import { outline, type Paragraph } from './outline';

const title = 'margin:8px 0 16px;text-align:center;font-size:18px';
const heading = 'margin:16px 0 4px;font-size:15px';
const plain = 'margin:6px 0';

function html({ level, text }: Paragraph): string {
  if (level === '#') {
    // Some headings go on as the text of their section.
    const [head, rest = ''] = text.split('|');
    return rest ? `<p style="${heading}"><strong>${head}</strong>${rest}</p>` : `<h2 style="${heading}">${head}</h2>`;
  }
  if (level === '=') return `<p style="${plain}"><strong>${text}</strong></p>`;
  const indent = { '--': 28, '-': 14 }[level as string] ?? 0;
  return `<p style="${plain};padding-left:${indent}px">${text}</p>`;
}

/** An agreement as HTML. */
export const agreement = (name: string, preamble: readonly string[], terms: readonly Paragraph[]): string =>
  [`<h1 style="${title}">${name}</h1>`, ...preamble.map((text) => html({ level: '', text })), ...terms.map(html)].join('');

const openings = {
  login: ['用户协议', '尊敬的用户，您好！请您在注册或者登录以前，仔细阅读以下条款。'],
  registration: ['用户协议', '尊敬的用户，欢迎您注册！请您在注册以前，仔细阅读以下条款。'],
  company: ['企业用户注册协议', '尊敬的企业用户，欢迎您注册！请您在注册以前，仔细阅读以下条款。'],
} as const;

const general = outline(generalTerms, {
  '#': (section) => `${section}. `,
  '##': () => '',
  '-': (_section, _part, item) => `(${item}) `,
  '--': (_section, _part, _item, point) => `${String.fromCharCode(96 + point!)}. `,
});

/** What stands in for a shop's own agreement, as HTML. */
export function generalAgreement(occasion: keyof typeof openings): string {
  const [name, greeting] = openings[occasion];
  const preamble = [
    greeting,
    '本协议由本网站与使用本网站服务的用户共同订立。',
    '本协议自用户确认时起，对用户和本网站具有约束力。',
    '用户点击本协议下方的注册按钮并注册成功的，无论是否已经阅读上述条款，均视为接受本协议的全部内容。',
  ];
  return agreement(name, preamble, general);
}
