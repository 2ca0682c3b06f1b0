import type { Id } from '../client';
import type { PageRequest } from '../page';

export interface InsIntentionVO {
  id: Id;
  /** The number shown. */
  insCode?: string;
  name?: string;
  mobile?: string;
}

export interface InsIntentionPageRequest extends PageRequest {
  /** Searched in the numbers. */
  insCode: string;
}

export interface InsIntentionRequest {
  /** Answer to the picture that `uuid` got. */
  code: string;
  uuid: string;
  fromNo: 1;
  mobile: string;
  name: string;
}
