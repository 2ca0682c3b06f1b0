import { useEffect, useState } from 'react';

import { config } from '../../core/config';
import { Fetch } from '../../core/fetch';
import { globals } from '../../core/globals';
import type { IconName } from '../../zokit/basic/icon';

export type TabScreen = 'Main' | 'GoodsClassify' | 'DataTab' | 'UserCenter';

export interface TabItem {
  /** Name of the tab's route. */
  key: string;
  screen: TabScreen;
  label: string;
  icon: IconName;
  /** Marks the focused tab. */
  focusedIcon: IconName;
}

const tabs = (classifyKey: string, classifyIcons: Pick<TabItem, 'icon' | 'focusedIcon'>): readonly TabItem[] => [
  { key: 'Main', screen: 'Main', label: '首页', icon: 'home-outline', focusedIcon: 'home' },
  { key: classifyKey, screen: 'GoodsClassify', label: '分类', ...classifyIcons },
  { key: 'PurchaseOrder', screen: 'DataTab', label: '数据', icon: 'bar-chart-outline', focusedIcon: 'bar-chart' },
  { key: 'UserCenter', screen: 'UserCenter', label: '我的', icon: 'person-outline', focusedIcon: 'person' },
];

/** Shown to everyone while the distribution programme is closed, and to visitors always. */
const standard = tabs('GoodsList', { icon: 'grid-outline', focusedIcon: 'grid' });
/** For buyers while it is open. */
const distribution = tabs('MaterialCircle', { icon: 'grid-outline', focusedIcon: 'grid' });
/** For its distributors. */
const distributor = tabs('MaterialCircle', { icon: 'pricetags-outline', focusedIcon: 'pricetags' });

/** Where the tab of each name stands in the bar, from 0. "MaterialCircle" means the page of that name, not the tab. */
export const tabPlaces: ReadonlyMap<string, number> = new Map(standard.map(({ key }, place) => [key, place]));

/** Key of a tab in the set that a tab page starts with. */
export const tabAt = (place: number): string => standard[place]!.key;

interface DistributorInfo {
  distributionCustomerVO?: { distributorFlag?: number | boolean };
}

async function ask<T>(path: string): Promise<T | undefined> {
  try {
    const { code, context } = await Fetch<T>(path);
    return code === config.SUCCESS_CODE ? context : undefined;
  } catch {
    // `Fetch` has shown the tip.
    return undefined;
  }
}

/** The tabs to show, chosen anew after every render of the component that uses this. */
export function useTabSet(): readonly TabItem[] {
  const [set, setSet] = useState(standard);
  const [isOpen, setIsOpen] = useState<boolean>();

  useEffect(() => {
    const choose = async () => {
      const answer = await ask<boolean>('/distribute/queryOpenFlag');
      if (answer !== undefined) setIsOpen(answer);
      const info = await ask<DistributorInfo | null>('/distribute/distributor-info');
      // Without the flag the choice is the next render's, which its arrival brings about.
      if (globals.token && isOpen === undefined) return;
      if (!isOpen || !globals.token) setSet(standard);
      else setSet(info?.distributionCustomerVO?.distributorFlag ? distributor : distribution);
    };
    void choose();
  });
  return set;
}
