import type { Id } from '../../api/client';
import { pourType, type DeclareBase, type DeclareOrderRequest, type DeclareOrderVO } from '../../api/declarations/records';
import type { GoodsInfo } from '../../api/goods/records';
import { sameId } from '../../api/ids';
import type { TradeItem } from '../../api/orders/records';
import { tip } from '../../core/msg';
import { shopNow } from '../../core/shop-time';
import { formatDate, formatMinute } from '../../core/util';
import { FormRegexUtil, trim } from '../../core/valid';

/** A declaration being written; texts as they were typed. */
export interface DeclareForm {
  declaration: DeclareOrderRequest;
  /** The goods that are declared: the line of the order that is due, or what has taken its place. */
  line?: TradeItem;
  /** What may take its place. */
  goods?: readonly GoodsInfo[];
  /** What the form began with, which passes: the buyer may not even see it. */
  given?: DeclareOrderRequest;
  /** The declaration that the form changes; absent for a new one. */
  declareId?: Id;
}

export const ofGoods = ({ goodsInfoId, goodsInfoName, goodsInfoImg, specText, marketPrice }: GoodsInfo): Partial<TradeItem> => ({
  skuId: goodsInfoId,
  skuName: goodsInfoName,
  pic: goodsInfoImg,
  specDetails: specText,
  originalPrice: marketPrice,
});

const ofDeclaration = ({ skuId, skuName, pic, specDetails, skuPrice }: DeclareOrderVO): Partial<TradeItem> => ({
  ...(skuId ? { skuId: String(skuId) } : null),
  skuName,
  pic,
  specDetails,
  originalPrice: skuPrice,
});

const lineOf = ({ tradeVO }: DeclareBase, change: Partial<TradeItem> = {}): TradeItem | undefined => {
  const [due] = tradeVO.tradeItems ?? [];
  return due && { ...due, ...change };
};

/** `volume`: set where the order has fixed it. */
export function newForm(base: DeclareBase, contact: Pick<DeclareOrderRequest, 'registrant' | 'registrantPhone'>, isFixed: boolean, chosen?: GoodsInfo): DeclareForm {
  const line = lineOf(base, chosen && ofGoods(chosen));
  return {
    declaration: {
      orderCode: base.orderCode,
      skuNo: line?.skuNo,
      deliveryTime: formatMinute(shopNow()),
      useTruck: 0,
      mortar: 0,
      pourType: `${pourType.crane}`,
      ...contact,
      ...(isFixed ? { skuNum: line?.num } : null),
    },
    line,
    goods: base.goodsInfoVOS,
  };
}

/** What belongs to the declaration that was copied, and not to the copy. */
const ownOnly = {
  declareId: null,
  code: null,
  productAuditTime: null,
  businessAuditTime: null,
  sentNumber: null,
  unsentNumber: null,
  vehicles: null,
  grandAmount: null,
  updateTime: null,
  updatePerson: null,
  billNo: null,
  billingFlag: null,
  reason: null,
} as const satisfies Partial<DeclareOrderRequest>;

/** The form for a declaration as the back-end has it. */
export const changeForm = (base: DeclareBase, known: DeclareOrderVO, declareId: Id, chosen?: GoodsInfo): DeclareForm => ({
  declaration: { ...known, declareId },
  line: lineOf(base, chosen ? ofGoods(chosen) : { ...ofDeclaration(known), num: Number(known.skuNum) }),
  goods: base.goodsInfoVOS,
  declareId,
});

/** `due`: what an order that fixes the volume has next, since each of its lines goes out once. */
export function copyForm(base: DeclareBase, known: DeclareOrderVO, due?: DeclareBase | null): DeclareForm {
  const line = due ? lineOf(due) : lineOf(base, ofDeclaration(known));
  return {
    declaration: { ...known, ...ownOnly, deliveryTime: formatMinute(shopNow()), customModel: known.customModel || null, ...(due && { skuNo: line?.skuNo, skuNum: line?.num }) },
    line,
    goods: base.goodsInfoVOS,
  };
}

const VOLUME = { required: true, regexType: 'onePointNumber', changeText: true } as const;

/** Tells what is wrong with a volume. */
export const isVolume = (volume: string): boolean => FormRegexUtil(volume, '方量', VOLUME);

function isAboveZero(volume: string): boolean {
  if (Number(volume)) return true;
  tip('方量不可为0');
  return false;
}

const textOf = (value: Id | null | undefined): string => trim(String(value ?? ''));

export const isPumped = ({ pourType: way }: Pick<DeclareOrderRequest, 'pourType'>): boolean => sameId(way, pourType.pump);

/** What is sent of the form; nothing once the buyer has been told what is wrong or missing. */
export function requestOf({ declaration, line, given }: DeclareForm, isFixed: boolean): DeclareOrderRequest | undefined {
  const position = textOf(declaration.position);
  const customModel = textOf(declaration.customModel);
  const registrant = textOf(declaration.registrant);
  const registrantPhone = textOf(declaration.registrantPhone);
  const remark = textOf(declaration.remark);
  const volume = textOf(declaration.skuNum);
  const isGiven = (field: 'registrant' | 'remark' | 'swell' | 'antifreeze') => !!textOf(declaration[field]) && declaration[field] === given?.[field];
  const isComplete =
    (isFixed || (isVolume(volume) && isAboveZero(volume))) &&
    FormRegexUtil(position, '浇筑部位', { required: true, maxLength: 40, changeText: true }) &&
    FormRegexUtil(textOf(declaration.pourType), '浇筑方式', { required: true }) &&
    (!isPumped(declaration) || FormRegexUtil(textOf(declaration.pumpTruckModel), '泵车型号', { required: true })) &&
    (isGiven('swell') || FormRegexUtil(declaration.swell, '膨胀剂', { maxLength: 40, changeText: true })) &&
    (isGiven('antifreeze') || FormRegexUtil(declaration.antifreeze, '防冻剂', { maxLength: 40, changeText: true })) &&
    FormRegexUtil(textOf(declaration.slump), '坍落度', { required: true }) &&
    (isGiven('registrant') || FormRegexUtil(registrant, '收货人', { required: true, minLength: 1, maxLength: 5, changeText: true })) &&
    FormRegexUtil(registrantPhone, '收货人联系方式', { required: true, regexType: 'mobile' }) &&
    (isGiven('remark') || FormRegexUtil(remark, '特殊要求', { minLength: 1, maxLength: 50, changeText: true })) &&
    FormRegexUtil(declaration.deliveryTime, '配送日期', { required: true });
  if (!isComplete) return undefined;
  return {
    ...declaration,
    position,
    customModel: customModel || null,
    registrant,
    registrantPhone,
    remark,
    pumpTruckModel: customModel ? null : declaration.pumpTruckModel,
    skuId: line?.skuId,
    skuPrice: line?.originalPrice,
    skuName: line?.skuName,
    specDetails: line?.specDetails,
    pic: line?.pic,
    deliveryTime: formatDate(declaration.deliveryTime),
  };
}

/** Whether a declaration is what was sent. One that is void, refused or cancelled by now brings no concrete. */
export const isAbout = (one: DeclareOrderVO, sent: DeclareOrderRequest): boolean =>
  ![6, 7, 8].some((state) => sameId(state, one.status)) &&
  one.skuName === sent.skuName &&
  one.position === sent.position &&
  Number(one.skuNum) === Number(sent.skuNum) &&
  sameId(one.skuNo, sent.skuNo) &&
  formatDate(one.deliveryTime) === sent.deliveryTime;
