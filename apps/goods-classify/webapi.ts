import type { ShowcaseNode } from '../../api/showcase';
import { Fetch, type ResponseEnvelope } from '../../core/fetch';

export const showcaseTree = (): Promise<ResponseEnvelope<readonly ShowcaseNode[] | null>> =>
  Fetch('/showcase/getShowcaseTree', { method: 'POST', body: JSON.stringify({ pageSize: 20, sortFlag: 0 }) });
