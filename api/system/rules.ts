import { config } from '../../core/config';
import type { AppUpgradeGetResponse, OnlineServiceListResponse, QQAccount } from './records';

export const mayPostponeUpgrade = ({ forceUpdateFlag }: Partial<AppUpgradeGetResponse>): boolean => String(forceUpdateFlag) === '0';

/** What the version page is opened with: the latest version beside the one that runs here. */
export const upgradeInfo = (latest: AppUpgradeGetResponse): AppUpgradeGetResponse & { oldVersion: string; dotShow: boolean } => ({
  ...latest,
  oldVersion: config.CURRENT_VERSION,
  dotShow: !!latest.latestVersion && latest.latestVersion !== config.CURRENT_VERSION,
});

/** The accounts that the app offers; none when the service is off. */
export const offeredQQAccounts = ({ qqOnlineServerRop, qqOnlineServerItemRopList }: OnlineServiceListResponse): QQAccount[] =>
  qqOnlineServerRop?.effectiveApp === 1 ? (qqOnlineServerItemRopList ?? []) : [];
