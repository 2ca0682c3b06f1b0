import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { grouponBaseController, grouponCenterController } from '../../../../api/groupon/operations';
import type { GrouponCenterVO, GrouponInstanceWithCustomerInfoVO } from '../../../../api/groupon/records';
import { theme } from '../../../../core/layout';
import { ZOGrouponFooter, ZOIntegralFooter } from '../../../../zokit/biz/footers';
import { GrouponListItem, GrouponSearch } from '../../../../zokit/biz/groupon-search';
import { OpenGroups } from '../../../../zokit/groupon/open-groups';
import { GroupRules } from '../../../../zokit/groupon/rules-strip';
import { WaitingGroups } from '../../../../zokit/groupon/waiting-groups';
import { Sample } from '../../sample';

const row = { button: '立刻参团', onPress: () => undefined };

export const GroupBuying = () => {
  const [rows, setRows] = useState<readonly GrouponCenterVO[]>([]);
  const [groups, setGroups] = useState<readonly GrouponInstanceWithCustomerInfoVO[]>([]);
  const [isOpen, setIsOpen] = useState(false);
  const grouponActivityId = rows[0]?.grouponActivityId;
  useEffect(() => {
    const load = async () => {
      const goods = (await grouponCenterController.list({ pageNum: 0, pageSize: 2 }))?.grouponCenterVOList?.content ?? [];
      setRows(goods);
      if (!goods[0]) return;
      const open = await grouponBaseController.page({ pageNum: 0, pageSize: 3, grouponActivityId: goods[0].grouponActivityId });
      setGroups(open?.grouponInstanceVOS?.content ?? []);
    };
    load().catch(() => undefined);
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
      <Sample title="OpenGroups, WaitingGroups, GroupRules" wide>
        <View style={{ paddingBottom: theme.space.md, backgroundColor: theme.color.page }}>
          <OpenGroups {...row} groups={groups} onMore={() => setIsOpen(true)} />
          <WaitingGroups {...row} visible={isOpen} grouponActivityId={grouponActivityId} onClose={() => setIsOpen(false)} />
          <GroupRules />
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
