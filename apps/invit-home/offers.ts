import type { DistributionSettingSimVO, DistributionSettingVO } from '../../api/distribution/records';

/** Customers become distributors by inviting others. */
const recruits = ({ applyFlag, applyType }: DistributionSettingVO): boolean => !!applyFlag && !!applyType;

/** The full setting, if it has anything to offer to the customer here. */
export const usable = (setting: DistributionSettingVO | null | undefined, isDistributor: boolean): DistributionSettingVO | null =>
  setting?.openFlag && (setting.inviteFlag || (!isDistributor && recruits(setting))) ? setting : null;

interface Offer {
  picture?: string;
  ruleDesc?: string;
}

/** What heads the page: the flags of the short setting decide on the pictures and texts of the full one. */
export function bannerOf(short: DistributionSettingSimVO | null, setting: DistributionSettingVO | null, isDistributor: boolean): Offer {
  if (!short || !setting) return {};
  return isDistributor || (!short.applyFlag && short.inviteFlag)
    ? { picture: setting.inviteImg, ruleDesc: setting.inviteDesc }
    : { picture: setting.inviteRecruitImg, ruleDesc: setting.recruitDesc };
}

/** What the poster is drawn on. Here an invitation comes before a recruitment. */
export function posterOf(setting: DistributionSettingVO | null, isDistributor: boolean): string | undefined {
  if (!setting) return undefined;
  if (setting.inviteFlag) return setting.inviteShareImg;
  return !isDistributor && recruits(setting) ? setting.recruitShareImg : undefined;
}
