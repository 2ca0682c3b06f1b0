import type { View } from 'react-native';

/** The drawing library stretches pictures to their box; it does fit backgrounds. */
function picturesToBackgrounds(root: HTMLElement): void {
  for (const picture of root.querySelectorAll('img')) {
    const box = root.ownerDocument.createElement('div');
    box.style.cssText = picture.style.cssText;
    box.style.background = `center / ${picture.style.objectFit === 'cover' ? 'cover' : 'contain'} no-repeat url("${picture.src}")`;
    picture.replaceWith(box);
  }
}

/** Draws a view into a JPEG picture, as Base64 text. */
export async function captureJpeg(view: View, quality: number): Promise<string> {
  const { default: html2canvas } = await import('html2canvas');
  const canvas = await html2canvas(view as unknown as HTMLElement, {
    useCORS: true,
    logging: false,
    onclone: (copy, element) => {
      // The canvas picks its fonts without a language; the copy must be measured the same way.
      copy.documentElement.lang = '';
      picturesToBackgrounds(element);
    },
  });
  return canvas.toDataURL('image/jpeg', quality).replace(/^data:[^,]*,/, '');
}
