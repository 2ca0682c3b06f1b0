import { fetchPicture } from './fetch-picture';

/** A browser has no album: the picture goes to the downloads. */
export async function saveToAlbum(base64: string, fileName: string): Promise<void> {
  const link = document.createElement('a');
  link.href = `data:image/jpeg;base64,${base64}`;
  link.download = fileName.replace(/\.\w+$/, '.jpg');
  link.click();
}

export async function downloadToAlbum(address: string): Promise<void> {
  // A link alone would open a picture of another origin.
  const picture = await fetchPicture(address);
  const link = document.createElement('a');
  link.href = URL.createObjectURL(picture);
  link.download = `picture.${picture.type.split('/')[1] ?? 'jpg'}`;
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), 10_000);
}
