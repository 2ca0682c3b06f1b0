import { useCustomer } from '../../../core/login-state';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { SharePoster } from '../../../zokit/share/poster';
import { PosterCode } from '../../../zokit/distribution/poster-code';
import { posterOf } from '../offers';
import type { InvitHomeStore } from '../store';

/** The picture that friends scan to register. */
export const InvitPoster = Relax(
  ({ relaxProps: { invitPop, inviteCode, setting, closeInvitLayout } }) => {
    const { isDistributor } = useCustomer();
    return invitPop ? (
      <SharePoster ground={posterOf(setting, isDistributor) ?? null} fileName="invite-new.jpg" onClose={closeInvitLayout}>
        <PosterCode src={inviteCode} />
      </SharePoster>
    ) : null;
  },
  relaxed<InvitHomeStore>()({ invitPop: 'invitPop', inviteCode: 'inviteCode', setting: 'setting', closeInvitLayout: noop }),
);
