import type { Id } from '../client';
import type { PlanOrderVO, RequirementLine } from '../orders/projects';
import type { PageRequest } from '../page';

/** `oid`: the order. */
export interface CallOffKey {
  oid: Id;
  requireId: Id;
}

/** `num` as typed. */
export type CallOffLine = Omit<RequirementLine, 'num'> & { num: number | string; check?: boolean };

export interface CallOffRequest {
  oid: Id;
  requireSkuItemList: CallOffLine[];
  /** Of the first line. */
  vendorId?: Id;
  vendorAddressId?: Id;
  /** A full hour, "YYYY-MM-DD HH:mm:ss". */
  demandDate: string;
}

export type CallOffChange = CallOffRequest & CallOffKey;

export interface WaybillRequest extends PageRequest {
  /** The order. */
  contractId: Id;
  requireId: Id;
  skuNo: string;
}

/** Three ratings of 1 to 5 stars, and words. */
export interface RequireEvaluateVO {
  /** `requireId` and `oid` of the call-off. */
  requireCode: Id;
  orderCode: Id;
  timeliness: number;
  speciality: number;
  quality: number;
  content: string;
  /** Picture addresses joined by ",". */
  encloses: string;
}

/** A new plan, or one to edit, which goes back whole. */
export type PlanOrderRequest = Omit<PlanOrderVO, 'id' | 'requireStatus'> & Partial<Pick<PlanOrderVO, 'id' | 'requireStatus'>>;
