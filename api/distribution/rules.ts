import { jsonList } from '../json-text';
import { matterType, type DistributionGoodsMatterVO } from './performance';

export interface MatterPicture {
  imgSrc: string;
  /** A small picture to lay over it. */
  linkSrc?: string;
}

/** Goods materials list picture addresses, promotion materials carry a JSON text. */
export const matterPictures = ({ matterType: type, matter }: Pick<DistributionGoodsMatterVO, 'matterType' | 'matter'>): MatterPicture[] =>
  type === matterType.promotion ? jsonList(matter) : (matter ?? '').split(',').filter(Boolean).map((imgSrc) => ({ imgSrc }));
