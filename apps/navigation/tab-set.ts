import { useEffect, useState } from 'react';

import { config } from '../../core/config';
import { Fetch } from '../../core/fetch';
import { useCustomer } from '../../core/login-state';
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

/** The tabs to show, chosen anew for each customer, and for whoever has become a distributor. */
export function useTabSet(): readonly TabItem[] {
  const { customerId, isDistributor } = useCustomer();
  const [chosen, setChosen] = useState({ customerId: '', set: standard });

  useEffect(() => {
    if (!customerId) return;
    let isOver = false;
    const choose = async () => {
      const [isOpen, info] = await Promise.all([
        ask<boolean>('/distribute/queryOpenFlag'),
        ask<DistributorInfo | null>('/distribute/distributor-info'),
      ]);
      if (isOver || isOpen === undefined) return;
      const ofProgramme = info?.distributionCustomerVO?.distributorFlag ? distributor : distribution;
      setChosen({ customerId, set: isOpen ? ofProgramme : standard });
    };
    void choose();
    return () => {
      isOver = true;
    };
  }, [customerId, isDistributor]);
  return chosen.customerId === customerId ? chosen.set : standard;
}
