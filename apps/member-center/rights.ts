import type { CustomerLevelRightsVO, CustomerLevelVO } from '../../api/points/levels';

export interface RightAhead extends CustomerLevelRightsVO {
  /** The lowest level that brings it. */
  customerLevelId: number;
}

/** What the customer's level lacks and a higher one brings. Levels come in ascending order. */
export function rightsAhead(levels: readonly CustomerLevelVO[], current: CustomerLevelVO | undefined): RightAhead[] {
  if (!current) return [];
  const known = new Set((current.customerLevelRightsVOS ?? []).map(({ rightsId }) => rightsId));
  return levels.slice(levels.indexOf(current) + 1).flatMap(({ customerLevelId, customerLevelRightsVOS = [] }) =>
    customerLevelRightsVOS.flatMap((right) => {
      if (known.has(right.rightsId)) return [];
      known.add(right.rightsId);
      return [{ ...right, customerLevelId }];
    }),
  );
}
