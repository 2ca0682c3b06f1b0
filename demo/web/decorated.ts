import { Hono } from 'hono';
import { html, raw } from 'hono/html';

import { hasAddButton } from '../../api/goods/rules';
import { orders } from '../areas/orders/book';
import { returns } from '../areas/orders/returns';
import type { Article } from '../catalog';
import type { Shop } from '../shop';
import { webPage } from './layout';

/** Tells the client what was pressed: through its bridge on phones, to the frame's owner in a browser. */
const bridge = html`<script>
  const tell = (message) => {
    const text = JSON.stringify(message);
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
    else window.parent.postMessage(text, '*');
  };
  const title = document.title;
  tell({ type: 'pageTitle', content: title });
  document.addEventListener('click', (event) => {
    const pressed = event.target.closest('[data-message]');
    if (pressed) tell(JSON.parse(pressed.dataset.message));
  });
</script>`;

const goLink = (routeName: string, params: object = {}, pathname = '') =>
  JSON.stringify({ type: 'goLink', content: { app: { routeName, params }, wechat: { pathname } } });

const goodsCard = ({ goods, goodsInfos }: Article) => {
  const sku = goodsInfos[0]!;
  const link = goLink('GoodsDetail', { skuId: sku.goodsInfoId });
  const add = JSON.stringify({ type: 'cartNum', content: { goodsId: sku.goodsInfoId, num: 1 } });
  return html`<div class="card">
    <img src="${sku.goodsInfoImg}?x-oss-process=image/resize,w_400" alt="" data-message="${link}" />
    <p data-message="${link}">${goods.goodsName}</p>
    <footer>
      <span class="price" data-message="${link}">${sku.priceNegotiable ? '面议' : `¥${(sku.salePrice ?? sku.marketPrice ?? 0).toFixed(2)}`}</span>
      ${hasAddButton(sku) && html`<button data-message="${add}" aria-label="加入采购单 ${goods.goodsName}">加入</button>`}
    </footer>
  </div>`;
};

const offer = (baseUrl: string, picture: string, bitTitle: string, ...texts: readonly string[]) => ({
  imgUrl: `${baseUrl}/pic/${picture}.png`,
  bitTitle,
  bitSubtitle: JSON.stringify({
    title: bitTitle,
    content: texts.map((text, place) => ({ title: ['适用客户', '方案说明', '办理条件'][place], text })),
    name: '韩经理',
    url: `${baseUrl}/pic/person-1.png`,
  }),
});

const financeOffers = (baseUrl: string): object => ({
  titleName: '金融服务',
  imgUrl: `${baseUrl}/pic/poster-bank-4.png`,
  financeList: [
    offer(baseUrl, 'mixer-1', '设备融资租赁', '拥有三台以上工程车辆的车队', '首付两成起，最长三十六期，按月还租', '车辆行驶证和近六个月流水'),
    offer(baseUrl, 'cement-2', '订单融资', '与平台有三个月以上交易的施工企业', '按已确认订单金额的八成放款，随借随还', '采购合同和发货单'),
  ],
  insuranceList: [
    offer(baseUrl, 'pump-3', '工程车辆保险', '搅拌车、泵车、装载机等特种车辆', '车辆损失、第三者责任和操作人员意外一单投保'),
    offer(baseUrl, 'digger-0', '工程机械一切险', '施工期内的自有和租赁设备', '自然灾害、意外事故和盗抢损失均可赔付'),
    offer(baseUrl, 'scaffold-5', '履约保证保险', '中标后需要缴纳保证金的施工企业', '以保单代替现金保证金，三个工作日出单'),
  ],
});

/** Pages of the client that only decorated pages lead to. */
const hidden = (baseUrl: string): readonly (readonly [string, string, object?])[] => [
  ['每日签到', 'Sign'],
  ['我的预约', 'PreBuy'],
  ['保险意向', 'IntentionForm'],
  ['我的保险意向', 'FinancialInsurance'],
  ['金融产品', 'Finance', financeOffers(baseUrl)],
  ['设置', 'Settings'],
  ['在线客服', 'OnlineService', { aliChatUrl: `${baseUrl}/service/chat` }],
  ['保险产品', 'CustomLink', { url: `${baseUrl}/manage/outside/insurance?productCode=JAH` }],
  ['我的余额', 'BalanceHome'],
  ['余额提现', 'BalanceCash'],
  ['提现记录', 'BalanceCashRecord'],
  ['会员中心', 'MemberCenter'],
  ['积分商城', 'PointsMall'],
  ['兑换记录', 'PointsOrderList'],
  ['我的积分', 'PointsList'],
  ['评价中心', 'EvaluateCenter'],
  ['分销中心', 'DistributionCenter'],
  ['奖励中心', 'RewardCenter'],
  ['推广商品', 'DistributionGoodsList'],
  ['我的小店', 'DistributionShopIndex'],
  ['发圈素材', 'MaterialCircle'],
  ['我的收藏', 'UserStore'],
  ['关注店铺', 'StoreAttention'],
  ['退货退款', 'RefundList'],
];

/** What the customer can give back now: of the order received last, and of the one not shipped yet. */
function afterSales(shop: Shop, token = ''): (readonly [string, string, object])[] {
  const customer = shop.customers.byToken(token);
  const own = customer ? orders.of(shop).of(customer).filter((order) => !returns.of(shop).refusalOf(order)) : [];
  const received = own.find(({ tradeState }) => tradeState.flowState === 'COMPLETED');
  const waiting = own.find(({ tradeState }) => tradeState.flowState === 'AUDIT');
  return [
    ...(received ? [['申请退货', 'ReturnFirstStep', { tid: received.id }] as const] : []),
    ...(waiting ? [['申请退款', 'RefundFirstStep', { tid: waiting.id }] as const] : []),
  ];
}

/** Pages that a shop's operators build: "/index/{storeId}" and "/{pageType}/{pageCode}[/{storeId}]". */
export function decoratedPages(shop: Shop): Hono {
  const app = new Hono();
  const on = shop.catalog.articles.filter(({ terms }) => !terms.offShelf);

  app.get('/index/:storeId', (c) => {
    const store = Number(c.req.param('storeId'));
    const goods = on.filter((article) => article.store.id === store).slice(0, 10);
    const [first] = goods;
    return c.html(
      webPage(first?.store.name ?? '店铺', [
        html`<img src="${shop.baseUrl}/pic/banner-${first?.terms.picture ?? 'cement'}-${store % 8}.png" alt="" />`,
        html`<div class="goods">${goods.map(goodsCard)}</div>`,
        bridge,
      ]),
    );
  });

  const topic = (pageCode: string, storeId = '', token = '') => {
    const goods = on.filter(({ store, goodsInfos }) => (storeId ? String(store.id) === storeId : hasAddButton(goodsInfos[0]!)));
    const { distribution, minimum, sharedSteps } = shop.catalog.special;
    const links = [
      ['全部商品', goLink('GoodsListWithoutBottom', { showGoBack: true })],
      ['旗舰店', goLink('StoreMain', {}, `/store-main?storeId=${on[0]!.store.id}`)],
      ['移动商城', goLink('PageLink', { pageType: 'article', pageCode: '1673226149667' })],
      ['分销商品', goLink('DistributionGoodsDetail', { goodsId: distribution?.goodsId, skuId: distribution?.goodsInfoId })],
      ['水泥需求单', goLink('DemandSheetEdit', { skus: [minimum, sharedSteps].map(({ goodsInfoId }) => ({ goodsInfoId })) })],
      ...[...hidden(shop.baseUrl), ...afterSales(shop, token)].map(([label, route, params]) => [label, goLink(route, params)]),
    ] as const;
    return webPage('建材采购节', [
      html`<img src="${shop.baseUrl}/pic/banner-cement-3.png" alt="" />`,
      html`<div class="goods">${goods.slice(0, 8).map(goodsCard)}</div>`,
      html`<section>
        <h2>更多服务</h2>
        <div class="links">${links.map(([label, message]) => html`<button data-message="${message}">${label}</button>`)}</div>
      </section>`,
      html`<!-- ${raw(pageCode.replace(/[^\w-]/g, ''))} -->`,
      bridge,
    ]);
  };
  app.get('/:pageType/:pageCode/:storeId?', (c) => c.html(topic(c.req.param('pageCode'), c.req.param('storeId'), c.req.query('token'))));
  return app;
}

/** Tells which stores have a decorated home. */
export function renderService(): Hono {
  const app = new Hono();
  app.get('/vexor/d2cStore/000000/weixin/index', (c) => {
    const storeId = Number(c.req.query('storeId'));
    const parts = storeId % 2 ? ['banner', 'goods'] : [];
    // Newer pages have their parts below a root.
    return c.json({ data: { configOrder: storeId % 4 === 1 ? { children: parts } : parts } });
  });
  return app;
}
