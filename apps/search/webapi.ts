import { Fetch, type ResponseEnvelope } from '../../core/fetch';

type Answer<T = unknown> = Promise<ResponseEnvelope<T>>;

// The keywords of each kind of search are kept under a path of their own.
export const getHistory = (path: string): Answer<string[] | null> => Fetch(path);
export const addHistory = (path: string, keyword: string): Answer => Fetch(path, { method: 'POST', body: JSON.stringify({ keyword }) });
export const clearHistory = (path: string): Answer => Fetch(path, { method: 'DELETE' });

/** Words for the empty field; only the first counts. */
export const getPresetSearchTerms = (): Answer<{ presetSearchTermsVO?: { presetSearchKeyword: string }[] } | null> =>
  Fetch('/preset_search_terms/list', { method: 'POST' });

/** A word that goes with what is being typed, and what can stand before it. */
export interface AssociationalWord {
  associationalWord: string;
  longTailWord?: string[];
}

export const likeAssociationalWord = (
  associationalWord: string,
): Answer<{ associationLongTailLikeWordList?: AssociationalWord[] } | null> =>
  Fetch('/search_associational_word/like_associational_word', { method: 'POST', body: JSON.stringify({ associationalWord }) });
