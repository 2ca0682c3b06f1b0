import type { PlatformSummary } from '../../api/showcase';
import { config } from '../../core/config';
import { Fetch, type ResponseEnvelope } from '../../core/fetch';

/** Names of the best merchants, the best one first. */
export const fetchSearchTopTen = (): Promise<ResponseEnvelope<readonly string[]>> =>
  Fetch('/appData/searchTopTen', {}, config.WEB_HOST);

export const fetchSearchSummary = (): Promise<ResponseEnvelope<PlatformSummary>> =>
  Fetch('/appData/searchSummary', {}, config.WEB_HOST);
