/*
 * Draws one message of the list: picture or bell, title with date, text with an unread mark, and a
 * delete button behind a swipe. It also supplies the divider that the list sets before the older
 * messages. Rows keep no state; opening and deleting go to the caller's actions.
 */
import { StyleSheet, Text, View } from 'react-native';

import type { AppMessageVO } from '../../../api/messages/records';
import { theme } from '../../../core/layout';
import { Badge } from '../../../zokit/basic/badge';
import { Icon } from '../../../zokit/basic/icon';
import { Touch } from '../../../zokit/basic/touch';
import { SwipeRow } from '../../../zokit/list/swipe-row';
import { ZOImage } from '../../../zokit/media/image';
import { dateLabel, isOld } from './dates';

/**
 * The results are unknown since the row doesn't wait for them; the list is renewed by the actions
 * themselves.
 */
export interface MessageActions {
  openMessage: (message: AppMessageVO) => unknown;
  deleteMessage: (id: string) => unknown;
}

interface Props extends MessageActions {
  message: AppMessageVO;
  /** Tells the year of a message from another one. */
  hasYear?: boolean;
}

export const MessageRow = ({ message, hasYear = false, openMessage, deleteMessage }: Props) => {
  // The date becomes a label through dateLabel, which gives an empty text for a missing or invalid
  // time.
  const { appMessageId, title, content, imgUrl, isRead, sendTime } = message;
  // Deleting needs the id alone, while openMessage gets the whole message, because it looks at
  // isRead and routeParam too. An empty imgUrl falls back to the bell. The badge shows 1 for an
  // isRead of exactly 0 and nothing for other values.
  return (
    <SwipeRow actionWidth={60} actions={[{ text: '删除', color: theme.color.main, onPress: () => deleteMessage(appMessageId) }]}>
      <Touch role="link" onPress={() => openMessage(message)} style={styles.row}>
        {imgUrl ? (
          <ZOImage src={imgUrl} resizeMode="cover" style={styles.picture} />
        ) : (
          <View style={[styles.picture, styles.sign]}>
            <Icon name="notifications" size={22} color={theme.color.main} />
          </View>
        )}
        <View style={styles.texts}>
          <View style={styles.line}>
            <Text numberOfLines={1} style={styles.title}>
              {title}
            </Text>
            <Text allowFontScaling={false} style={styles.note}>
              {dateLabel(sendTime, hasYear)}
            </Text>
          </View>
          <View style={styles.line}>
            <Text numberOfLines={1} style={[styles.note, { flex: 1 }]}>
              {content}
            </Text>
            <Badge text={isRead === 0 ? 1 : null} />
          </View>
        </View>
      </Touch>
    </SwipeRow>
  );
};

/**
 * Drawn as the divider's content; which messages it fits is decided by isOld on their sendTime.
 */
const OlderMessages = () => (
  <View style={styles.divider}>
    <Icon name="time-outline" size={14} color={theme.color.textThird} />
    <Text allowFontScaling={false} style={styles.note}>
      两周前的消息
    </Text>
  </View>
);

/** For the list: the older messages have a title. */
export const divider = { fits: ({ sendTime }: AppMessageVO) => isOld(sendTime), content: <OlderMessages /> };

/**
 * Shared by the picture and the bell that stands in for it, so texts start at the same place in
 * both cases. Half of it, 22, is the radius that makes a circle.
 */
const PICTURE = 44;

/**
 * The line style serves both rows of text: the left part has flex 1 and is cut to one line, so the
 * date and the badge keep their room.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: theme.space.md, padding: theme.space.md, backgroundColor: theme.color.card },
  picture: { width: PICTURE, height: PICTURE, borderRadius: PICTURE / 2 },
  sign: { alignItems: 'center', justifyContent: 'center', backgroundColor: theme.color.mainLight },
  texts: { flex: 1, gap: theme.space.xs },
  line: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm },
  title: { flex: 1, fontSize: theme.font.lg, lineHeight: 22, color: theme.color.text },
  note: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textThird },
  divider: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: theme.space.xs, height: 40 },
});
