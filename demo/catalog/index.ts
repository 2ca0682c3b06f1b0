import type { SpuListResponse } from '../../api/goods/lists';
import { APPROVED, goodsStatus, labelType, ON_SHELF, type AppointmentSaleVO, type BookingSaleVO, type GoodsInfo } from '../../api/goods/records';
import { appointmentState, hasCompanyPrice, isOutOfStock, isPresale, unitPrice } from '../../api/goods/rules';
import { enterpriseCheckState } from '../../api/login/records';
import { storeState, type StoreState } from '../../api/stores/records';
import type { Customer } from '../customers';
import { makeArticle, money, type Article } from './articles';
import { concrete } from './concrete';
import { materials } from './materials';
import { labelsOf, promotionsAt, promotionsOf, type Promotion } from './promotions';
import { appointmentSales, bookingSales } from './sales';
import { fasteners, services } from './services';
import type { Shelf, Special } from './shelf';
import type { Store } from './stores';

const FLASH_SALE = 500;
const FIRST_FASTENER = 5001;

export type { Article } from './articles';

/** All goods of the shop and the sales they are in. Stock is kept on the SKUs themselves. */
export class Catalog {
  readonly articles: readonly Article[];
  /** One SKU for each case that the client treats in a way of its own. */
  readonly special: Readonly<Record<Special, GoodsInfo>>;
  readonly promotions: readonly Promotion[];
  readonly appointmentSales: readonly AppointmentSaleVO[];
  readonly bookingSales: readonly BookingSaleVO[];
  private readonly bySku = new Map<string, Article>();
  private madeFasteners?: readonly Article[];
  /** What came off the shelf with its store. */
  private readonly shut = new Map<number, readonly GoodsInfo[]>();

  /** `hasCompanyPrices`: the client shows them, so that they can be charged. */
  constructor(private readonly baseUrl: string, private readonly openedAt = Date.now(), private readonly hasCompanyPrices = () => true) {
    this.articles = this.make([...concrete, ...materials, ...services], 1001);
    this.promotions = promotionsAt(openedAt, this.articles);
    this.appointmentSales = appointmentSales(this.articles, openedAt);
    this.bookingSales = bookingSales(this.articles, openedAt);
    for (const { bookingSaleGoods: { goodsInfoId, bookingCount } } of this.bookingSales) {
      const sku = this.sku(goodsInfoId)!;
      if (bookingCount) sku.stock = Math.min(sku.stock!, bookingCount);
    }
    for (const { terms, goodsInfos } of this.articles) {
      for (const sku of goodsInfos) {
        sku.marketingLabels = terms.flash ? [{ marketingId: FLASH_SALE, marketingType: labelType.flashSale }] : labelsOf(sku, this.promotions);
      }
    }
    const specials = this.articles.flatMap(({ terms, goodsInfos }) => (terms.special ? [[terms.special, goodsInfos[0]!] as const] : []));
    this.special = Object.fromEntries(specials) as Record<Special, GoodsInfo>;
  }

  /** The first goods of all shelves come first, so that a list of everything starts mixed. */
  private make(shelves: readonly Shelf[], firstNumber: number): Article[] {
    const articles = shelves
      .flatMap((shelf) => shelf.rows.map((row, place) => ({ shelf, row, place })))
      .sort((a, b) => a.place - b.place)
      .map(({ shelf, row }, index) => makeArticle(firstNumber + index, shelf, row, this.baseUrl, this.openedAt));
    for (const article of articles) for (const sku of article.goodsInfos) this.bySku.set(sku.goodsInfoId, article);
    return articles;
  }

  /** Made when first asked for: there are over 2,000 of them. */
  get fasteners(): readonly Article[] {
    return (this.madeFasteners ??= this.make([fasteners], FIRST_FASTENER));
  }

  articleOf(goodsInfoId: string): Article | undefined {
    if (goodsInfoId >= `sku${FIRST_FASTENER}`) void this.fasteners;
    return this.bySku.get(goodsInfoId);
  }

  /** By the id of the goods itself, which those of its SKUs begin with. */
  goodsOf = (goodsId: unknown): Article | undefined => this.articleOf(`${String(goodsId).replace(/^spu/, 'sku')}-1`);

  sku = (goodsInfoId: string): GoodsInfo | undefined =>
    this.articleOf(goodsInfoId)?.goodsInfos.find((sku) => sku.goodsInfoId === goodsInfoId);

  /** Sales ahead of delivery or by reservation that these SKUs are in. */
  salesOf(skus: readonly GoodsInfo[]): Required<Pick<SpuListResponse, 'appointmentSaleVOList' | 'bookingSaleVOList'>> {
    const ids = new Set(skus.map((sku) => sku.goodsInfoId));
    return {
      appointmentSaleVOList: this.appointmentSales.filter((sale) => ids.has(sale.appointmentSaleGood.goodsInfoId)),
      bookingSaleVOList: this.bookingSales.filter((sale) => ids.has(sale.bookingSaleGoods.goodsInfoId)),
    };
  }

  /** The SKU's sale by reservation, from the first reservations to the end of the sale. */
  appointmentOf = (goodsInfoId: string): AppointmentSaleVO | undefined =>
    this.appointmentSales.find((sale) => sale.appointmentSaleGood.goodsInfoId === goodsInfoId && appointmentState(sale));

  /** The SKU's running sale ahead of delivery. */
  bookingOf = (goodsInfoId: string): BookingSaleVO | undefined =>
    this.bookingSales.find((sale) => sale.bookingSaleGoods.goodsInfoId === goodsInfoId && isPresale(sale));

  /** The promotions that a SKU can join now. Sales ahead of delivery or by reservation go without. */
  promotionsOf = (sku: GoodsInfo): Promotion[] =>
    this.appointmentOf(sku.goodsInfoId) || this.bookingOf(sku.goodsInfoId) ? [] : promotionsOf(sku, this.promotions);

  stateOf = (store: Store): StoreState => (this.shut.has(store.id) ? storeState.closed : (store.state ?? storeState.open));

  /** A closed store has nothing on the shelf. */
  closeStore(store: Store): void {
    const own = this.articles.filter((article) => article.store === store).flatMap(({ goodsInfos }) => goodsInfos.filter(({ addedFlag }) => addedFlag === ON_SHELF));
    for (const sku of own) sku.addedFlag = 0;
    this.shut.set(store.id, own);
  }

  openStore({ id }: Store): void {
    for (const sku of this.shut.get(id) ?? []) sku.addedFlag = ON_SHELF;
    this.shut.delete(id);
  }

  /** What a buyer pays for one of `count` pieces. */
  unitPrice(buyer: Buyer | undefined, sku: GoodsInfo, count: number): number {
    const appointment = this.appointmentOf(sku.goodsInfoId);
    const sale = {
      appointment: appointment && appointmentState(appointment) === '抢购中' ? appointment : undefined,
      booking: this.bookingOf(sku.goodsInfoId),
    };
    if (!sale.appointment && !sale.booking && this.hasCompanyPrices() && hasCompanyPrice(seenBy(buyer, sku))) return sku.enterPrisePrice!;
    return unitPrice(sku, count, { ...sale, intervalPrices: this.articleOf(sku.goodsInfoId)?.goodsIntervalPrices });
  }
}

/** Whom goods are shown to; companies have prices of their own, distributors commissions. */
export type Buyer = Pick<Customer, 'company' | 'commissionRate'>;

/** A SKU as one buyer, or a visitor, sees it now. */
export function seenBy(buyer: Buyer | undefined, sku: GoodsInfo): GoodsInfo {
  const priceState = sku.enterPrisePrice && buyer?.company?.state === enterpriseCheckState.approved ? APPROVED : 0;
  const status = sku.addedFlag !== ON_SHELF ? goodsStatus.invalid : isOutOfStock(sku) ? goodsStatus.outOfStock : goodsStatus.available;
  const distributionCommission = sku.distributionCommission && money(sku.distributionCommission * (buyer?.commissionRate ?? 1));
  // Steps that belong to the goods as a whole aren't named by its SKUs.
  const intervalPriceIds = sku.allowPriceSet || !sku.mockSpecIds?.length ? sku.intervalPriceIds : undefined;
  return { ...sku, intervalPriceIds, enterPriseAuditStatus: priceState, enterPriseAuditState: priceState, goodsStatus: status, distributionCommission };
}
