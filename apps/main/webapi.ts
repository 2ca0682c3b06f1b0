/*
 * Wraps three requests of the home page as functions that resolve to the whole response envelope,
 * not just its content. The index is asked by POST with a JSON body, the others by their path
 * alone.
 */
import type { AppCarousel, AppIndexPageConfig } from '../../api/showcase';
import type { AppUpgradeGetResponse } from '../../api/system/records';
import { Fetch, type ResponseEnvelope } from '../../core/fetch';

type Answer<T> = Promise<ResponseEnvelope<T>>;

const post = (body: object) => ({ method: 'POST', body: JSON.stringify(body) });

export const fetchAppIndex = (): Answer<AppIndexPageConfig | null> =>
  Fetch('/showcase/appIndex', post({ additionalProp1: 0, additionalProp2: 0, additionalProp3: 0 }));

export const fetchAppCarousel = (): Answer<Partial<AppCarousel> | null> => Fetch('/showcase/appCarousel');

export const fetchUpgradeInfo = (): Answer<AppUpgradeGetResponse | null> => Fetch('/mobile-setting/get-app-upgrade-setting');
