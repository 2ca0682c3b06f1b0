/*
 * Makes up the evaluations that other buyers have left on a goods. Nothing is random or stored:
 * `voiceOn` derives author, SKU, text, pictures and dates from the goods' id and the place in the
 * list, so the same shop, article and place give the same evaluation again.
 */
import dayjs from 'dayjs';

import type { GoodsEvaluateVO } from '../../../api/evaluations/records';
import { Const } from '../../../core/const';
import type { Article } from '../../catalog';
import type { Shop } from '../../shop';

const DAY = 86_400_000;

/**
 * The index of a name is the voice, which also picks the portrait, and the length is the modulus
 * in `voiceOn`. Adding a name therefore changes who speaks at many places.
 */
const authors = ['陈工', '李采购', '王经理', '刘师傅', '赵敏', '孙会计'];
const company = '苏州恒信建设工程有限公司';

const texts = [
  '到货很快，规格和描述一致，卸货师傅也很配合，项目上一直在用这家。',
  '质量稳定，抽检合格，资料齐全。',
  '价格合适，就是周末送货晚了半天。',
  '第三次回购了，老客户有折扣，客服回复及时。',
  '包装完好，数量对得上，开票也快。',
  '现场试用过了，效果不错，后续工程继续采购。',
];

/**
 * Spoken at place 3 of a goods instead of one of the short texts. Its two line breaks make three
 * paragraphs.
 */
export const longText =
  '先说结论：值得长期合作。工地在五环外，下单前客服把卸货条件、车型限制和夜间进城时间都问清楚了，没有让司机白跑一趟。到货后监理当场抽检，规格、批号和随车资料都对得上，送检结果第三天就出来了，全部合格。\n期间因为楼板浇筑提前，临时加了一车，仓库连夜装车，第二天早上七点就到了门口。\n唯一的小问题是外包装有两处破损，拍照发过去以后当天就补发了，处理得很干脆。下一个标段还会继续用。';

/** The lower the place, the newer. */
export const spokenAt = (shop: Shop, place: number): number => shop.openedAt - (2 + place * 2) * DAY;

/** A goods as buyers have taken it where it is used. */
export const photoOf = (picture: string, number: number): string => picture.replace('/pic/', `/pic/site${number}-`);

/**
 * What other buyers have said of a goods, the newest first: as many as the goods tells, but the same few voices over and
 * over.
 */
export function voiceOn(shop: Shop, { goods, goodsInfos }: Article, place: number): GoodsEvaluateVO {
  // The id must be numeric after its first three characters, or the voice becomes NaN. With number
  // 10 and place 3 it is 13 % 6 = 1, the second author.
  const voice = (Number(goods.goodsId.slice(3)) + place) % authors.length;
  // Places go round the SKUs: with two of them, places 0, 1 and 2 take the first, the second and
  // the first again. The article needs at least one SKU.
  const sku = goodsInfos[place % goodsInfos.length]!;
  const isCompany = voice === 2;
  // Places 0, 2 and 4 have 6, 2 and 9 pictures; places past the end of the list have none.
  const pictures = [6, 0, 2, 0, 9][place] ?? 0;
  return {
    evaluateId: `${goods.goodsId}-${place}`,
    goodsId: goods.goodsId,
    goodsInfoId: sku.goodsInfoId,
    goodsInfoName: sku.goodsInfoName,
    goodsImg: sku.goodsInfoImg,
    specDetails: sku.specText,
    storeId: goods.storeId,
    storeName: sku.storeName,
    buyTime: dayjs(shop.openedAt).subtract(9 + place * 2, 'day').format(),
    evaluateTime: dayjs(spokenAt(shop, place)).format(),
    isAnonymous: place === 1 ? 1 : 0,
    customerName: isCompany ? company : authors[voice],
    headimgurl: `${shop.baseUrl}/pic/person-${voice}.png`,
    customerLabelList: isCompany ? [Const.customerLabel.IEPCustomer] : [],
    evaluateScore: place % 4 === 2 ? 4 : 5,
    evaluateContent: place === 3 ? longText : texts[(voice + place) % texts.length],
    evaluateImageList: Array.from({ length: pictures }, (_, picture) => ({
      imageId: `${goods.goodsId}-${place}-${picture}`,
      artworkUrl: photoOf(goods.goodsImg!, picture),
    })),
    goodNum: Math.max(0, 12 - place),
    isShow: 1,
  };
}
