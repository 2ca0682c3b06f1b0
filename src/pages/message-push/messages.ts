import { jsonRecord } from '../../../api/json-text';
import { messageController } from '../../../api/messages/operations';
import type { AppMessageVO } from '../../../api/messages/records';
import { pageReplace, type PushPayload } from '../../../core/push-route';
import { optional, type VisitCalls } from '../../../core/visit';

/** What a page does with the messages of its list. */
export function messageActions({ send, ifOnTop }: VisitCalls) {
  let renew: () => unknown = () => undefined;

  async function markRead(id: string): Promise<void> {
    // Left for another page, the list catches up by itself on the way back.
    if (await send(messageController.setMessageRead.ask(id), optional)) ifOnTop(() => renew());
  }

  return {
    keepRenew(_: unknown, renewRows: () => unknown): void {
      renew = renewRows;
    },

    renew: () => renew(),

    /** Leads on at once; one that leads nowhere is read all the same. */
    openMessage({ appMessageId, isRead, routeParam }: AppMessageVO): void {
      if (isRead !== 1) void markRead(appMessageId);
      pageReplace(jsonRecord<PushPayload>(routeParam) as PushPayload);
    },

    async deleteMessage(id: string): Promise<void> {
      await send(messageController.deleteById_.ask(id));
      // What could not be deleted may be gone already.
      await renew();
    },
  };
}
