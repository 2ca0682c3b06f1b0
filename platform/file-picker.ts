import { File } from 'expo-file-system';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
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

const options: ImagePicker.ImagePickerOptions = {
  mediaTypes: ['images'],
  // As they are taken, most phones' photos are bigger than a shop accepts.
  quality: 0.7,
  // An iPhone's own format can't be shown elsewhere.
  preferredAssetRepresentationMode: ImagePicker.UIImagePickerPreferredAssetRepresentationMode.Compatible,
};

const open = { camera: ImagePicker.launchCameraAsync, album: ImagePicker.launchImageLibraryAsync };

/** Longest side of a picture that is sent. */
const LONGEST = 2560;

/** Address of the picture, a smaller copy of it where the camera takes more points than any shop accepts. */
async function scaledDown({ uri, width, height }: ImagePicker.ImagePickerAsset): Promise<string> {
  if (Math.max(width, height) <= LONGEST) return uri;
  const copy = await ImageManipulator.manipulate(uri)
    .resize(width > height ? { width: LONGEST } : { height: LONGEST })
    .renderAsync();
  return (await copy.saveAsync({ format: SaveFormat.JPEG, compress: 0.8 })).uri;
}

/** Takes a photo or opens the album. */
export async function pickPicture(from: 'camera' | 'album'): Promise<PickedFile> {
  const asset = (await open[from](options)).assets?.[0];
  if (!asset) return {};
  const { fileName, type } = asset;
  const uri = await scaledDown(asset);
  // Android tells name and size of the picture as it was before it was compressed.
  const { extension, size } = new File(uri);
  return {
    uri,
    fileName: fileName ? fileName.replace(/\.\w+$/, '') + extension : undefined,
    fileSize: size,
    notImage: !!type && type !== 'image',
  };
}

/** A picked file as one part of a multipart form; phones read it from its address while sending. */
export const formPart = ({ uri }: PickedFile, name: string, type: string): Blob =>
  ({ uri, name, type }) as unknown as Blob;
