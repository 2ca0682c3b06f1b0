import type { Drawing } from '../drawings';

/** Goods that stand for one case of the trade each; tests find them by these names. */
export type Special =
  | 'wholesale'
  | 'sharedSteps'
  | 'ownSteps'
  | 'stepsWithoutSpecs'
  | 'noSpec'
  | 'oneSpec'
  | 'twoSpecs'
  | 'minimum'
  | 'minimumAboveStock'
  | 'limited'
  | 'outOfStock'
  | 'negotiable'
  | 'points'
  | 'pointsOffer'
  | 'appointment'
  | 'waiting'
  | 'snapUp'
  | 'booking'
  | 'deposit'
  | 'flashSale'
  | 'groupBuy'
  | 'distribution'
  | 'enterprise'
  | 'testing'
  | 'offShelf';

/** Least quantity of a step and the share of the price that is paid from there on. */
type Step = readonly [count: number, factor: number];

/** How goods are sold; a row's own terms win over those of its shelf. */
export interface Terms {
  unit?: string;
  picture?: Drawing;
  /** Its colour, unless the goods comes in several. */
  colour?: string;
  /** Several SKUs are ordered at once. */
  wholesale?: boolean;
  /** Least quantity of one order; of a wholesale goods only the first SKU has one. */
  min?: number;
  /** Most pieces a buyer gets. */
  max?: number;
  stock?: number;
  steps?: readonly Step[];
  /** Each SKU has its own scale of steps. */
  ownSteps?: boolean;
  /** Spec text of a combination that is not made. */
  without?: string;
  negotiable?: boolean;
  /** Points that a piece costs beside its price. */
  points?: number;
  /** Share of the price that a distributor earns. */
  commission?: number;
  /** Share of the price that enterprise buyers pay. */
  enterprise?: number;
  sale?: 'appointment' | 'waiting' | 'snapUp' | 'booking' | 'deposit';
  /** Only the first SKU is in the sale. */
  saleOfFirst?: boolean;
  /** Share of the price that is paid in the flash sale. */
  flash?: number;
  /**
   * Members of a group, and the share of the price that they pay. "over": the sale to groups has ended, "quiet": nobody
   * has opened a group yet.
   */
  group?: readonly [members: number, factor: number, state?: 'over' | 'quiet'];
  /** Share of the price that the seller compares it with. */
  line?: number;
  /** Name of a film; "missing" for one that can't be played. */
  video?: 'goods' | 'missing';
  offShelf?: boolean;
  special?: Special;
}

/**
 * One goods. A list of prices belongs to the values of the first spec; other specs add a little.
 * Specs read "name:value value|name:value".
 */
export type Row = readonly [name: string, price: number | readonly number[], specs?: string, terms?: Terms];

/** Goods of one category in one store. */
export interface Shelf extends Terms {
  store: number;
  cate: number;
  rows: readonly Row[];
}
