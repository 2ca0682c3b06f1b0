/*
 * Connects the picture list of a form's store with `Attachments`: the images flow down, while
 * adding, removing and the busy state go back through the store's methods. The card keeps no state
 * itself.
 */
import { StyleSheet, Text } from 'react-native';

import { theme } from '../../core/layout';
import { noop, Relax, relaxed, type Relaxed } from '../../core/quorra';
import { Card } from '../basic/card';
import type { AttachedStore } from './attached-store';
import { Attachments } from './attachments';

const pictures = relaxed<AttachedStore>()({ images: 'images', addImage: noop, removeImage: noop, setUploading: noop });

/** Takes the pictures of a page's form. */
export const AttachedCard = Relax(({ relaxProps, most }: Relaxed<typeof pictures> & { most?: number }) => {
  // `most` comes from the card's owner, not from the store, and is handed on as undefined when
  // left out.
  const { images, addImage, removeImage, setUploading } = relaxProps;
  return (
    <Card style={styles.card}>
      <Text style={styles.label}>上传图片</Text>
      <Attachments pictures={images} most={most} onAdd={addImage} onRemove={removeImage} onBusy={setUploading} />
    </Card>
  );
}, pictures);

const styles = StyleSheet.create({
  card: { gap: theme.space.md, padding: theme.space.lg },
  label: { fontSize: theme.font.md, color: theme.color.text },
});
