import type { DistributionSettingSimVO } from '../../../../api/distribution/records';
import { ProgrammeBanner } from '../../../../zokit/distribution/banner';
import { useActions, usePage } from '../actions';

const bannerOf = ({ openFlag, applyFlag, inviteFlag, inviteEnterImg }: DistributionSettingSimVO) =>
  openFlag === 1 && applyFlag === 1 && inviteFlag === 1 ? { picture: inviteEnterImg, opens: 'InvitHome' as const } : null;

/** Leads to the invitations, while the programme has any. */
export const InviteBanner = () => {
  const programme = usePage(({ main }) => main.settingAndInvitor);
  const { loads } = useActions();
  return <ProgrammeBanner label="邀请好友" programme={programme} onRetry={loads.programme} bannerOf={bannerOf} />;
};
