import { op } from '../client';
import type { Page } from '../page';
import type { InsIntentionPageRequest, InsIntentionRequest, InsIntentionVO } from './records';

/** Whoever wants a vehicle insured leaves a number. */
export const insIntentionController = {
  page: op<(request: InsIntentionPageRequest) => Page<InsIntentionVO>>('POST', '/insIntention/page'),
  add: op<(request: InsIntentionRequest) => unknown>('POST', '/insIntention/add'),
  /** Answers the address of a picture with the code to type. */
  kaptcha: op<(uuid: string) => string>('GET', '/insIntention/kaptcha?uuid={uuid}'),
};

export const insuranceController = {
  /** Lines of the news ticker. */
  scroll: op<() => string[]>('GET', '/insurance/scroll'),
};
