import { fetchPicture } from './fetch-picture';
import type { Outcome, PictureShareOptions } from './picture-share';

async function open(addresses: readonly string[]): Promise<Outcome> {
  if (!navigator.canShare) return 'unavailable';
  const files = await Promise.all(
    addresses.map(async (address, place) => {
      const picture = await fetchPicture(address);
      return new File([picture], `${place + 1}.${picture.type.split('/')[1]}`, { type: picture.type });
    }),
  );
  if (!navigator.canShare({ files })) return 'unavailable';
  await navigator.share({ files });
  return true;
}

/** Shares several pictures of the shop by way of the system's list of programs. */
export const PictureShare = {
  share({ remoteImages }: PictureShareOptions, answer?: (outcome: Outcome) => void): void {
    void open(remoteImages)
      .catch((reason: unknown) => (reason instanceof DOMException && reason.name === 'AbortError' ? 'left' : false))
      .then((outcome) => answer?.(outcome));
  },
};
