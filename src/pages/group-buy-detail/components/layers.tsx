import { ScrollView, StyleSheet } from 'react-native';

import { grouponGroupStatus } from '../../../../api/goods/detail';
import { theme } from '../../../../core/layout';
import { Avatar } from '../../../../zokit/biz/avatar';
import { ShareModal, shareType } from '../../../../zokit/share/share-modal';
import { ZOGrouponChoose } from '../../../../zokit/goods-choose/groupon-choose';
import { GroupDialog } from '../../../../zokit/groupon/dialog';
import { useActions, usePage } from '../actions';

const nothing = {};

/** Joins a group, or opens one. */
export const GroupBuyChooser = () => {
  const { specModal, spuContext, targetGroupNo, activityInfo, status } = usePage(({ activity, goods }) => ({
    ...goods,
    activityInfo: activity.activityInfo ?? undefined,
    status: activity.grouponDetailOptStatus,
  }));
  const { toggleSpecModal, renew } = useActions();
  const openGroupon = status === grouponGroupStatus.full && !targetGroupNo;
  return (
    <ZOGrouponChoose
      visible={specModal}
      changeSpecVisible={toggleSpecModal}
      // Each opening begins at the group's own SKU.
      data={specModal ? spuContext : nothing}
      grouponData={{ grouponActivity: activityInfo }}
      openGroupon={openGroupon}
      grouponNo={openGroupon ? null : targetGroupNo}
      onRefused={renew}
    />
  );
};

export const GroupBuyMembersModal = () => {
  const { isOpen, members } = usePage(({ goods, otherGroup }) => ({ isOpen: goods.joinPeopleModal, members: otherGroup.customerVOList }));
  const { toggleJoinPeopleModal } = useActions();
  return (
    <GroupDialog visible={isOpen} title="参团人员" onClose={() => toggleJoinPeopleModal(false)}>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.members}>
        {members.map(({ headimgurl }, place) => (
          <Avatar key={place} src={headimgurl} size={AVATAR} />
        ))}
      </ScrollView>
    </GroupDialog>
  );
};

/** Invites others into the group. */
export const GroupBuyPoster = () => {
  const { groupShareModal, goods, goodsInfo, grouponNo } = usePage((state) => ({ ...state.goods, grouponNo: state.activity.grouponNo }));
  const { toggleGroupShareModal } = useActions();
  return groupShareModal ? (
    <ShareModal
      shareModalVisible
      shareType={shareType.group}
      grouponNo={grouponNo}
      goodsInfo={goodsInfo}
      goods={goods}
      closeVisible={() => toggleGroupShareModal(false)}
    />
  ) : null;
};

const AVATAR = 56;

const styles = StyleSheet.create({
  scroll: { flexGrow: 0, maxHeight: 250 },
  members: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: theme.space.lg, padding: theme.space.lg },
});
