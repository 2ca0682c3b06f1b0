import { File, Paths } from 'expo-file-system';
import { saveToLibraryAsync } from 'expo-media-library/legacy';

let count = 0;

/** The album takes files. Each picture has one of its own, since several may be saved at once. */
async function saveFile(name: string, fill: (file: File) => unknown): Promise<void> {
  const file = new File(Paths.cache, `${Date.now()}-${(count += 1)}-${name}`);
  try {
    await fill(file);
    await saveToLibraryAsync(file.uri);
  } finally {
    if (file.exists) file.delete();
  }
}

/** Saves a Base64 picture to the phone's album. Needs the permission "album". */
export const saveToAlbum = (base64: string, fileName: string): Promise<void> =>
  saveFile(fileName, (file) => {
    file.create();
    file.write(base64, { encoding: 'base64' });
  });

/** A web page may come in place of the picture, as if all were well. Android would take it for one. */
async function download(address: string, file: File): Promise<void> {
  await File.downloadFileAsync(address, file);
  const content = file.open();
  const [first = 0] = content.readBytes(1);
  content.close();
  if (/[\s<]/.test(String.fromCharCode(first))) throw new Error('No picture');
}

/** Saves the picture under an address. Needs the permission "album". */
export function downloadToAlbum(address: string): Promise<void> {
  // The album goes by the ending.
  const ending = /\.(png|jpe?g|gif|heic|webp)(?=$|\?)/i.exec(address)?.[0] ?? '.jpg';
  return saveFile(`picture${ending}`, (file) => download(address, file));
}
