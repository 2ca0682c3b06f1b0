import type { AppUpgradeGetResponse, OnlineServiceListResponse, QQAccount } from './records';

export const mayPostponeUpgrade = ({ forceUpdateFlag }: AppUpgradeGetResponse): boolean => String(forceUpdateFlag) === '0';

/** The accounts that the app offers; none when the service is off. */
export const offeredQQAccounts = ({ qqOnlineServerRop, qqOnlineServerItemRopList }: OnlineServiceListResponse): QQAccount[] =>
  qqOnlineServerRop?.effectiveApp === 1 ? (qqOnlineServerItemRopList ?? []) : [];
