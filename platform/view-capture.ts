import { PixelRatio, type View } from 'react-native';
import { captureRef } from 'react-native-view-shot';

/** Of the pictures that are drawn here. */
export const pixelsPerPoint = (): number => PixelRatio.get();

/** Draws a view into a JPEG picture, as Base64 text. */
export const captureJpeg = (view: View, quality: number): Promise<string> =>
  captureRef(view, { format: 'jpg', quality, result: 'base64' });
