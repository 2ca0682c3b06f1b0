import type { PickedFile } from './file-picker';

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
      if (!file) resolve({});
      // Some browsers know no type for HEIC pictures; their name tells.
      else resolve({ uri: file.name, fileName: file.name, fileSize: file.size, notImage: !!file.type && !file.type.startsWith('image/'), file });
    };
    input.addEventListener('change', finish);
    input.addEventListener('cancel', finish);
    document.body.append(input);
    input.click();
  });

/** A picked file as one part of a multipart form. */
export const formPart = ({ file }: PickedFile, name: string, type: string): Blob => new File([file!], name, { type });
