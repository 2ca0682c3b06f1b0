import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';

import { messageController } from '../../api/messages/operations';
import type { UnreadCounts } from '../../api/messages/records';
import { messageBadge } from '../../api/messages/rules';
import { globals } from '../../core/globals';
import { theme } from '../../core/layout';
import { dealNotLogin } from '../../core/login-state';
import { msg } from '../../core/msg';
import { useMsg, useShownAgain, useVisit } from '../../core/page';
import { type AskOptions, optional, Visit } from '../../core/visit';
import { Badge } from '../basic/badge';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';

declare module '../../core/msg' {
  interface MsgEvents {
    /** How many messages are unread, as the shop has just told. */
    'messages:counted': [UnreadCounts];
  }
}

const none: UnreadCounts = {};

/** Another page begins with it. */
let lastCounted = none;
msg.on('messages:counted', (counts) => (lastCounted = counts));
msg.on('customer:changed', () => (lastCounted = none));

/** The customer's unread messages; counted anew whenever the page is on top again, as some may have been read. */
function useUnread(): UnreadCounts {
  const [unread, setUnread] = useState(lastCounted);
  const [visit] = useState(() => new Visit());
  useVisit(visit);
  const count = async (options?: AskOptions) => {
    // An answer about another customer says nothing about this one.
    visit.restart();
    if (!globals.token) return setUnread(none);
    const answer = await visit.ask(messageController.page.ask({ pageNum: 0, pageSize: 10 }), options);
    if (answer) msg.emit('messages:counted', answer.context ?? none);
  };
  const begin = useEffectEvent(() => void count());
  useEffect(() => begin(), []);
  useShownAgain(() => void count(optional));
  useMsg('customer:changed', () => void count(optional));
  useMsg('messages:counted', setUnread);
  return unread;
}

/** Leads to the message centre and shows how much there is to read. */
export const MessageIcon = ({ color }: { color?: string }) => {
  const badge = messageBadge(useUnread());
  return (
    <Touch aria-label={badge ? `消息，${badge}条未读` : '消息'} onPress={() => dealNotLogin('PushCenter')} style={styles.icon}>
      <Badge text={badge}>
        <Icon name="chatbubble-ellipses-outline" size={24} color={color} />
      </Badge>
    </Touch>
  );
};

const styles = StyleSheet.create({
  icon: { width: theme.touch, height: theme.touch, alignItems: 'center', justifyContent: 'center' },
});
