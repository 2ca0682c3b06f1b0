/*
 * Shows the customer counts in a card and leads from them to the `MyCustomer` page. The title
 * opens that page without parameters, while a count passes its own `tab`. The counts go through
 * `LatePart`, which also gets the retry callback, so the title is drawn whether or not they have
 * come. Distributors get a third count and a text beside the title's arrow.
 */
import { StyleSheet, Text, View } from 'react-native';

import type { CountInviteCustomerResponse } from '../../api/distribution/performance';
import { theme } from '../../core/layout';
import { goTo } from '../../core/pages';
import { Card } from '../basic/card';
import { Touch } from '../basic/touch';
import { LatePart } from '../page/late-part';
import { CentreTitle } from './title';

interface Props {
  counts?: CountInviteCustomerResponse | null;
  onRetry: () => unknown;
  /** A distributor also has customers of the own shop. */
  isDistributor?: boolean;
}

/** How many the customer has brought to the shop. */
export const MyUsersPanel = ({ counts, onRetry, isDistributor }: Props) => (
  <Card>
    <CentreTitle text="我的用户" more={isDistributor ? '全部用户' : ''} onPress={() => goTo('MyCustomer')} />
    <LatePart value={counts} onRetry={onRetry} height={HEIGHT}>
      {({ inviteNum, validInviteNum, myCustomerNum }) => (
        <View style={styles.row}>
          <Count tab="1" label="邀新人数" count={inviteNum} />
          <Count tab="2" label="有效邀新" count={validInviteNum} />
          {isDistributor ? <Count tab="3" label="我的顾客" count={myCustomerNum} /> : null}
        </View>
      )}
    </LatePart>
  </Card>
);

/**
 * A count left undefined becomes 0, both on screen and in the label: "邀新人数0". The label joins name
 * and number, so that a screen reader has them as one phrase.
 */
const Count = ({ tab, label, count = 0 }: { tab: '1' | '2' | '3'; label: string; count?: number }) => (
  <Touch aria-label={`${label}${count}`} onPress={() => goTo('MyCustomer', { tab })} style={styles.count}>
    <Text allowFontScaling={false} style={styles.number}>
      {count}
    </Text>
    <Text allowFontScaling={false} style={styles.label}>
      {label}
    </Text>
  </Touch>
);

/**
 * Shared by `LatePart` and the row of counts; change both together through this.
 */
const HEIGHT = 72;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: HEIGHT, paddingBottom: theme.space.sm },
  count: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: theme.space.xs },
  number: { fontSize: theme.font.xxl, lineHeight: 28, fontWeight: '700', color: theme.color.text },
  label: { fontSize: theme.font.sm, color: theme.color.textSecond },
});
