/** The picture under an address. Rejects when there is none: browsers take the page that says so for an answer too, and that may come as if all were well. */
export async function fetchPicture(address: string): Promise<Blob> {
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`No picture: ${answer.status}`);
  const picture = await answer.blob();
  if (picture.type.startsWith('text/')) throw new Error(`No picture: ${picture.type}`);
  return picture;
}
