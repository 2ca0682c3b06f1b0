import { useCallback, useEffect, useRef, useState } from 'react';

import type { Id } from '../../api/client';
import { PopupAdministrationQueryController, type Popup, type PopupPage } from '../../api/popup';
import { link, readLink } from '../../core/link';
import { storage } from '../../core/storage';

/** What becomes of one popup; without fields when there is none. */
export interface PopupDecision {
  showFlag?: boolean;
  imgUrl?: string;
  /** JSON text of a page link. */
  jumpPage?: string;
  /** Empty after the last popup of the page. */
  nextPopupId?: Id;
}

const DAY = 86_400_000;

/** A page's popups; none when they cannot be had. */
export async function fetchModal(page: PopupPage): Promise<readonly Popup[]> {
  try {
    const answer = await PopupAdministrationQueryController.pageManagementAndPopupAdministrationList({
      applicationPageName: page,
    });
    return answer?.popupAdministrationVOS ?? [];
  } catch {
    return [];
  }
}

/** Whether a popup is due on this device; one that is counts as shown from then on. */
async function takeTurn({ popupId, launchFrequency }: Popup, page: PopupPage): Promise<boolean> {
  const shownKey = JSON.stringify(`${page}${popupId}`);
  const timeKey = JSON.stringify(`time${page}${popupId}`);
  const [, ...rest] = (launchFrequency ?? '').split(',');
  const days = parseFloat(rest.join(','));

  if (await storage.getJson(shownKey)) {
    if (Number.isNaN(days)) return false;
    const last = await storage.getJson<number>(timeKey);
    if (last && Date.now() - last < days * DAY) return false;
  }
  // Forgotten writes only show the popup once more.
  storage.setJson(shownKey, true).catch(() => undefined);
  if (rest.length) storage.setJson(timeKey, Date.now()).catch(() => undefined);
  return true;
}

/** Decides whether to show one of a page's popups now, and names the one after it. */
export async function setModalShow(popups: readonly Popup[], page: PopupPage, popupId: Id | ''): Promise<PopupDecision> {
  const index = popups.findIndex((popup) => popup.popupId === popupId);
  const popup = popups[index];
  if (!popup) return {};
  return {
    imgUrl: popup.popupUrl,
    jumpPage: popup.jumpPage,
    nextPopupId: popups.slice(index + 1).find((next) => next.popupId !== popupId)?.popupId ?? '',
    showFlag: popup.popupStatus === 1 && !!popup.popupUrl && (await takeTurn(popup, page)),
  };
}

interface Visit {
  left: boolean;
  /** A list that names a popup twice must not lead in circles. */
  asked: Set<Id>;
}

/** The next popup to show, from `id` on (the first when empty). The list may have changed since the last one was shown. */
async function findPopup(page: PopupPage, visit: Visit, id: Id | '', isFirstOnly: boolean): Promise<PopupDecision> {
  const popups = await fetchModal(page);
  for (let popupId = id || popups[0]?.popupId; popupId && !visit.left; ) {
    visit.asked.add(popupId);
    const decision = await setModalShow(popups, page, popupId);
    const next = decision.nextPopupId;
    if (!next || isFirstOnly || visit.asked.has(next)) return { ...decision, nextPopupId: '' };
    if (decision.showFlag) return decision;
    popupId = next;
  }
  return {};
}

/** Shows a page's popups one after the other, or the first one alone. The result is all that `PopupAdModal` needs. */
export function usePopups(page: PopupPage, isFirstOnly = false) {
  const [decision, setDecision] = useState<PopupDecision>({});
  const visit = useRef<Visit>({ left: false, asked: new Set() });

  const show = useCallback(
    async (id: Id | '') => {
      const { current } = visit;
      const found = await findPopup(page, current, id, isFirstOnly);
      if (!current.left) setDecision(found);
    },
    [page, isFirstOnly],
  );

  useEffect(() => {
    const current: Visit = { left: false, asked: new Set() };
    visit.current = current;
    void show('');
    return () => {
      current.left = true;
    };
  }, [show]);

  const handleClose = useCallback(
    (nextPopupId?: Id) => {
      setDecision({});
      if (nextPopupId) void show(nextPopupId);
    },
    [show],
  );

  return {
    isModalFlag: decision.showFlag ?? false,
    imgUrl: decision.imgUrl ?? '',
    nextPopupId: decision.nextPopupId ?? '',
    link: () => link(readLink(decision.jumpPage)),
    handleClose,
  };
}
