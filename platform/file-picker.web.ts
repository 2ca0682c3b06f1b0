import type { PickedFile } from './file-picker';

/** Longer side of a picture in pixels: enough to read a licence by. */
const LONGEST = 2560;
/** Bytes up to which a picture stays as it is. */
const LIGHT = 1_000_000;

/** A phone's photo made small enough for a shop. What the browser can't draw stays as it is. */
async function lighter(file: File): Promise<File> {
  if (file.size <= LIGHT || file.type === 'image/gif') return file;
  try {
    const picture = await createImageBitmap(file);
    const scale = Math.min(1, LONGEST / Math.max(picture.width, picture.height));
    const canvas = new OffscreenCanvas(Math.round(picture.width * scale), Math.round(picture.height * scale));
    const context = canvas.getContext('2d')!;
    // A JPEG picture knows no transparency, and would turn it black.
    context.fillStyle = '#fff';
    context.fillRect(0, 0, canvas.width, canvas.height);
    context.drawImage(picture, 0, 0, canvas.width, canvas.height);
    const drawn = await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.8 });
    return drawn.size < file.size ? new File([drawn], file.name.replace(/(\.\w+)?$/, '.jpg'), { type: drawn.type }) : file;
  } catch {
    return file;
  }
}

/** Opens the browser's file dialog, on phones the camera itself. Must run inside the press that asked for it. */
export const pickPicture = (from: 'camera' | 'album'): Promise<PickedFile> =>
  new Promise((resolve) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = 'image/*';
    input.hidden = true;
    if (from === 'camera') input.setAttribute('capture', 'environment');
    const finish = async (): Promise<void> => {
      const chosen = input.files?.[0];
      input.remove();
      if (!chosen) return resolve({});
      const file = await lighter(chosen);
      // Some browsers know no type for HEIC pictures; their name tells.
      resolve({ uri: file.name, fileName: file.name, fileSize: file.size, notImage: !!file.type && !file.type.startsWith('image/'), file });
    };
    input.addEventListener('change', () => void finish());
    input.addEventListener('cancel', () => void finish());
    document.body.append(input);
    input.click();
  });

/** A picked file as one part of a multipart form. */
export const formPart = ({ file }: PickedFile, name: string, type: string): Blob => new File([file!], name, { type });
