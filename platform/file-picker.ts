import * as ImagePicker from 'expo-image-picker';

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

/** Takes a photo or opens the album. */
export async function pickPicture(from: 'camera' | 'album'): Promise<PickedFile> {
  const options: ImagePicker.ImagePickerOptions = { mediaTypes: ['images'], quality: 1 };
  const answer =
    from === 'camera' ? await ImagePicker.launchCameraAsync(options) : await ImagePicker.launchImageLibraryAsync(options);
  const asset = answer.assets?.[0];
  if (!asset) return {};
  return {
    uri: asset.uri,
    fileName: asset.fileName ?? undefined,
    fileSize: asset.fileSize,
    notImage: !!asset.type && asset.type !== 'image',
  };
}

/** A picked file as one part of a multipart form; phones read it from its address while sending. */
export const formPart = ({ uri }: PickedFile, name: string, type: string): Blob =>
  ({ uri, name, type }) as unknown as Blob;
