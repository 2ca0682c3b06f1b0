import { recruitment, type DistributionSettingVO } from '../../../api/distribution/records';
import type { GoodsInfo } from '../../../api/goods/records';
import { isOutOfStock } from '../../../api/goods/rules';
import type { Customer } from '../../customers';
import { Refusal } from '../../route';
import type { Shop } from '../../shop';
import { State } from '../../state';

/** How the shop lets customers sell for it. Whether it does at all is one of its switches. */
interface Programme {
  /** What makes a customer a distributor. */
  recruits: 'giftBag' | 'invitation' | 'nobody';
  /** Customers can invite others. */
  invites: boolean;
  /** Distributors have shops of their own. */
  hasShops: boolean;
}

export const programme = new State((_: Shop): Programme => ({ recruits: 'giftBag', invites: true, hasShops: true }));

/** As many as a customer has to invite to become a distributor. */
export const INVITEES_NEEDED = 3;

const bags = ['切割环', '混凝土活塞 Φ230', '泵车末端软管 3米'];

export const storeBags = (shop: Shop): GoodsInfo[] =>
  bags.map((name) => shop.catalog.articles.find(({ goods }) => goods.goodsName === name)!.goodsInfos[0]!);

/** The SKU, if it is one that makes distributors. */
export function storeBag(shop: Shop, skuId: string | undefined): GoodsInfo {
  const bag = storeBags(shop).find(({ goodsInfoId }) => goodsInfoId === skuId);
  if (!shop.switches.distribution || programme.of(shop).recruits !== 'giftBag' || !bag) throw new Refusal('K-070010', '该开店礼包已失效');
  return bag;
}

/** Whether the customer can become a distributor by buying the SKU. */
export function checkStoreBag(shop: Shop, customer: Customer, skuId: string): void {
  const bag = storeBag(shop, skuId);
  if (customer.inviteCode) throw new Refusal('K-070011', '您已是分销员，无需购买开店礼包');
  if (isOutOfStock(bag)) throw new Refusal('K-030002', '库存不足');
}

const levels = `<p>分销员分为三个等级，按累计推广订单数评定，次日生效。</p>
<table border="1" cellpadding="6" style="width:100%;border-collapse:collapse;text-align:center">
<tr><th>等级</th><th>推广订单</th><th>佣金比例</th></tr>
<tr><td>普通分销员</td><td>0单起</td><td>100%</td></tr>
<tr><td>银牌分销员</td><td>5单起</td><td>105%</td></tr>
<tr><td>金牌分销员</td><td>20单起</td><td>110%</td></tr>
</table>
<h4>升级说明</h4>
<ol><li>推广订单包括您邀请的好友的订单和您自己的订单，已作废的订单不计。</li><li>等级只升不降。</li><li>店铺被禁用期间不参与评定。</li></ol>
<p>如有疑问，请拨打400-000-0000。</p>`;

/** The programme in full; whoever asks for it in short reads less of it. */
export function settingOf(shop: Shop): DistributionSettingVO {
  const { recruits, invites, hasShops } = programme.of(shop);
  const picture = (index: number) => `${shop.baseUrl}/pic/earning-${index}.png`;
  return {
    openFlag: shop.switches.distribution ? 1 : 0,
    applyFlag: recruits === 'nobody' ? 0 : 1,
    applyType: recruits === 'invitation' ? recruitment.invitation : recruitment.giftBag,
    inviteFlag: invites ? 1 : 0,
    shopOpenFlag: hasShops ? 1 : 0,
    distributorName: '分销员',
    shopName: '建材小店',
    inviteEnterImg: picture(0),
    buyRecruitEnterImg: picture(1),
    inviteRecruitEnterImg: picture(2),
    inviteImg: picture(3),
    inviteRecruitImg: picture(4),
    recruitImg: picture(5),
    inviteShareImg: picture(6),
    recruitShareImg: picture(7),
    shopShareImg: picture(8),
    inviteCount: INVITEES_NEEDED,
    distributorLevelDesc: levels,
    performanceDesc:
      '<p class="title">业绩统计规则</p><ol><li>销售额为推广订单的实付金额，含好友订单和自购订单。</li><li>订单付款后计入下单当日的业绩，作废的订单不计。</li><li>本月业绩含今天，其余业绩每日零点更新，统计截至昨天。</li><li>返利为预估收益，订单完成后转入账户余额。</li></ol>',
    inviteDesc:
      '<p>把邀请海报分享给好友，好友扫码并注册，就成为您的顾客。</p><ol><li>好友每完成一单，您都能获得相应商品的佣金。</li><li>好友付过款的邀请计为有效邀新。</li><li>佣金在订单完成后转入账户余额，可随时提现。</li></ol>',
    recruitDesc:
      recruits === 'invitation'
        ? `<p>成功邀请${INVITEES_NEEDED}位好友注册，即可成为分销员。</p><ol><li>好友须通过您的邀请海报注册。</li><li>成为分销员后，自购省钱，分享赚钱。</li></ol>`
        : '<p>购买任意一款开店礼包，付款后立即成为分销员。</p><ol><li>每位顾客限购一份。</li><li>成为分销员后，自购省钱，分享赚钱。</li><li>礼包商品支持正常售后。</li></ol>',
  };
}
