import { File, Paths } from 'expo-file-system';
import { saveToLibraryAsync } from 'expo-media-library/legacy';

/** Saves a Base64 picture to the phone's album, by way of a cache file of that name. Needs the permission "album". */
export async function saveToAlbum(base64: string, fileName: string): Promise<void> {
  const file = new File(Paths.cache, fileName);
  file.create({ overwrite: true });
  file.write(base64, { encoding: 'base64' });
  await saveToLibraryAsync(file.uri);
}

/** Saves the picture under an address, by way of a cache file. Needs the permission "album". */
export async function downloadToAlbum(address: string): Promise<void> {
  // The album goes by the ending.
  const ending = /\.(png|jpe?g|gif|heic|webp)(?=$|\?)/i.exec(address)?.[0] ?? '.jpg';
  const file = await File.downloadFileAsync(address, new File(Paths.cache, `picture${ending}`), { idempotent: true });
  await saveToLibraryAsync(file.uri);
}
