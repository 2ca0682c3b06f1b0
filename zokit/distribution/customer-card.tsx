import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import type { CustomerCenterResponse } from '../../api/customers/records';
import type { DistributionSimSettingResponse } from '../../api/distribution/records';
import { theme } from '../../core/layout';
import { Card } from '../basic/card';
import { Avatar } from '../biz/avatar';
import { LatePart } from '../page/late-part';

interface Props {
  customer?: CustomerCenterResponse | null;
  onRetry: () => unknown;
  programme?: DistributionSimSettingResponse | null;
  /** Below the name, as a level. */
  tags?: ReactNode;
  children?: ReactNode;
}

/** Heads both centres: who the customer is, and who brought him in. */
export const CustomerCard = ({ customer, onRetry, programme, tags, children }: Props) => {
  const inviter = programme?.distributionCustomerSimVO?.customerName;
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <Avatar isOnCard src={customer?.headImg} size={AVATAR} />
        <View style={styles.texts}>
          <LatePart value={customer} onRetry={onRetry} height={NAME}>
            {({ customerName }) => (
              <Text numberOfLines={1} style={styles.name}>
                {customerName}
              </Text>
            )}
          </LatePart>
          {tags ? <View style={styles.tags}>{tags}</View> : null}
          {inviter ? (
            <Text numberOfLines={1} style={styles.note}>
              邀请人：{inviter}
            </Text>
          ) : null}
        </View>
      </View>
      {children}
    </Card>
  );
};

const AVATAR = 60;
const NAME = 26;

const styles = StyleSheet.create({
  card: { padding: theme.space.lg, gap: theme.space.md },
  head: { flexDirection: 'row', alignItems: 'center', gap: theme.space.md },
  texts: { flex: 1, gap: theme.space.xs },
  name: { fontSize: theme.font.xl, lineHeight: NAME, fontWeight: '700', color: theme.color.text },
  tags: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: theme.space.sm },
  note: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textSecond },
});
