import { StyleSheet, Text, View } from 'react-native';

import type { GrouponInstanceWithCustomerInfoVO } from '../../api/groupon/records';
import { theme } from '../../core/layout';
import { Card } from '../basic/card';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';
import { GroupRow, type GroupRowProps } from './group-row';

interface Props extends Omit<GroupRowProps, 'group'> {
  groups: readonly GrouponInstanceWithCustomerInfoVO[];
  /** Opens the list of all. */
  onMore: () => void;
}

/** A few groups that can be joined, if there are any. */
export const OpenGroups = ({ groups, onMore, ...row }: Props) =>
  groups.length ? (
    <Card style={styles.card}>
      <View style={styles.head}>
        <Text role="heading" aria-level={2} allowFontScaling={false} style={styles.title}>
          直接参与下面的团
        </Text>
        <Touch reach={10} onPress={onMore} style={styles.more}>
          <Text allowFontScaling={false} style={styles.moreText}>
            查看更多
          </Text>
          <Icon name="chevron-forward" size={14} color={theme.color.textThird} />
        </Touch>
      </View>
      {groups.map((group) => (
        <GroupRow key={group.grouponNo} group={group} {...row} />
      ))}
    </Card>
  ) : null;

const styles = StyleSheet.create({
  card: { paddingBottom: theme.space.xs },
  head: { flexDirection: 'row', alignItems: 'center', minHeight: theme.touch, paddingHorizontal: theme.space.md },
  title: { flex: 1, fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  more: { flexDirection: 'row', alignItems: 'center' },
  moreText: { fontSize: theme.font.sm, color: theme.color.textThird },
});
