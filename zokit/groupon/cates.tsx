import type { GrouponCateVO } from '../../api/groupon/records';
import { Tabs } from '../basic/tabs';

/** What a page keeps of the categories of group buys. */
export interface GroupCates {
  readonly grouponCates: readonly GrouponCateVO[];
  /** Empty for the default category, which holds the featured goods of all. */
  readonly chooseCateId: string;
}

export const firstCates: GroupCates = { grouponCates: [], chooseCateId: '' };

/** For the list of the chosen category's goods. */
export const queryOf = ({ chooseCateId }: GroupCates) => ({ grouponCateId: chooseCateId, goodsName: '', sticky: !chooseCateId });

interface Props extends GroupCates {
  isOnDark?: boolean;
  chooseCate: (chooseCateId: string) => void;
}

export const GroupCateTabs = ({ grouponCates, chooseCateId, isOnDark, chooseCate }: Props) => {
  const usual = grouponCates.find(({ defaultCate }) => defaultCate === 1)?.grouponCateId;
  return grouponCates.length ? (
    <Tabs
      isOnDark={isOnDark}
      tabs={grouponCates.map(({ grouponCateId, grouponCateName }) => ({ key: grouponCateId, label: grouponCateName }))}
      selected={chooseCateId || (usual ?? '')}
      onSelect={(cateId) => chooseCate(cateId === usual ? '' : cateId)}
    />
  ) : null;
};
