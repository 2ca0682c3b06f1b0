import type { AssociationalWord, AssociationalWords, PresetSearchTerms } from '../../../api/search';
import { cateName, propsOf } from '../../catalog/categories';
import { mentions, termsOf } from '../../catalog/search';
import type { Customer } from '../../customers';
import { anyone, buyer, type Area, type Paths } from '../../route';
import type { Shop } from '../../shop';
import { State } from '../../state';

/** By the kind of search. */
const searches = new State((_: Customer) => new Map<string, string[]>());

const MOST_KEYWORDS = 20;

type Keyword = { keyword: string };

/** Keywords that a customer searched for, kept for each kind of search. Newest last, unless told otherwise. */
const history = (path: `/${string}`, newestFirst = false): Paths => {
  const kind = (params: Readonly<Record<string, string>>) => `${path} ${params.id ?? ''}`;
  return {
    [`GET ${path}`]: buyer(({ customer, params }): string[] => {
      const words = searches.of(customer).get(kind(params)) ?? [];
      return newestFirst ? [...words].reverse() : words;
    }),
    [`POST ${path}`]: buyer<Keyword>(({ customer, params, body }) => {
      const keyword = String(body.keyword ?? '').trim().slice(0, 100);
      if (!keyword) return;
      const words = (searches.of(customer).get(kind(params)) ?? []).filter((word) => word !== keyword);
      searches.of(customer).set(kind(params), [...words, keyword].slice(-MOST_KEYWORDS));
    }),
    [`DELETE ${path}`]: buyer(({ customer, params }) => {
      searches.of(customer).delete(kind(params));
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

const paths: Paths = {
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
      const words = termsOf(body.associationalWord);
      const fits = (one: Required<AssociationalWord>) => words.every((word) => mentions((one.longTailWord.join('') + one.associationalWord).toLowerCase(), word));
      const found = words.length ? associations(shop).filter(fits) : [];
      return { associationLongTailLikeWordList: found.slice(0, 12) };
    },
  ),
};

export default { paths } satisfies Area;
