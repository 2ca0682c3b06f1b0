import { messageType, type MessageType } from '../../../../api/messages/records';
import { sameId } from '../../../../api/ids';
import { replaceWith } from '../../../../core/pages';
import { part, reducerPage } from '../../../../core/reducer-page';
import { Page } from '../../../../zokit/page/page';
import { MessageList } from '../message-list';
import { messageActions } from '../messages';

const initial = { isReady: false, messageType: messageType.promotion as MessageType };

const { page, usePage, useActions } = reducerPage('MessagePushList', { main: part(initial) }).actions((run) => ({
  ...messageActions(run),
  /** Links name the kind as a text, too. */
  load: (kind: unknown) =>
    run.init({ main: { messageType: sameId(kind as MessageType, messageType.promotion) ? messageType.promotion : messageType.notice } }),
}));

/** The messages of one kind. */
export default page(
  () => {
    const { isReady, messageType: kind } = usePage(({ main }) => main);
    const { openMessage, deleteMessage, keepRenew } = useActions();
    return (
      <Page
        title={kind === messageType.promotion ? '优惠促销' : '服务通知'}
        // Who came by a link finds the message centre too, and doesn't come back here from there.
        onLeftMenuPress={() => replaceWith('PushCenter')}
      >
        {isReady ? (
          <MessageList messageType={kind} hasYear={false} openMessage={openMessage} deleteMessage={deleteMessage} keepRenew={keepRenew} />
        ) : null}
      </Page>
    );
  },
  ({ load }, { messageType: kind }: { messageType?: unknown }) => load(kind),
);
