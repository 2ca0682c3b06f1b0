import { File } from 'expo-file-system';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import * as ImagePicker from 'expo-image-picker';

import { inSystemWindow } from './system-window';

export interface PickedFile {
  /** Absent when the user left without a picture. */
  uri?: string;
  fileName?: string;
  /** Bytes. */
  fileSize?: number;
  notImage?: boolean;
  /** The file itself, where the platform hands it out. */
  file?: Blob;
}

export type DrawnFile = PickedFile & { fileSize: number };

const options: ImagePicker.ImagePickerOptions = {
  mediaTypes: ['images'],
  quality: 1,
  // An iPhone's own format can't be shown elsewhere.
  preferredAssetRepresentationMode: ImagePicker.UIImagePickerPreferredAssetRepresentationMode.Compatible,
};

const open = { camera: ImagePicker.launchCameraAsync, album: ImagePicker.launchImageLibraryAsync };

/** Takes a photo or opens the album. */
export async function pickPicture(from: 'camera' | 'album'): Promise<PickedFile> {
  const asset = (await inSystemWindow(() => open[from](options))).assets?.[0];
  if (!asset) return {};
  const { uri, fileName, type } = asset;
  const { extension, size } = new File(uri);
  return {
    uri,
    // A converted picture still has the name of the original.
    fileName: fileName ? fileName.replace(/\.\w+$/, '') + extension : undefined,
    fileSize: size,
    notImage: !!type && type !== 'image',
  };
}

/**
 * A copy as JPEG whose longer side has at most `longest` points, without anything that the camera has noted in the
 * picture. Rejects where the picture can't be drawn.
 */
export async function drawCopy({ uri = '' }: PickedFile, longest: number, quality: number): Promise<DrawnFile> {
  const original = await ImageManipulator.manipulate(uri).renderAsync();
  const { width, height } = original;
  const copy =
    Math.max(width, height) > longest
      ? await ImageManipulator.manipulate(original)
          .resize(width > height ? { width: longest } : { height: longest })
          .renderAsync()
      : original;
  const saved = await copy.saveAsync({ format: SaveFormat.JPEG, compress: quality });
  // They are too large to wait until the engine tidies up.
  new Set([original, copy]).forEach((picture) => picture.release());
  return { uri: saved.uri, fileSize: new File(saved.uri).size };
}

/** A picked file as one part of a multipart form; phones read it from its address while sending. */
export const formPart = ({ uri }: PickedFile, name: string, type: string): Blob =>
  ({ uri, name, type }) as unknown as Blob;
