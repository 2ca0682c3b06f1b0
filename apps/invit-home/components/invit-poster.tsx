import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../../core/layout';
import { useCustomer } from '../../../core/login-state';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { SharePoster } from '../../../zokit/biz/share-poster';
import { ZOImage } from '../../../zokit/media/image';
import { posterOf } from '../offers';
import type { InvitHomeStore } from '../store';

/** The picture that friends scan to register. */
export const InvitPoster = Relax(
  ({ relaxProps: { invitPop, inviteCode, setting, closeInvitLayout } }) => {
    const { isDistributor } = useCustomer();
    if (!invitPop) return null;
    return (
      <SharePoster ground={posterOf(setting, isDistributor) ?? null} fileName="invite-new.jpg" onClose={closeInvitLayout}>
        <View style={styles.foot}>
          {inviteCode ? (
            <View style={styles.disc}>
              <ZOImage src={inviteCode} width={CODE} height={CODE} alt="邀请码" />
            </View>
          ) : null}
          <Text allowFontScaling={false} style={styles.text}>
            长按识别小程序码
          </Text>
        </View>
      </SharePoster>
    );
  },
  relaxed<InvitHomeStore>()({ invitPop: 'invitPop', inviteCode: 'inviteCode', setting: 'setting', closeInvitLayout: noop }),
);

const CODE = 108;

const styles = StyleSheet.create({
  foot: { position: 'absolute', bottom: '8%', alignSelf: 'center', alignItems: 'center', gap: theme.space.sm },
  disc: { overflow: 'hidden', borderRadius: CODE / 2, backgroundColor: theme.color.card },
  text: {
    overflow: 'hidden',
    paddingHorizontal: theme.space.md,
    borderRadius: 12,
    fontSize: theme.font.sm,
    lineHeight: 24,
    color: theme.color.textSecond,
    backgroundColor: theme.color.card,
  },
});
