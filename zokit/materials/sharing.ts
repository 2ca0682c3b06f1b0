import type { DistributionGoodsMatterVO } from '../../api/distribution/performance';
import { matterPictures, type MatterPicture } from '../../api/distribution/rules';
import type { ResponseEnvelope } from '../../core/fetch';
import { isAndroid } from '../../core/layout';
import { tip } from '../../core/msg';
import { optional, type VisitCalls } from '../../core/visit';
import { downloadToAlbum } from '../../platform/album';
import { copyText } from '../../platform/clipboard';
import { PictureShare, type Outcome } from '../../platform/picture-share';
import { savePictures } from '../media/capture';
import { loadable } from '../media/image-url';
import { tellShareRefusal } from '../share/share';

/** What a page of share materials knows beside them. */
export interface SharingState {
  /** Ids of the materials whose long text is unfolded. */
  readonly visibleMap: Readonly<Record<string, boolean>>;
  readonly imageModal: boolean;
  /** Pictures of the viewer, and the one it opens with. */
  readonly imageList: readonly string[];
  readonly chooseImageIndex: number;
  readonly shareVisible: boolean;
  /** The pictures are for a post of the customer's own, not for a friend. */
  readonly moments: boolean;
  /** The text waits on the clipboard. */
  readonly isCopied: boolean;
  readonly currentMatterId: string;
  readonly currentMatterList: readonly (MatterPicture & { readonly checked: boolean })[];
  readonly momentSuccess: boolean;
}

export const initialSharing: SharingState = {
  visibleMap: {},
  imageModal: false,
  imageList: [],
  chooseImageIndex: 0,
  shareVisible: false,
  moments: false,
  isCopied: false,
  currentMatterId: '',
  currentMatterList: [],
  momentSuccess: false,
};

interface Host extends Pick<VisitCalls, 'wait' | 'send' | 'ifOnTop'> {
  state: () => SharingState;
  set: (fields: Partial<SharingState>) => void;
  countShare: (id: string) => Promise<ResponseEnvelope>;
  /** Asks for a choice before pictures go to a friend. */
  chooseForFriend: string;
}

/** As they are saved and sent. */
export const picturesOf = (material: DistributionGoodsMatterVO): MatterPicture[] =>
  matterPictures(material).map(({ imgSrc, linkSrc }) => ({ imgSrc: loadable(imgSrc), linkSrc: loadable(linkSrc) }));

const CHOOSE = '请选择分享的图片';

/** Answers null where nobody tells how it went. */
const sharePictures = (remoteImages: readonly string[]) =>
  new Promise<Outcome | null>((resolve) => {
    PictureShare.share({ remoteImages }, resolve);
    if (isAndroid) resolve(null);
  });

function tellSaved(saved: number, all: number, isCopied: boolean): void {
  const copied = isCopied ? '文案已复制，' : '';
  const failed = all - saved;
  if (!failed) tip(`${copied}图片已保存`);
  else tip(saved ? `${copied}${saved}张图片已保存，${failed}张保存失败` : `${copied}图片保存失败`);
}

/** What can be done with share materials, for the stores of their pages. */
export function materialSharing({ wait, send, ifOnTop, state, set, countShare, chooseForFriend }: Host) {
  /** Changes with each opening and closing of the share sheet: what began in one must not end another. */
  let sheet = 0;
  // The back-end's statistics are no concern of who shares.
  const updateNum = (id: string) => void send(countShare(id), optional);
  const chosen = () => state().currentMatterList.filter(({ checked }) => checked).map(({ imgSrc }) => imgSrc);
  const closeShare = () => {
    sheet += 1;
    set({ shareVisible: false, moments: false });
  };

  return {
    changeText: (id: string, isUnfolded: boolean) => set({ visibleMap: { ...state().visibleMap, [id]: isUnfolded } }),
    saveImageIndex: (material: DistributionGoodsMatterVO, index: number) =>
      set({ imageList: picturesOf(material).map(({ imgSrc }) => imgSrc), chooseImageIndex: index, imageModal: true }),
    closeImageModal: () => set({ imageModal: false }),

    /** Saves all pictures of a material, each in its own way. */
    async saveMatter({ id, recommend = '' }: DistributionGoodsMatterVO, saves: readonly (() => Promise<void>)[]): Promise<void> {
      const isCopied = await copyText(recommend);
      updateNum(id);
      const saved = await savePictures(saves);
      if (saved !== null) tellSaved(saved, saves.length, isCopied);
    },

    async changeShare(material: DistributionGoodsMatterVO, moments: boolean): Promise<void> {
      const isCopied = await wait(copyText(material.recommend ?? ''));
      sheet += 1;
      const currentMatterList = picturesOf(material).map((picture) => ({ ...picture, checked: true }));
      set({ currentMatterList, currentMatterId: material.id, moments, isCopied, shareVisible: true });
    },
    closeShare,
    changeCheck: (index: number, checked: boolean) =>
      set({ currentMatterList: state().currentMatterList.map((picture, place) => (place === index ? { ...picture, checked } : picture)) }),

    /** Puts the chosen pictures into the album, from where they can be posted. */
    async shareToMoments(): Promise<void> {
      const addresses = chosen();
      if (!addresses.length) return tip(CHOOSE);
      const begun = sheet;
      updateNum(state().currentMatterId);
      const saved = await savePictures(addresses.map((address) => () => downloadToAlbum(address)));
      if (saved === null) return;
      const succeed = () => {
        closeShare();
        set({ momentSuccess: true });
        return true;
      };
      // Whoever is elsewhere by now is told in passing.
      const isShown = saved === addresses.length && begun === sheet && ifOnTop(succeed);
      if (!isShown) tellSaved(saved, addresses.length, false);
    },
    async shareToFriends(): Promise<void> {
      const addresses = chosen();
      if (!addresses.length) return tip(chooseForFriend);
      const { currentMatterId } = state();
      const outcome = await sharePictures(addresses);
      if (outcome === true) updateNum(currentMatterId);
      if (typeof outcome === 'boolean') tip(outcome ? '分享成功' : '分享失败');
      else tellShareRefusal(outcome);
    },
    closeSuccess: () => set({ momentSuccess: false }),
  };
}

export type MaterialSharing = ReturnType<typeof materialSharing>;
