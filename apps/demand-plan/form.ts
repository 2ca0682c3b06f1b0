import { sameId } from '../../api/ids';
import type { RequirementOrder } from '../../api/orders/projects';
import type { TradeItem, TradeVO } from '../../api/orders/records';
import type { CallOffLine, CallOffRequest } from '../../api/plans/records';
import { add, mul } from '../../core/money';
import { tip } from '../../core/msg';
import { formatDate } from '../../core/util';
import { FormRegexUtil } from '../../core/valid';

/** Goods in the form; `num` is the text that was typed. */
export interface FormLine extends CallOffLine {
  check: boolean;
  num: string;
}

/** What is chosen for a call-off. */
export interface CallOffForm {
  lines: readonly FormLine[];
  /** Pieces that each line can have at most, as far as that is known; the back-end judges. */
  limits: readonly (number | undefined)[];
}

/** Goods of the order as a line that isn't chosen yet. */
const lineOf = ({ skuNo = '', skuName, specDetails, levelPrice, pic, unit }: TradeItem, oid?: string): FormLine => ({
  oid,
  num: '',
  skuNo,
  goodsInfoName: skuName,
  specDetails,
  price: levelPrice,
  image: pic,
  unit,
  check: false,
});

export const newForm = ({ id, tradeItems = [] }: Partial<TradeVO>): CallOffForm => ({
  lines: tradeItems.map((item) => lineOf(item, id)),
  limits: tradeItems.map(({ num }) => num),
});

/** The lines of a call-off, and below them what else the order has. What they hold now can be called off again. */
export function formOf({ requireSkuItemList = [] }: RequirementOrder, tradeItems: readonly TradeItem[]): CallOffForm {
  const itemOf = (skuNo: string) => tradeItems.find((item) => sameId(item.skuNo, skuNo));
  const others = tradeItems.filter((item) => !requireSkuItemList.some((line) => sameId(line.skuNo, item.skuNo)));
  return {
    lines: [...requireSkuItemList.map((line) => ({ ...line, num: String(line.num ?? ''), check: true })), ...others.map((item) => lineOf(item, item.oid))],
    limits: [
      ...requireSkuItemList.map(({ skuNo, num }) => {
        const item = itemOf(skuNo);
        return item && add(item.num, num);
      }),
      ...others.map(({ num }) => num),
    ],
  };
}

const LABEL = '数量';

function isQuantity({ num }: FormLine): boolean {
  if (/^0+$/.test(num)) {
    tip('数量不可为0');
    return false;
  }
  return FormRegexUtil(num, LABEL, { required: true, regexType: 'number', changeText: true });
}

type Content = Omit<CallOffRequest, 'oid'>;

/** What is sent of the form; nothing once the buyer has been told what is wrong or missing. */
export function contentOf({ lines }: CallOffForm, tradeItems: readonly TradeItem[], demandDate: string): Content | undefined {
  const chosen = lines.filter(({ check }) => check);
  if (!chosen.length) return void tip('请选择商品');
  // Each wrong one tells.
  if (chosen.filter((line) => !isQuantity(line)).length) return undefined;
  if (!demandDate) return void tip('请选择日期');
  const { vendorId, vendorAddressId } = tradeItems.find(({ skuNo }) => sameId(skuNo, chosen[0]!.skuNo)) ?? tradeItems[0] ?? {};
  return { requireSkuItemList: chosen.map((line) => ({ ...line, totalPrice: mul(line.price, line.num) })), vendorId, vendorAddressId, demandDate: `${demandDate}:00` };
}

/** Whether a call-off is what was just sent. */
export const isAbout = ({ requireSkuItemList = [], deliveryDate }: RequirementOrder, sent: Content): boolean =>
  formatDate(deliveryDate) === sent.demandDate &&
  requireSkuItemList.length === sent.requireSkuItemList.length &&
  sent.requireSkuItemList.every((line, place) => sameId(line.skuNo, requireSkuItemList[place]!.skuNo) && Number(line.num) === Number(requireSkuItemList[place]!.num));
