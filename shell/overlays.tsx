import { useEffect, useLayoutEffect, useRef, useState, type ComponentType } from 'react';

import { msg, type MsgEvents, tip } from '../core/msg';
import { ifStillHere } from '../core/pages';
import { loadLate } from '../platform/late-scripts';
import { DialogHost } from '../zokit/overlay/dialog';

/** Pages also close an overlay that may never have been open. */
const isClosing = (payload: unknown): boolean =>
  payload === false || (payload as { visible?: boolean } | undefined)?.visible === false;

/**
 * An overlay whose code is fetched when the first of its events comes. It gets that event, and those that follow
 * while it loads, as soon as it listens. What a page has asked for lapses if another one is on top by then, unless the
 * overlay `isForAll` pages.
 */
export function onDemand(
  names: readonly (keyof MsgEvents)[],
  load: () => Promise<ComponentType>,
  isForAll = false,
): ComponentType {
  return function OnDemand() {
    const [Overlay, setOverlay] = useState<ComponentType>();
    const missed = useRef<(() => void)[]>([]);

    useEffect(() => {
      // Its own effects have run before this one, so by now it listens.
      if (Overlay) for (const again of missed.current.splice(0)) again();
    }, [Overlay]);

    // Before the navigation is ready, which may open a page that needs a login at once.
    useLayoutEffect(() => {
      if (Overlay) return;
      const stops = names.map((name) => {
        const handler = (...args: unknown[]) => {
          if (!missed.current.length && isClosing(args[0])) return;
          const again = () => msg.emit(name, ...(args as []));
          missed.current.push(isForAll ? again : ifStillHere(again));
          if (missed.current.length > 1) return;
          loadLate(load).then(
            (loaded) => setOverlay(() => loaded),
            () => {
              missed.current = [];
              tip('您的网络不给力!');
            },
          );
        };
        msg.on(name, handler);
        return () => msg.off(name, handler);
      });
      return () => stops.forEach((stop) => stop());
    }, [Overlay]);

    return Overlay ? <Overlay /> : null;
  };
}

/** What all pages share, from bottom to top; the tip lies over them all. */
const overlays: readonly ComponentType[] = [
  onDemand(['datePicker:show'], () => import('../zokit/form/date-picker').then(({ DatePicker }) => DatePicker)),
  onDemand(['loginModal:toggleVisible'], () => import('../zokit/login-modal').then(({ ZOLoginModal }) => ZOLoginModal)),
  onDemand(['store-close:visible'], () => import('../zokit/biz/store-closed').then(({ StoreClose }) => StoreClose)),
  onDemand(
    ['registerCouponVisible'],
    () => import('../zokit/biz/register-coupon').then(({ RegisterCoupon }) => RegisterCoupon),
    true,
  ),
  onDemand(['upgrade-modal:visible'], () => import('../zokit/biz/upgrade').then(({ UpdateModal }) => UpdateModal), true),
  DialogHost,
];

export const Overlays = () => overlays.map((Overlay, place) => <Overlay key={place} />);
