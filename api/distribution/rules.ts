import { jsonList } from '../json-text';
import { matterType, type DistributionGoodsMatterVO } from './performance';
import type { DistributionCustomerVO } from './records';

/** The back office has closed the distributor's shop. */
export const isForbidden = (distributor: Pick<DistributionCustomerVO, 'forbiddenFlag'> | null): boolean => Number(distributor?.forbiddenFlag) === 1;

export interface MatterPicture {
  imgSrc: string;
  /** A small picture to lay over it. */
  linkSrc?: string;
}

/** Goods materials list picture addresses, promotion materials carry a JSON text. */
export const matterPictures = ({ matterType: type, matter }: Pick<DistributionGoodsMatterVO, 'matterType' | 'matter'>): MatterPicture[] =>
  type === matterType.promotion ? jsonList(matter) : (matter ?? '').split(',').filter(Boolean).map((imgSrc) => ({ imgSrc }));
