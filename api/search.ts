import { op } from './client';

/** Words for the empty search field; only the first counts. */
export interface PresetSearchTerms {
  presetSearchTermsVO?: { presetSearchKeyword: string }[];
}

/** A word that goes with what is being typed, and what can stand before it. */
export interface AssociationalWord {
  associationalWord: string;
  longTailWord?: string[];
}

export interface AssociationalWords {
  associationLongTailLikeWordList?: AssociationalWord[];
}

export const searchWordsController = {
  listPreset: op<() => PresetSearchTerms>('POST', '/preset_search_terms/list'),
  likeAssociationalWord: op<(request: { associationalWord: string }) => AssociationalWords>(
    'POST',
    '/search_associational_word/like_associational_word',
  ),
};
