import { useEffect, useState } from 'react';
import { View } from 'react-native';

import type { GrouponCenterVO } from '../../../../api/groupon/records';
import { grouponCenterController } from '../../../../api/groupon/operations';
import { theme } from '../../../../core/layout';
import { ZOGrouponFooter, ZOIntegralFooter } from '../../../../zokit/biz/footers';
import { GrouponListItem, GrouponSearch } from '../../../../zokit/biz/groupon-search';
import { Sample } from '../../sample';

export const GroupBuying = () => {
  const [rows, setRows] = useState<readonly GrouponCenterVO[]>([]);
  useEffect(() => {
    grouponCenterController.list({ pageNum: 0, pageSize: 2 }).then(
      (answer) => setRows(answer?.grouponCenterVOList?.content ?? []),
      () => undefined,
    );
  }, []);
  return (
    <>
      <Sample title="GrouponSearch, GrouponListItem" wide>
        <View style={{ gap: theme.space.md, paddingBottom: theme.space.md, backgroundColor: theme.color.page }}>
          <GrouponSearch />
          <GrouponSearch queryString="水泥" />
          {rows.map((row, place) => (
            <GrouponListItem key={row.goodsInfoId} id={place} goodInfo={row} />
          ))}
        </View>
      </Sample>
      <Sample title="ZOGrouponFooter" wide>
        <View>
          <ZOGrouponFooter currTab="热拼排行" />
        </View>
      </Sample>
      <Sample title="ZOIntegralFooter" wide>
        <View>
          <ZOIntegralFooter currTab="会员中心" />
        </View>
      </Sample>
    </>
  );
};
