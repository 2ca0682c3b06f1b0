import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../../core/layout';
import { useCustomer } from '../../../core/login-state';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { LongButton } from '../../../zokit/basic/button';
import { Gradient } from '../../../zokit/basic/gradient';
import { Icon } from '../../../zokit/basic/icon';
import { HEAD_WIDTH, RulesHead } from '../../../zokit/distribution/rules-head';
import { bannerOf } from '../offers';
import type { InvitHomeStore } from '../store';

/** Where the programme has no picture of its own. */
const Drawn = () => (
  <Gradient colors={theme.gradientHead} style={styles.drawn}>
    <Icon name="people" size={40} color={theme.color.onMain} />
    <Text allowFontScaling={false} style={styles.drawnText}>
      邀请好友
    </Text>
  </Gradient>
);

/** What inviting others is good for, the way to do it, and how many have come. */
export const InvitTopBlock = Relax(
  ({ relaxProps: { setting, dSetting, totalNum, openDetailLayout, openInvitLayout } }) => {
    const { isDistributor } = useCustomer();
    const { picture } = bannerOf(dSetting, setting, isDistributor);
    return (
      <View style={styles.block}>
        <RulesHead picture={picture} height={HEIGHT} onRules={openDetailLayout}>
          <Drawn />
        </RulesHead>
        <LongButton text="立即邀请" onClick={openInvitLayout} boxStyle={styles.button} />
        <Text style={styles.sum}>
          {totalNum === null ? ' ' : <>您已成功邀请<Text style={styles.figure}>{totalNum}</Text>位好友</>}
        </Text>
      </View>
    );
  },
  relaxed<InvitHomeStore>()({ setting: 'setting', dSetting: 'dSetting', totalNum: 'totalNum', openDetailLayout: noop, openInvitLayout: noop }),
);

const HEIGHT = Math.round(HEAD_WIDTH * 0.342);

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: theme.space.md, marginBottom: theme.space.xs, padding: theme.space.md, backgroundColor: theme.color.card },
  drawn: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: theme.space.md },
  drawnText: { fontSize: theme.font.xxl, fontWeight: '700', color: theme.color.onMain },
  button: { width: HEAD_WIDTH, marginHorizontal: 0, marginVertical: 0 },
  sum: { fontSize: theme.font.md, lineHeight: 20, color: theme.color.textSecond },
  figure: { fontWeight: '700', color: theme.color.main },
});
