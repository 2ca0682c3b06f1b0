import { useEffect, useRef, useState, type ComponentType } from 'react';

import { msg, type MsgEvents } from '../core/msg';
import { DialogHost } from '../zokit/overlay/dialog';

interface Missed {
  name: keyof MsgEvents;
  args: unknown[];
}

/** Pages also close an overlay that may never have been open. */
const isClosing = (payload: unknown): boolean =>
  payload === false || (payload as { visible?: boolean } | undefined)?.visible === false;

/**
 * An overlay whose code is fetched when the first of its events comes. It gets that event, and those that follow
 * while it loads, as soon as it listens.
 */
export function onDemand(names: readonly (keyof MsgEvents)[], load: () => Promise<ComponentType>): ComponentType {
  return function OnDemand() {
    const [Overlay, setOverlay] = useState<ComponentType>();
    const missed = useRef<Missed[]>([]);

    useEffect(() => {
      if (Overlay) {
        // Its own effects have run before this one, so by now it listens.
        for (const { name, args } of missed.current.splice(0)) msg.emit(name, ...(args as []));
        return;
      }
      const stops = names.map((name) => {
        const handler = (...args: unknown[]) => {
          if (!missed.current.length && isClosing(args[0])) return;
          missed.current.push({ name, args });
          if (missed.current.length > 1) return;
          load().then(
            (loaded) => setOverlay(() => loaded),
            () => {
              missed.current = [];
              msg.emit('app:tip', '您的网络不给力!');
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
  onDemand(['registerCouponVisible'], () =>
    import('../zokit/biz/register-coupon').then(({ RegisterCoupon }) => RegisterCoupon),
  ),
  onDemand(['upgrade-modal:visible'], () => import('../zokit/biz/upgrade').then(({ UpdateModal }) => UpdateModal)),
  DialogHost,
];

export const Overlays = () => overlays.map((Overlay, place) => <Overlay key={place} />);
