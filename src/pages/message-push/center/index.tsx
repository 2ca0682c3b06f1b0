/*
 * Shows the message centre: entries for two kinds of messages above the list of all, and title
 * icons for marking everything read and for the settings. Each answer the list gets goes to
 * handleDataReached, which writes the unread counts into main. TitleIcons and Entries draw from
 * there, so they change together without asking the shop themselves.
 */
import { StyleSheet, Text, View } from 'react-native';

import { messageType, type MessageType } from '../../../../api/messages/records';
import { messageBadge } from '../../../../api/messages/rules';
import { theme } from '../../../../core/layout';
import { goTo } from '../../../../core/pages';
import { Badge } from '../../../../zokit/basic/badge';
import { useAction } from '../../../../zokit/basic/action';
import { Icon, type IconName } from '../../../../zokit/basic/icon';
import { Touch } from '../../../../zokit/basic/touch';
import { Page } from '../../../../zokit/page/page';
import { MessageList } from '../message-list';
import { page, useActions, usePage } from './actions';

const TitleIcons = () => {
  // One value decides the spoken label, the icon and the badge; when it is empty, the label leaves
  // out the number and the envelope is open.
  const badge = messageBadge(usePage(({ main }) => main));
  // While readAll runs, busy fades the button to half and tells screen readers.
  const { busy, run } = useAction(useActions().readAll);
  return (
    <View style={styles.icons}>
      <Touch
        aria-label={badge ? `全部标为已读，${badge}条未读` : '全部标为已读'}
        aria-busy={busy}
        onPress={() => void run()}
        style={[styles.icon, busy && { opacity: 0.5 }]}
      >
        <Badge text={badge}>
          <Icon name={badge ? 'mail-unread-outline' : 'mail-open-outline'} size={22} />
        </Badge>
      </Touch>
      <Touch aria-label="消息推送设置" onPress={() => goTo('PushSetting')} style={styles.icon}>
        <Icon name="settings-outline" size={22} />
      </Touch>
    </View>
  );
};

/**
 * What sets one entry apart from the other; the layout is the same for both.
 */
interface EntryProps {
  kind: MessageType;
  label: string;
  icon: IconName;
  color: string;
  /** Unread ones. */
  count: number;
}

/**
 * The kind travels as the route parameter messageType, from which the list page chooses its title
 * and its query.
 */
const Entry = ({ kind, label, icon, color, count }: EntryProps) => (
  <Touch role="link" onPress={() => goTo('PushList', { messageType: kind })} style={styles.entry}>
    <View style={[styles.disc, { backgroundColor: color }]}>
      <Icon name={icon} size={22} color={theme.color.onMain} />
    </View>
    <Text style={styles.entryText}>{label}</Text>
    <Badge text={count} />
  </Touch>
);

const Entries = () => {
  // The two counts are kept apart here, while the title badge is worked out from both by
  // messageBadge.
  const { noticeNum, preferentialNum } = usePage(({ main }) => main);
  return (
    <View style={styles.entries}>
      <Entry kind={messageType.notice} label="服务通知" icon="notifications" color={theme.color.info} count={noticeNum} />
      <View style={styles.line} />
      <Entry kind={messageType.promotion} label="优惠促销" icon="pricetag" color={theme.color.main} count={preferentialNum} />
    </View>
  );
};

/** All of the customer's messages, and the ways to those of one kind. */
export default page(
  () => {
    // keepRenew receives the list's own refresh function, which readAll and deleteMessage call
    // later. handleDataReached takes the place of the list's default handler, so it has to tell
    // refusals itself.
    const { openMessage, deleteMessage, keepRenew, handleDataReached } = useActions();
    return (
      <Page title="消息" renderRight={() => <TitleIcons />}>
        <MessageList
          hasYear
          openMessage={openMessage}
          deleteMessage={deleteMessage}
          keepRenew={keepRenew}
          onDataReached={handleDataReached}
          renderHeader={() => <Entries />}
        />
      </Page>
    );
  },
  () => undefined,
);

/**
 * An icon of 22 in a box of 40 has 9 free on each side; the negative right margin takes back some
 * of that at the screen's edge. The disc's radius of 20 is half its width, which makes it a
 * circle.
 */
const styles = StyleSheet.create({
  icons: { flexDirection: 'row', marginRight: -theme.space.sm },
  icon: { width: 40, height: theme.touch, alignItems: 'center', justifyContent: 'center' },
  entries: { flexDirection: 'row', alignItems: 'center', marginBottom: theme.space.sm, backgroundColor: theme.color.card },
  entry: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: theme.space.sm, height: 72 },
  disc: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: 20 },
  entryText: { fontSize: theme.font.md, color: theme.color.text },
  line: { width: 1, height: 32, backgroundColor: theme.color.line },
});
