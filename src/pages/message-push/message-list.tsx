/*
 * Wraps the general list for messages, so that the centre and the page of one kind share query,
 * row, divider and empty text. The default onDataReached stands before the spread props, so a page
 * can put its own in its place.
 */
import type { ReactElement } from 'react';

import { messageController } from '../../../api/messages/operations';
import type { AppMessagePageResponse, AppMessageVO, MessageType } from '../../../api/messages/records';
import { ZoListView, type ZoListViewProps } from '../../../zokit/list/list-view';
import { tellRefusal } from '../../../zokit/list/paged-rows';
import { ZOEmpty } from '../../../zokit/page/empty';
import { divider, MessageRow, type MessageActions } from './row';

/**
 * Handed to the list as extraData and from there to each row.
 */
interface Extra extends MessageActions {
  hasYear: boolean;
}

interface Props extends Extra, Pick<ZoListViewProps<AppMessageVO, AppMessagePageResponse, Extra>, 'renderHeader' | 'onDataReached'> {
  /** Both unless given. */
  messageType?: MessageType;
  /**
   * Called by the list with its refresh function as the second argument; the page stores it to
   * renew the rows after a change.
   */
  keepRenew: (_: unknown, renew: () => unknown) => void;
}

/**
 * The message comes after the spread, and hasYear arrives among the actions.
 */
const renderRow = (message: AppMessageVO, actions: Extra) => <MessageRow {...actions} message={message} />;

/** Messages, page by page, newest first. */
export const MessageList = ({ messageType, hasYear, openMessage, deleteMessage, keepRenew, ...list }: Props): ReactElement => (
  <ZoListView<AppMessageVO, AppMessagePageResponse, Extra>
    onDataReached={tellRefusal}
    {...list}
    url={messageController.page.path}
    params={{ messageType }}
    dataPropsName="context.appMessageVOPage.content"
    keyProps="appMessageId"
    isFreshOnReturn
    toRefresh={keepRenew}
    extraData={{ hasYear, openMessage, deleteMessage }}
    renderRow={renderRow}
    divider={divider}
    renderEmpty={() => <ZOEmpty emptyImg="chatbubbles-outline" desc="暂无消息哦～" />}
  />
);
