import { File, Paths } from 'expo-file-system';
import { saveToLibraryAsync } from 'expo-media-library/legacy';

/** Saves a Base64 picture to the phone's album, by way of a cache file of that name. Needs the permission "album". */
export async function saveToAlbum(base64: string, fileName: string): Promise<void> {
  const file = new File(Paths.cache, fileName);
  file.create({ overwrite: true });
  file.write(base64, { encoding: 'base64' });
  await saveToLibraryAsync(file.uri);
}
