/*
 * Adds the unread counts to the common message actions. The counts come with the list's answers,
 * go into main for this page and out as an event for the others.
 */
import { messageController } from '../../../../api/messages/operations';
import type { AppMessagePageResponse, UnreadCounts } from '../../../../api/messages/records';
import type { ResponseEnvelope } from '../../../../core/fetch';
import { msg } from '../../../../core/msg';
import { part, reducerPage } from '../../../../core/reducer-page';
import { tellRefusal } from '../../../../zokit/list/paged-rows';
import { messageActions } from '../messages';

const initial = { noticeNum: 0, preferentialNum: 0 };

const centerPage = reducerPage('MessagePushCenter', { main: part(initial) });

export const { page, usePage, useActions } = centerPage.actions((run) => {
  const messages = messageActions(run);
  // A count that is missing becomes 0, so count({}) clears both.
  const count = ({ noticeNum = 0, preferentialNum = 0 }: UnreadCounts) => {
    run.set({ main: { noticeNum, preferentialNum } });
    // The icons that lead here show the same.
    msg.emit('messages:counted', { noticeNum, preferentialNum });
  };
  return {
    ...messages,

    /** Every answer of the list counts the unread messages too. */
    handleDataReached(answer: ResponseEnvelope<AppMessagePageResponse>): void {
      // Comes first, since a refusal may have no context and must be told all the same.
      tellRefusal(answer);
      if (answer.context) count(answer.context);
    },

    async readAll(): Promise<void> {
      // The counts drop to 0 only once the shop has agreed; the list is renewed in either case.
      if (await run.send(messageController.setMessageAllRead.ask())) count({});
      await messages.renew();
    },
  };
});
