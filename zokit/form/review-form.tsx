/*
 * Lays out a review: the head, a card with the scores and the words, the pictures, and a submit
 * button in the footer. The words belong to the caller, who hears of changes through `onWords` and
 * passes the text back, while the upload state comes from the store by way of `Relax`. Submitting
 * is blocked while `isUploading` holds.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { theme } from '../../core/layout';
import { Relax, relaxed, type Relaxed } from '../../core/quorra';
import { Card } from '../basic/card';
import { BottomBar } from '../page/bottom-bar';
import { FormScroll } from '../page/scroll';
import { AttachedCard } from './attached-card';
import type { AttachedStore } from './attached-store';
import { TextArea } from './text-area';

/**
 * Gives both the type of `relaxProps` and, as second argument of `Relax`, the mapping used at run
 * time.
 */
const upload = relaxed<AttachedStore>()({ isUploading: 'isUploading' });

interface Props extends Relaxed<typeof upload> {
  /** On top: what is evaluated. */
  head?: ReactNode;
  /** A `RatingRow` for each score. */
  children: ReactNode;
  words: string;
  onWords: (words: string) => void;
  /**
   * Sets the height of the text field: 4 rows of 20 make 80.
   */
  rows: number;
  /** Most pictures. */
  most?: number;
  onSubmit: () => unknown;
}

/** What a buyer says of a transport, with stars, words and pictures. */
export const ReviewForm = Relax(({ relaxProps: { isUploading }, head, children, words, onWords, rows, most, onSubmit }: Props) => (
  <FormScroll contentContainerStyle={styles.page} footer={<BottomBar buttons={[{ text: '提交', disabled: isUploading, onClick: onSubmit }]} />}>
    {head}
    <Card>
      {children}
      <TextArea placeholder="评价一下这辆车吧" rows={rows} maxLength={200} value={words} onChange={onWords} style={styles.words} />
    </Card>
    <AttachedCard most={most} />
  </FormScroll>
), upload);

const styles = StyleSheet.create({
  page: { paddingBottom: theme.space.md },
  words: { margin: theme.space.lg },
});
