import type { RefObject } from 'react';
import type { View } from 'react-native';

import { tip } from '../../core/msg';
import { downloadToAlbum, saveToAlbum } from '../../platform/album';
import { captureJpeg } from '../../platform/view-capture';
import { mayUse } from './may-use';

/** Draws what a view shows into a JPEG picture, as Base64 text. Rejects when there is nothing to draw. */
export async function captureView(view: RefObject<View | null>): Promise<string> {
  if (!view.current) throw new Error('The view to capture is gone');
  return captureJpeg(view.current, 0.9);
}

/**
 * Saves a captured view to the album. Rejects when it isn't saved; of a missing permission the user has been told.
 */
export async function savePicture(base64: string, fileName = 'b2b-qrcode.jpg'): Promise<void> {
  // No fault, but an answer, as a refused request is.
  if (!(await mayUse('album'))) throw 'refused';
  await saveToAlbum(base64, fileName);
}

/** Saves the picture under an address to the album, and tells what became of it. */
export async function savePictureAt(address: string): Promise<void> {
  if (!(await mayUse('album'))) return;
  const isSaved = await downloadToAlbum(address).then(
    () => true,
    () => false,
  );
  tip(isSaved ? '保存成功' : '保存失败');
}

/** Saves several pictures side by side, and answers how many are saved. Null: the user doesn't allow it, and has been told. */
export async function savePictures(saves: readonly (() => Promise<void>)[]): Promise<number | null> {
  if (!(await mayUse('album'))) return null;
  const outcomes = await Promise.allSettled(saves.map((save) => save()));
  return outcomes.filter(({ status }) => status === 'fulfilled').length;
}
