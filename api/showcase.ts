import { op } from './client';

/** A goods card of a home floor. */
export interface ShowcaseGoods {
  /** SKU that the card opens. */
  androidUrl: string;
  imgUrl: string;
  bitTitle: string;
  bitSubtitle?: string;
  goodsPrice?: string | number;
  /** JSON text of {`priceNegotiable`}. */
  extend1?: string;
}

export interface ShowcaseFloor {
  caseName: string;
  list?: ShowcaseGoods[];
}

type Position = 'FLOOR1' | 'FLOOR2' | 'FLOOR3' | 'FLOOR4' | 'FLOOR5' | 'FLOOR6' | 'FLOOR7' | 'FLOOR8';

/** The home page as the shop's operators have laid it out, by position. */
export type AppIndexPageConfig = { APP_INDEX_BANNER_IMG?: { list?: { imgUrl: string }[] } } & {
  [P in `APP_INDEX_${Position}`]?: ShowcaseFloor;
};

/** Texts of the home page's news line. */
export interface AppCarousel {
  buyerName: string[];
  companyInfoList: string[];
  project_customers: string[];
}

/** Tabs of the classify page, their groups, and the tiles in these. */
export interface ShowcaseNode {
  bitTitle: string;
  imgUrl?: string;
  /** Category that a tile opens. */
  androidUrl?: string;
  children?: ShowcaseNode[];
}

/** Counts of the whole platform. */
export interface PlatformSummary {
  supplier: number;
  project: number;
  user: number;
}

export const showcaseController = {
  appIndex: op<(request: Record<`additionalProp${1 | 2 | 3}`, number>) => AppIndexPageConfig>('POST', '/showcase/appIndex'),
  appCarousel: op<() => Partial<AppCarousel>>('GET', '/showcase/appCarousel'),
  getShowcaseTree: op<(request: { pageSize: number; sortFlag: number }) => ShowcaseNode[]>('POST', '/showcase/getShowcaseTree'),
};
