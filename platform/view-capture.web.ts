import type { View } from 'react-native';

import { loadLate } from './late-scripts';

/** What lies between two points would get a light edge. */
function toWholePoints(element: HTMLElement): void {
  const { left, top } = element.getBoundingClientRect();
  element.style.translate = `${Math.round(left) - left}px ${Math.round(top) - top}px`;
}

/** It is looked at on other screens, too. */
export const pixelsPerPoint = (): number => Math.max(2, devicePixelRatio);

/** Draws a view into a JPEG picture, as Base64 text. */
export async function captureJpeg(view: View, quality: number): Promise<string> {
  const { default: html2canvas } = await loadLate(() => import('html2canvas-pro'));
  const element = view as unknown as HTMLElement;
  const { width, height } = element.getBoundingClientRect();
  const scale = pixelsPerPoint();
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width: Math.floor(width * scale), height: Math.floor(height * scale), hidden: true });
  // Only on the page it picks its fonts by the page's language, as the texts do that are measured for it.
  document.body.append(canvas);
  try {
    await html2canvas(element, {
      canvas,
      scale,
      useCORS: true,
      logging: false,
      onclone: (_copy, root) => toWholePoints(root),
    });
    return canvas.toDataURL('image/jpeg', quality).replace(/^data:[^,]*,/, '');
  } finally {
    canvas.remove();
  }
}
