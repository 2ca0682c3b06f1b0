import { fetchPicture } from './fetch-picture';

let turn: Promise<unknown> = Promise.resolve();

/** Safari drops a download that another one follows at once. */
function download(href: string, name: string): Promise<unknown> {
  const link = Object.assign(document.createElement('a'), { href, download: name });
  turn = turn.then(() => {
    link.click();
    return new Promise((next) => setTimeout(next, 300));
  });
  return turn;
}

/** A browser has no album: the picture goes to the downloads. */
export async function saveToAlbum(base64: string, fileName: string): Promise<void> {
  await download(`data:image/jpeg;base64,${base64}`, fileName.replace(/\.\w+$/, '.jpg'));
}

export async function downloadToAlbum(address: string): Promise<void> {
  // A link alone would open a picture of another origin.
  const picture = await fetchPicture(address);
  const href = URL.createObjectURL(picture);
  await download(href, `picture.${picture.type.split('/')[1] ?? 'jpg'}`);
  setTimeout(() => URL.revokeObjectURL(href), 10_000);
}
