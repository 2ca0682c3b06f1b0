/** A browser has no album: the picture goes to the downloads. */
export async function saveToAlbum(base64: string, fileName: string): Promise<void> {
  const link = document.createElement('a');
  link.href = `data:image/jpeg;base64,${base64}`;
  link.download = fileName.replace(/\.\w+$/, '.jpg');
  link.click();
}
