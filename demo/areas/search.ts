import type { AssociationalWord, AssociationalWords, PresetSearchTerms } from '../../api/search';
import { cateName, propsOf } from '../catalog/categories';
import { mentions } from '../catalog/search';
import { anyone, buyer, type Area } from '../route';
import type { Shop } from '../shop';

const MOST_KEYWORDS = 20;

type Keyword = { keyword: string };

/** Keywords that a customer searched for, kept for each kind of search. Newest last, unless told otherwise. */
const history = (path: `/${string}`, newestFirst = false): Area => {
  const kind = (params: Readonly<Record<string, string>>) => `${path} ${params.id ?? ''}`;
  return {
    [`GET ${path}`]: buyer(({ shop, customer, params }): string[] => {
      const words = shop.searches.of(customer).get(kind(params)) ?? [];
      return newestFirst ? [...words].reverse() : words;
    }),
    [`POST ${path}`]: buyer<Keyword>(({ shop, customer, params, body }) => {
      const keyword = String(body.keyword ?? '').trim().slice(0, 100);
      if (!keyword) return;
      const words = (shop.searches.of(customer).get(kind(params)) ?? []).filter((word) => word !== keyword);
      shop.searches.of(customer).set(kind(params), [...words, keyword].slice(-MOST_KEYWORDS));
    }),
    [`DELETE ${path}`]: buyer(({ shop, customer, params }) => {
      shop.searches.of(customer).delete(kind(params));
    }),
  };
};

/** Categories with goods, each with the values that its goods are told apart by: "水泥" with "袋装" and "散装". */
function associations({ catalog }: Shop): Required<AssociationalWord>[] {
  const cateIds = [...new Set(catalog.articles.map(({ goods }) => goods.cateId!))];
  return cateIds.map((cateId) => {
    const rels = catalog.articles.filter(({ goods }) => goods.cateId === cateId).flatMap((article) => article.goodsPropDetailRels);
    const values = propsOf(cateId).flatMap((prop) => prop.goodsPropDetails);
    const used = values.filter(({ detailId }) => rels.some((rel) => rel.detailId === detailId));
    return { associationalWord: cateName(cateId), longTailWord: used.slice(0, 4).map(({ detailName }) => detailName) };
  });
}

export const searchArea: Area = {
  ...history('/goods/history'),
  ...history('/store/history'),
  ...history('/goods/distribute/history'),
  ...history('/goods/groupon/history'),
  ...history('/goods/distribute-goods/history', true),
  ...history('/goods/store/history/:id'),

  'POST /preset_search_terms/list': anyone((): PresetSearchTerms => ({
    presetSearchTermsVO: [{ presetSearchKeyword: 'C30 混凝土' }],
  })),
  /** Without a text there are no words, or the client would hide the kinds of search as soon as its page opens. */
  'POST /search_associational_word/like_associational_word': anyone<{ associationalWord: string }>(
    ({ shop, body }): AssociationalWords => {
      const text = String(body.associationalWord ?? '').trim();
      const found = text ? associations(shop).filter((one) => mentions(one.longTailWord.join('') + one.associationalWord, text)) : [];
      return { associationLongTailLikeWordList: found.slice(0, 12) };
    },
  ),
};
