import type { AppMessagePageResponse, MessageQuery } from '../../api/messages/records';
import type { PresetSearchTerms } from '../../api/search';
import type { AppCarousel, AppIndexPageConfig } from '../../api/showcase';
import type { AppUpgradeGetResponse } from '../../api/system/records';
import { Fetch, type ResponseEnvelope } from '../../core/fetch';

type Answer<T> = Promise<ResponseEnvelope<T>>;

const post = (body: object) => ({ method: 'POST', body: JSON.stringify(body) });

export const fetchAppIndex = (): Answer<AppIndexPageConfig | null> =>
  Fetch('/showcase/appIndex', post({ additionalProp1: 0, additionalProp2: 0, additionalProp3: 0 }));

export const fetchAppCarousel = (): Answer<Partial<AppCarousel> | null> => Fetch('/showcase/appCarousel');

export const messagePage = (query: MessageQuery): Answer<AppMessagePageResponse | null> => Fetch('/appMessage/page', post(query));

export const fetchUpgradeInfo = (): Answer<AppUpgradeGetResponse | null> => Fetch('/mobile-setting/get-app-upgrade-setting');

export const getPresetSearchTerms = (): Answer<PresetSearchTerms | null> => Fetch('/preset_search_terms/list', { method: 'POST' });
