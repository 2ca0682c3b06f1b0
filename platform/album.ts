import { File, Paths } from 'expo-file-system';
import { requestPermissionsAsync, saveToLibraryAsync } from 'expo-media-library/legacy';

/** Saves a Base64 picture to the phone's album, by way of a cache file of that name. Rejects when it isn't saved. */
export async function saveToAlbum(base64: string, fileName: string): Promise<void> {
  const { granted } = await requestPermissionsAsync(true);
  if (!granted) throw new Error('The album may not be written');
  const file = new File(Paths.cache, fileName);
  file.create({ overwrite: true });
  file.write(base64, { encoding: 'base64' });
  await saveToLibraryAsync(file.uri);
}
