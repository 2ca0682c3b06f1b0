import { fetchPicture } from './fetch-picture';
import type { PictureShareOptions } from './picture-share';

async function open(addresses: readonly string[]): Promise<boolean> {
  if (!navigator.canShare) return false;
  const files = await Promise.all(
    addresses.map(async (address, place) => {
      const picture = await fetchPicture(address);
      return new File([picture], `${place + 1}.${picture.type.split('/')[1]}`, { type: picture.type });
    }),
  );
  if (!navigator.canShare({ files })) return false;
  await navigator.share({ files });
  return true;
}

/** Shares several pictures of the shop by way of the system's list of programs. */
export const PictureShare = {
  share({ remoteImages }: PictureShareOptions, answer?: (success: boolean) => void): void {
    void open(remoteImages)
      .catch(() => false)
      .then((success) => answer?.(success));
  },
};
