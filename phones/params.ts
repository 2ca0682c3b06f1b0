import type { PageName, PageParams } from '../core/pages';
import { accounts } from '../demo/accounts';
import { addresses } from '../demo/areas/addresses/book';
import { Shop } from '../demo/shop';

/** The demo shop as the pages find it. What a page needs to be there, as goods on the purchase list, is put in here. */
export const shop = new Shop({ baseUrl: 'http://localhost:8080' });
shop.switches.distribution = true;

export const customer = shop.customers.byAccount(accounts.distributor.phone)!;

const article = shop.catalog.articles[0]!;

/** What most pages are opened with, by the parameter's name. */
const byName = {
  customerId: customer.customerId,
  addressId: addresses.of(customer)[0]!.deliveryAddressId,
  storeId: article.store.id,
  goodsId: article.goods.goodsId,
  skuId: article.goodsInfos[0]!.goodsInfoId,
  mid: shop.catalog.promotions[0]!.marketingId,
  grouponNo: shop.catalog.groups[0]!.grouponNo,
};

/** For pages that take more than ids, or mean something else by a name. */
const byPage: { readonly [N in PageName]?: Partial<PageParams[N]> } = {
  PageLink: { pageType: 'article', pageCode: '1' },
};

export const paramsOf = (page: string): object => ({ ...byName, ...byPage[page as PageName] });
