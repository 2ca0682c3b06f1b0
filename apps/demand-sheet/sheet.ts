/*
 * Holds the rules of a demand sheet as functions without state of their own, for the store and the
 * views to share. refreshed brings the lines up to date, complaint decides whether the sheet may
 * go, and requestOf builds what is sent. isAbout then recognises a sent request among stored
 * sheets by buyer, project and the lines in the same order. requestOf relies on complaint having
 * passed, above all on there being at least one line.
 */
import type { DemandAddRequest, DemandConsignee, DemandDraft, DemandItem, DemandSheet, DemandSku } from '../../api/demands/records';
import type { GoodsInfo } from '../../api/goods/records';
import { sameId } from '../../api/ids';
import { supplierType as lines } from '../../api/orders/codes';
import { add, mul } from '../../core/money';
import { trim, ValidConst } from '../../core/valid';
import type { Address } from '../../zokit/checkout/records';
import { FindArea } from '../../zokit/form/area/find-area';

/** The form's fields, as typed. */
export type SheetForm = Required<NonNullable<DemandDraft['form']>>;

/**
 * What complaint and requestOf need to know, and no more.
 */
export interface Sheet {
  sku: readonly DemandSku[];
  /** Business line of the goods; 0 while it isn't known. */
  supplierType: number;
  /** Null: the customer has none. Absent: that isn't known. */
  defaultAddr?: Address | null;
  /**
   * The typed fields, such as buyer, contact and remark. The delivery address is in defaultAddr.
   */
  address: SheetForm;
}

/** A line that nobody has counted is for one piece. */
export const quantityOf = ({ buyCount }: DemandSku): number => buyCount ?? 1;

/** None while it is open to negotiation. */
export const priceOf = ({ priceNegotiable, salePrice }: DemandSku): number | undefined => (priceNegotiable ? undefined : salePrice);

/**
 * Adds up price times quantity with the money helpers, starting from 0, so an empty sheet costs 0.
 * One line of 30 at 0.1 comes to 3.
 */
export const estimate = (sku: readonly DemandSku[]): number =>
  sku.reduce((sum, line) => add(sum, mul(priceOf(line), quantityOf(line))), 0);

/** Least quantity of a line; 0 for none. */
export const leastOf = ({ count, miniPurchase }: DemandSku): number => count || miniPurchase || 0;

/** The lines with what the shop knows of them now. A link may name no more than their ids; what isn't found then is left out. */
export function refreshed(sku: readonly DemandSku[], goodsInfos: readonly GoodsInfo[]): DemandSku[] {
  // flatMap lets a line vanish by returning an empty list.
  return sku.flatMap((line) => {
    const known = goodsInfos.find(({ goodsInfoId }) => sameId(goodsInfoId, line.goodsInfoId));
    // A count of 0 becomes undefined here, because quantityOf falls back to 1 for a missing count
    // but would keep a 0.
    const own = { ...line, buyCount: line.buyCount || undefined };
    // A line that brings its own name can still be shown without the shop's answer; a bare id
    // can't.
    if (!known) return line.goodsInfoName ? own : [];
    const { count, stock, brandId, goodsInfoNo, goodsId, specText } = known;
    // The order of spreading decides who wins. The line's own fields, such as its price, go over
    // the shop's, then stock, least count and the ids are taken from the shop again. So {
    // goodsInfoId: 'a', buyCount: 3 } keeps its 3 and gains name, price and stock.
    return { ...known, ...own, count, stock, brandId, goodsInfoNo, goodsId, specText: specText || line.specText };
  });
}

/**
 * Trims the ends alone: ' 中基 建设 ' becomes '中基 建设'. reportNum passes through unchanged.
 */
const trimmed = (form: SheetForm): SheetForm => ({
  ...form,
  orderBuyer: trim(form.orderBuyer),
  contactName: trim(form.contactName),
  contactPhone: trim(form.contactPhone),
  projectName: trim(form.projectName),
  remark: trim(form.remark),
});

/**
 * Both limits must be met if set; 0 or absent means no limit. With count 2 and miniPurchase 5 a
 * quantity of 3 is too few, and an uncounted line is measured as 1.
 */
const isTooFew = (line: DemandSku): boolean => [line.count, line.miniPurchase].some((least) => !!least && quantityOf(line) < least);

/** The first thing that keeps a sheet from being sent. */
export function complaint({ sku, supplierType, defaultAddr, address }: Sheet): string | undefined {
  const isLease = supplierType === lines.lease;
  // Checking the trimmed texts makes a field of mere blanks count as empty. The checks below run
  // in the order in which the buyer is told.
  const { orderBuyer, contactName, contactPhone, projectName } = trimmed(address);
  if (!sku.length) return '请选择商品';
  // Stops for null and for an address not known yet alike.
  if (!isLease && !defaultAddr?.deliveryAddressId) return '请选择收货地址!';
  if (!orderBuyer) return isLease ? '请填写需求单位' : '请填写订货单位';
  if (!contactName) return '请填写联系人';
  if (!contactPhone) return '请填写联系电话';
  // Comes after the check for emptiness, so that a missing number gets its own message.
  if (!ValidConst.phone.test(contactPhone)) return '无效的手机号';
  if (!isLease && !projectName) return '请填写工程名称';
  return sku.some(isTooFew) ? '购买数量不能小于最小购买量' : undefined;
}

/**
 * Region ids may be strings, as in '110114', which becomes 110114; a missing one is sent as null.
 */
const code = (region: Address['areaId']): number | null => (region ? Number(region) : null);

/**
 * detailAddress joins the region names with the street, as in 北京市昌平区 + 站前路18号, so the region names
 * have to be loaded by then. Partial allows for a lease, which may have no address.
 */
function consigneeOf({ deliveryAddressId, consigneeName, consigneeNumber, deliveryAddress, provinceId, cityId, areaId }: Partial<Address>): DemandConsignee {
  return {
    areaId: code(areaId),
    cityId: code(cityId),
    provinceId: code(provinceId),
    detailAddress: FindArea.addressInfo(provinceId, cityId, areaId) + (deliveryAddress ?? ''),
    id: deliveryAddressId,
    name: consigneeName,
    phone: consigneeNumber,
    address: deliveryAddress,
  };
}

/**
 * A negotiable price gives an undefined originalPrice, which JSON leaves out. num falls back to 1
 * like the counter on the page.
 */
const itemOf = (line: DemandSku): DemandItem => ({
  brand: line.brandId,
  cateId: line.cateId,
  cateName: line.cateName,
  goodsCubage: line.goodsCubage,
  goodsWeight: line.goodsWeight,
  num: line.buyCount || 1,
  originalPrice: priceOf(line),
  pic: line.goodsInfoImg,
  skuId: line.goodsInfoId,
  skuName: line.goodsInfoName,
  skuNo: line.goodsInfoNo,
  specDetails: line.specText,
  spuId: line.goodsId,
  stock: line.stock,
  storeId: line.storeId,
  supplyPrice: line.supplyPrice,
  unit: line.goodsUnit,
  vendorId: line.vendorId,
  vendorAddressId: line.vendorAddressId,
});

/**
 * The first line's storeId stands for the whole sheet, so the lines must be of one store and the
 * list must not be empty. Both prices carry the same estimate.
 */
export function requestOf({ sku, defaultAddr, address }: Sheet): DemandAddRequest {
  // remark is renamed and reportNum taken out, since the request wants the latter beside
  // projectInfo and not within it.
  const { remark: remarks, reportNum, ...project } = trimmed(address);
  const totalPrice = estimate(sku);
  return {
    demand: {
      consignee: consigneeOf(defaultAddr ?? {}),
      demandItems: sku.map(itemOf),
      demandPrice: { goodsPrice: totalPrice, totalPrice },
      orderSource: 'APP',
      projectInfo: { ...project, remarks, enclose: '' },
      storeId: sku[0]!.storeId!,
      reportNum,
    },
  };
}

/** Whether a sheet is what was just sent. */
export const isAbout = ({ projectInfo, demandItems = [] }: DemandSheet, { demand: sent }: DemandAddRequest): boolean =>
  (projectInfo?.orderBuyer ?? '') === sent.projectInfo.orderBuyer &&
  (projectInfo?.projectName ?? '') === sent.projectInfo.projectName &&
  demandItems.length === sent.demandItems.length &&
  sent.demandItems.every(({ skuId, num }, place) => sameId(demandItems[place]!.skuId, skuId) && Number(demandItems[place]!.num) === num);
