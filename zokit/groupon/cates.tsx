import { View } from 'react-native';

import type { GrouponCateVO } from '../../api/groupon/records';
import { sameId } from '../../api/ids';
import { theme } from '../../core/layout';
import { Tabs } from '../basic/tabs';

/** What a page keeps of the categories of group buys. */
export interface GroupCates {
  /** Null until they are known: their place is kept. */
  readonly grouponCates: readonly GrouponCateVO[] | null;
  /** Empty for the default category, which holds the featured goods of all. */
  readonly chooseCateId: string;
}

export const firstCates: GroupCates = { grouponCates: null, chooseCateId: '' };

/** For the list of the chosen category's goods. */
export const queryOf = ({ chooseCateId }: GroupCates) => ({ grouponCateId: chooseCateId, goodsName: '', sticky: !chooseCateId });

interface Props extends GroupCates {
  isOnDark?: boolean;
  chooseCate: (chooseCateId: string) => void;
}

export const GroupCateTabs = ({ grouponCates, chooseCateId, isOnDark, chooseCate }: Props) => {
  if (!grouponCates) return <View style={{ height: theme.touch }} />;
  const usual = grouponCates.find(({ defaultCate }) => sameId(defaultCate, 1))?.grouponCateId;
  return grouponCates.length ? (
    <Tabs
      isOnDark={isOnDark}
      tabs={grouponCates.map(({ grouponCateId, grouponCateName }) => ({ key: grouponCateId, label: grouponCateName }))}
      selected={chooseCateId || (usual ?? '')}
      onSelect={(cateId) => chooseCate(cateId === usual ? '' : cateId)}
    />
  ) : null;
};
