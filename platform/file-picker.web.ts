import type { DrawnFile, PickedFile } from './file-picker';

/** Opens the browser's file dialog, on phones the camera itself. Must run inside the press that asked for it. */
export const pickPicture = (from: 'camera' | 'album'): Promise<PickedFile> =>
  new Promise((resolve) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = 'image/*';
    input.hidden = true;
    if (from === 'camera') input.setAttribute('capture', 'environment');
    const finish = (): void => {
      const file = input.files?.[0];
      input.remove();
      if (!file) return resolve({});
      // Some browsers know no type for HEIC pictures; their name tells.
      resolve({ uri: file.name, fileName: file.name, fileSize: file.size, notImage: !!file.type && !file.type.startsWith('image/'), file });
    };
    input.addEventListener('change', finish);
    input.addEventListener('cancel', finish);
    document.body.append(input);
    input.click();
  });

export async function drawCopy({ file, uri }: PickedFile, longest: number, quality: number): Promise<DrawnFile> {
  // Not by `createImageBitmap`, which in older Safaris ignores how the phone was held.
  const picture = new Image();
  picture.src = URL.createObjectURL(file!);
  // `decode()` refuses large photos that can be drawn all the same.
  await new Promise((resolve, reject) => Object.assign(picture, { onload: resolve, onerror: reject })).finally(() => URL.revokeObjectURL(picture.src));
  const scale = Math.min(1, longest / Math.max(picture.width, picture.height));
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(picture.width * scale);
  canvas.height = Math.round(picture.height * scale);
  const context = canvas.getContext('2d')!;
  // A JPEG picture knows no transparency, and would turn it black.
  context.fillStyle = '#fff';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.drawImage(picture, 0, 0, canvas.width, canvas.height);
  const drawn = await new Promise<Blob>((resolve, reject) => canvas.toBlob((blob) => (blob ? resolve(blob) : reject()), 'image/jpeg', quality));
  return { uri, fileSize: drawn.size, file: drawn };
}

/** A picked file as one part of a multipart form. */
export const formPart = ({ file }: PickedFile, name: string, type: string): Blob => new File([file!], name, { type });
