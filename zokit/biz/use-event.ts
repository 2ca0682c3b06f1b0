import { useLayoutEffect } from 'react';

import { msg, type MsgEvents } from '../../core/msg';

/**
 * Listens to an event of the bus as long as the component is there, and before any page drawn with it can send one.
 * `handler` must stay the same from one drawing to the next.
 */
export function useEvent<K extends keyof MsgEvents>(name: K, handler: (...args: MsgEvents[K]) => void): void {
  useLayoutEffect(() => {
    msg.on(name, handler);
    return () => msg.off(name, handler);
  }, [name, handler]);
}
