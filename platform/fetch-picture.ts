/** The picture under an address. Rejects when there is none: browsers take the page that says so for an answer too. */
export async function fetchPicture(address: string): Promise<Blob> {
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`No picture: ${answer.status}`);
  return answer.blob();
}
