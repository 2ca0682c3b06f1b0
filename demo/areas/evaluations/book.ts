/*
 * Keeps what customers say of goods and of store service, and blends it with evaluations that are
 * made up on demand. Written ones are held in memory per shop, while the made-up ones exist as a
 * number and a place until a page or a single lookup needs them. Both kinds leave through `shown`,
 * which removes private fields and adds the praises. The order book decides which lines can still
 * be evaluated and is told when one has been.
 */
import dayjs from 'dayjs';
import { randomUUID } from 'node:crypto';

import type {
  GoodsDetailEvaluatePageRequest,
  GoodsEvaluateAdd,
  GoodsEvaluateCountResponse,
  GoodsEvaluateVO,
  StoreEvaluateVO,
} from '../../../api/evaluations/records';
import type { TradeItem } from '../../../api/orders/records';
import { Const } from '../../../core/const';
import type { Customer } from '../../customers';
import { plain } from '../../form';
import { pictureOf } from '../../login-record';
import { page, Refusal } from '../../route';
import type { Shop } from '../../shop';
import { State } from '../../state';
import { orders, type Order } from '../orders/book';
import { longText, photoOf, spokenAt, voiceOn } from './voices';

/**
 * Further pictures are dropped without a refusal.
 */
const MOST_PICTURES = 9;

const refused = (message: string): Refusal => new Refusal('K-050310', message);

/**
 * Accepts whole numbers from 1 to 5. A text such as "5" fails, because `Number.isInteger` doesn't
 * convert.
 */
const isScore = (score: unknown): score is number => Number.isInteger(score) && Number(score) >= 1 && Number(score) <= 5;

/**
 * The part that comes from the author; `write` supplies the rest.
 */
type Said = Pick<GoodsEvaluateVO, 'evaluateScore' | 'evaluateContent' | 'isAnonymous' | 'evaluateTime'>;

/** What a customer has said of a goods. */
interface Made {
  /**
   * Compared by identity in `by`, so it has to be the same object that the shop's customers hold.
   */
  customer: Customer;
  evaluation: GoodsEvaluateVO;
}

/** Evaluations of goods and stores. */
class EvaluationBook {
  /**
   * The latest written comes first. That is not always the order of `evaluateTime`, since the
   * constructor writes evaluations with past times.
   */
  private made: readonly Made[] = [];
  /**
   * Null stands for a store that hasn't been evaluated for this order.
   */
  private readonly services = new State((_: Order): StoreEvaluateVO | null => null);
  /** Who has praised each evaluation. */
  private readonly praises = new Map<string, Set<Customer>>();

  constructor(private readonly shop: Shop) {
    const buyer = shop.customers.list().find(({ sample }) => sample === 'buyer');
    // Whoever closes the account takes along what was said.
    if (!buyer) return;
    const texts = ['发货及时，资料齐全，验收一次通过。', longText, '和样品一致，工人反映好用。'];
    // Takes the first line of orders with several lines, so their other lines remain to be
    // evaluated.
    const ofSeveral = this.goodsOf(buyer).filter(({ order, line }) => order.tradeItems.length > 1 && line === order.tradeItems[0]);
    // `write` puts each evaluation in front, so going through the list backwards leaves its first
    // entry at the front.
    ofSeveral.reverse().forEach(({ order, line }, place) => {
      const pictures = Array.from({ length: [4, 0, 9][place % 3]! }, (_, picture) => photoOf(line.pic!, picture));
      // Place 1, for example, gets 4 stars, the long text, no pictures and an anonymous author;
      // place 2 gets 5 stars and nine pictures.
      const said = { evaluateScore: place % 2 ? 4 : 5, evaluateContent: texts[place % texts.length], isAnonymous: place === 1 ? 1 : 0 } as const;
      this.write(buyer, order, line, { ...said, evaluateTime: order.tradeState.endTime }, pictures);
    });
  }

  /** Lines of completed orders that the customer hasn't evaluated yet. */
  goodsOf = (customer: Customer) => orders.of(this.shop).toEvaluate(customer);

  /** Completed orders whose store the customer hasn't evaluated yet. */
  storesOf = (customer: Customer): Order[] =>
    orders.of(this.shop).of(customer).filter((order) => order.tradeState.flowState === 'COMPLETED' && !this.serviceOf(order));

  serviceOf = (order: Order): StoreEvaluateVO | null => this.services.of(order);

  /**
   * For the authors themselves, so nothing is hidden here as it is in `shown`.
   */
  by = (customer: Customer): GoodsEvaluateVO[] => this.made.filter((one) => one.customer === customer).map(({ evaluation }) => evaluation);

  private write(customer: Customer, order: Order, line: TradeItem, said: Said, pictures: readonly string[]): void {
    // Comes first: if the order book throws, no evaluation is stored.
    orders.of(this.shop).evaluate(order, line.skuId);
    const evaluateId = randomUUID();
    // `said` follows the default time, so the constructor can set the end of the order, while
    // `add` passes no time and gets the present one. The fields after it can't be replaced by
    // `said`. Name and account are noted as they are now.
    const evaluation: GoodsEvaluateVO = {
      evaluateTime: dayjs().format(),
      ...said,
      evaluateId,
      goodsId: line.spuId,
      goodsInfoId: line.skuId,
      goodsInfoName: line.skuName,
      goodsImg: line.pic,
      specDetails: line.specDetails,
      storeId: line.storeId,
      storeName: order.supplier.storeName,
      orderNo: order.id,
      buyTime: order.tradeState.createTime,
      customerId: customer.customerId,
      customerAccount: customer.account,
      customerName: customer.name,
      headimgurl: pictureOf(this.shop, customer),
      customerLabelList: customer.company ? [Const.customerLabel.IEPCustomer] : [],
      evaluateImageList: pictures.map((artworkUrl, place) => ({ imageId: `${evaluateId}-${place}`, artworkUrl })),
      goodNum: 0,
      isShow: 1,
    };
    // Builds a new array instead of changing the old one.
    this.made = [{ customer, evaluation }, ...this.made];
  }

  /** Takes a form: the goods, the service of its store, or both. */
  add(customer: Customer, { goodsEvaluateAddRequest: goods, storeEvaluateAddRequestList: store, goodsEvaluateImageAddRequest: pictures }: GoodsEvaluateAdd): void {
    const order = orders.of(this.shop).find(customer, goods?.orderNo);
    const line = order.tradeItems.find(({ skuId }) => skuId === goods.goodsInfoId);
    // A line that isn't part of the order gets the same refusal as an order that isn't completed.
    if (!line || order.tradeState.flowState !== 'COMPLETED') throw refused('订单尚未完成，不能评价');
    const { goodsScore, serverScore, logisticsScore } = store ?? {};
    // Service counts only with all three scores. An incomplete set is ignored beside an evaluation
    // of the goods, and refused without one.
    const hasService = isScore(goodsScore) && isScore(serverScore) && isScore(logisticsScore);
    // Checked before anything is written, so that a refused form doesn't leave its goods half
    // behind.
    if (hasService && this.serviceOf(order)) throw refused('该店铺服务已评价');
    // A score that is null or missing means that the form is about the service alone.
    if (goods.evaluateScore != null) {
      const { evaluateContent = '' } = plain(goods, { evaluateContent: '' });
      // Trimming is for the check; the text is stored with its spaces.
      if (!isScore(goods.evaluateScore) || !evaluateContent.trim()) throw refused('请填写评分和评价内容');
      // Keeps just pictures whose address begins with the shop's own; others are left out
      // silently.
      const own = (pictures ?? []).map(({ artworkUrl }) => artworkUrl).filter((url) => typeof url === 'string' && url.startsWith(this.shop.baseUrl));
      this.write(customer, order, line, { evaluateScore: goods.evaluateScore, evaluateContent, isAnonymous: goods.isAnonymous === 1 ? 1 : 0 }, own.slice(0, MOST_PICTURES));
    } else if (!hasService) throw refused('请填写评分');
    // Stored last, so a refusal in the goods part leaves the service open for another attempt.
    if (hasService) this.services.set(order, { storeId: order.supplier.storeId, orderNo: order.id, goodsScore, serverScore, logisticsScore });
  }

  private isPraisedBy = (customer: Customer | undefined, evaluateId: string): boolean =>
    !!customer && !!this.praises.get(evaluateId)?.has(customer);

  /** An evaluation as others see it: nothing tells who an anonymous author is. */
  private shown({ customerId: _, customerAccount: _account, orderNo: _order, ...evaluation }: GoodsEvaluateVO, reader?: Customer): GoodsEvaluateVO {
    const { evaluateId, isAnonymous, evaluateImageList, goodNum = 0 } = evaluation;
    // A copy: the stored evaluation keeps its name and its `goodNum`. A base of 12 with two
    // praises is shown as 14.
    const seen: GoodsEvaluateVO = {
      ...evaluation,
      ...(isAnonymous && { customerName: undefined, headimgurl: undefined, customerLabelList: [] }),
      goodNum: goodNum + (this.praises.get(evaluateId)?.size ?? 0),
      isPraise: this.isPraisedBy(reader, evaluateId) ? 1 : 0,
    };
    // Each picture carries its evaluation, but without the list of pictures, which would otherwise
    // repeat inside itself. Taking it from `seen` keeps an anonymous author hidden there too.
    const { evaluateImageList: _pictures, ...goodsEvaluate } = seen;
    return { ...seen, evaluateImageList: evaluateImageList?.map((picture) => ({ ...picture, goodsEvaluate })) };
  }

  /**
   * `flatMap` gives a new array, which lets `on` sort it in place without disturbing `made`.
   */
  private madeOn = (goodsId: unknown): GoodsEvaluateVO[] =>
    this.made.flatMap(({ evaluation }) => (evaluation.goodsId === goodsId ? evaluation : []));

  countsOf(goodsId: unknown): GoodsEvaluateCountResponse {
    const article = this.shop.catalog.goodsOf(goodsId);
    const { goodsEvaluateNum = 0, goodsFavorableCommentNum = 0 } = article?.goods ?? {};
    const own = this.madeOn(goodsId);
    const count = goodsEvaluateNum + own.length;
    const good = goodsFavorableCommentNum + own.filter(({ evaluateScore }) => evaluateScore > 3).length;
    // With 200 made-up evaluations, 190 of them favourable, and two written ones of 5 and 3 stars,
    // this is 191 of 202, or "95". With none at all there is no percentage, which avoids dividing
    // by zero.
    return { evaluateConut: count, postOrderCount: Math.min(count, 2), praise: count ? String(Math.round((good / count) * 100)) : undefined };
  }

  /** What has been said of a goods, the newest first. */
  on({ goodsId, pageNum, pageSize }: Pick<GoodsDetailEvaluatePageRequest, 'goodsId' | 'pageNum' | 'pageSize'>, reader?: Customer) {
    const article = this.shop.catalog.goodsOf(goodsId);
    // Sorted by time because the merge below takes the written ones strictly from the front.
    const own = this.madeOn(goodsId).sort((a, b) => Date.parse(b.evaluateTime!) - Date.parse(a.evaluateTime!));
    // Some goods have tens of thousands: of those that are made up only the ones of the page are.
    let made = 0;
    // Merges two lists that both run from new to old. A made-up evaluation is represented by its
    // number until its page is asked for.
    const all = Array.from({ length: this.countsOf(goodsId).evaluateConut }, (_, place): GoodsEvaluateVO | number => {
      const next = own[made];
      // `place - made` is how many made-up ones have been placed so far, and so the number of the
      // next. A written one goes first if it is newer or if the made-up ones have run out. With
      // two made-up ones and a written one dated between them, the result is 0, the written one,
      // 1.
      const isNext = next && (place - made >= (article?.goods.goodsEvaluateNum ?? 0) || Date.parse(next.evaluateTime!) > spokenAt(this.shop, place - made));
      return isNext ? own[made++]! : place - made;
    });
    const part = page(all, { pageNum, pageSize });
    // Only the numbers on this page are turned into evaluations.
    return { ...part, content: part.content.map((one) => this.shown(typeof one === 'number' ? voiceOn(this.shop, article!, one) : one, reader)) };
  }

  find(evaluateId: unknown, reader: Customer): GoodsEvaluateVO {
    const own = this.made.find(({ evaluation }) => evaluation.evaluateId === evaluateId)?.evaluation;
    // A made-up evaluation is addressed by goods id and place, joined by a hyphen, so a goods id
    // must not contain one. Written ones have hyphens in their ids too, but were looked up whole
    // before.
    const [goodsId, place] = String(evaluateId).split('-');
    const article = this.shop.catalog.goodsOf(goodsId);
    // A place that is missing or not a number becomes NaN, fails the comparison and is refused.
    if (!own && !(article && Number(place) < (article.goods.goodsEvaluateNum ?? 0))) throw refused('该评价不存在');
    return this.shown(own ?? voiceOn(this.shop, article!, Number(place)), reader);
  }

  /** Praises an evaluation, or takes the praise back. Answers whether it is praised now. */
  praise(evaluateId: string, customer: Customer): boolean {
    // `find` throws for an unknown id, so no praises are collected for it. The id is taken from
    // the evaluation found, since `shown` looks up the count by that one.
    const { evaluateId: id } = this.find(evaluateId, customer);
    const all = this.praises.get(id) ?? new Set();
    this.praises.set(id, all);
    // `delete` tells whether the customer was in the set, so one call both takes a praise back and
    // detects that there was one.
    if (all.delete(customer)) return false;
    all.add(customer);
    return true;
  }
}

/**
 * Ties a book to its shop, so evaluations and praises of different shops stay apart.
 */
export const evaluations = new State((shop: Shop) => new EvaluationBook(shop));
