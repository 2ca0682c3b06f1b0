/*
 * Wraps the search page's requests, each returning Fetch's promise as it is; nothing is caught
 * here, so a rejection reaches the caller.
 */
import type { AssociationalWords, PresetSearchTerms } from '../../api/search';
import { Fetch, type ResponseEnvelope } from '../../core/fetch';

type Answer<T = unknown> = Promise<ResponseEnvelope<T>>;

// The keywords of each kind of search are kept under a path of their own.
export const getHistory = (path: string): Answer<string[] | null> => Fetch(path);
/**
 * Adding uses the same path as reading and clearing; the HTTP method tells them apart.
 */
export const addHistory = (path: string, keyword: string): Answer => Fetch(path, { method: 'POST', body: JSON.stringify({ keyword }) });
export const clearHistory = (path: string): Answer => Fetch(path, { method: 'DELETE' });

export const getPresetSearchTerms = (): Answer<PresetSearchTerms | null> => Fetch('/preset_search_terms/list', { method: 'POST' });

/**
 * JSON.stringify escapes quotes and line breaks, so the typed text can be passed in raw.
 */
export const likeAssociationalWord = (associationalWord: string): Answer<AssociationalWords | null> =>
  Fetch('/search_associational_word/like_associational_word', { method: 'POST', body: JSON.stringify({ associationalWord }) });
