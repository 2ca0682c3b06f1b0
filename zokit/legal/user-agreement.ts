/*
 * Joins two openings, for logging in and for registering, with one outline of the site's terms,
 * which is numbered once as the module loads.
 */
import { config } from '../../core/config';
import { agreement } from './agreements';
import { outline } from './outline';
import { siteTerms } from './site-agreement';

/**
 * Item 2 of section 3 gets `3.2 `; parts show no number.
 */
const site = outline(siteTerms, {
  '#': (section) => `${section}. `,
  '##': () => '',
  '-': (section, _part, item) => `${section}.${item} `,
  '--': (_section, _part, _item, point) => `(${point}) `,
});

const siteName = 'Kestrova用户协议';
/**
 * Breaks off in mid-sentence; each opening adds its own word for the contract.
 */
const parties = `本协议是您与本网站的所有者${config.OWNER}（以下简称“Kestrova商城”）之间，就Kestrova商城网站的服务等有关事宜所订立的`;

/** The operator's user agreement, as HTML. */
export const userAgreement = agreement(
  siteName,
  [
    '尊敬的用户，您好！请您在注册或者使用本网站以前，仔细阅读以下条款。',
    `${parties}合同。您对本协议没有异议的，请勾选“用户协议”前面的标记，并继续注册或者登录。当您按下确认已阅读并同意用户协议的按钮时，本协议即对双方产生约束力。`,
  ],
  site,
);

/** Its two versions, for who logs in and for who registers. */
export const siteAgreement =
  userAgreement +
  agreement(
    siteName,
    [
      '尊敬的用户，欢迎您注册！请您在注册以前，仔细阅读以下条款。',
      `${parties}会员注册协议。您对本协议没有异议的，请继续注册。当您按下注册按钮时，本协议即对双方产生约束力。`,
    ],
    site,
  );
