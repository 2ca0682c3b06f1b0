import { StyleSheet, Text, View } from 'react-native';

import type { InviteCustomerRecordVO } from '../../api/distribution/performance';
import { theme } from '../../core/layout';
import { formatDay } from '../../core/util';
import { Avatar } from '../biz/avatar';

interface Props {
  name?: string;
  img?: string;
  /** Since when the customer is there, as "注册时间：". */
  since: string;
  time?: string;
  /** As the shop has sent it. */
  amount?: number | string;
  orderNum?: number;
}

/** Somebody whom the customer has brought to the shop, with what was bought since. */
export const CustomerRow = ({ name, img, since, time, amount, orderNum }: Props) => (
  <View style={styles.row}>
    <Avatar isOnCard src={img} size={AVATAR} />
    <View style={styles.texts}>
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Text allowFontScaling={false} style={[styles.note, { marginLeft: 'auto' }]}>
          {since}
          {/* Without a time it would be today's date. */}
          {time ? formatDay(time) : '-'}
        </Text>
      </View>
      <View style={styles.line}>
        <Text allowFontScaling={false} numberOfLines={1} style={[styles.note, { flexShrink: 1 }]}>
          累计消费金额：<Text style={styles.figure}>{amount || '0'}</Text>
        </Text>
        <Text allowFontScaling={false} style={styles.note}>
          已购买<Text style={styles.figure}>{orderNum || 0}</Text>单
        </Text>
      </View>
    </View>
  </View>
);

/** An invited one, who goes by the account until there is a name. */
export const InviteeRow = ({ friend }: { friend: InviteCustomerRecordVO }) => (
  <CustomerRow
    {...friend}
    name={friend.invitedNewCustomerName || friend.invitedNewCustomerAccount}
    img={friend.invitedNewCustomerHeadImg}
    since="注册时间："
    time={friend.registerTime}
  />
);

const AVATAR = 44;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.md,
    marginTop: theme.space.sm,
    marginHorizontal: theme.space.md,
    padding: theme.space.md,
    borderRadius: theme.radius.md,
    backgroundColor: theme.color.card,
  },
  texts: { flex: 1, gap: theme.space.sm },
  // Who has no name goes by a number, which must show to its end.
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', columnGap: theme.space.sm },
  name: { flexShrink: 1, fontSize: theme.font.md, lineHeight: 20, fontWeight: '600', color: theme.color.text },
  note: { flexShrink: 0, fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textSecond },
  figure: { color: theme.color.main },
});
