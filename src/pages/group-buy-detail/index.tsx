import { StyleSheet, Text, View } from 'react-native';

import { grouponGroupStatus } from '../../../api/goods/detail';
import type { GrouponInstanceWithCustomerInfoVO } from '../../../api/groupon/records';
import { theme } from '../../../core/layout';
import { useShownAgain } from '../../../core/page';
import type { PageParams } from '../../../core/pages';
import { GroupGoodsList } from '../../../zokit/groupon/goods-list';
import { OpenGroups } from '../../../zokit/groupon/open-groups';
import { useRenewAtEnd } from '../../../zokit/basic/renew-at-end';
import { GroupRules } from '../../../zokit/groupon/rules-strip';
import { WaitingGroups } from '../../../zokit/groupon/waiting-groups';
import { Page } from '../../../zokit/page/page';
import { page, useActions, useIsGone, useOpening, usePage } from './actions';
import { GroupBuyGoods } from './components/goods';
import { GroupBuyHead } from './components/head';
import { GroupBuyChooser, GroupBuyMembersModal, GroupBuyPoster } from './components/layers';

const featured = { sticky: true };
const texts = { joinedText: '人已成团', button: '去开团' };

const Content = () => {
  const { activityInfo, isFull, others, waitGroupModal } = usePage(({ activity, goods, otherGroup }) => ({
    activityInfo: activity.activityInfo,
    isFull: activity.grouponDetailOptStatus === grouponGroupStatus.full,
    others: otherGroup.grouponInstanceList,
    waitGroupModal: goods.waitGroupModal,
  }));
  const disabled = useIsGone();
  const { renew, openSpecModal, toggleWaitGroupModal } = useActions();
  const onOver = useRenewAtEnd(renew);
  const join = ({ grouponNo }: GrouponInstanceWithCustomerInfoVO) => openSpecModal(grouponNo);
  const row = { button: '立刻参团', disabled, onPress: join, onOver };
  return (
    <>
      <GroupGoodsList
        params={featured}
        texts={texts}
        emptyText="暂时没有拼团"
        renderHeader={() => (
          <>
            <GroupBuyGoods />
            <GroupBuyHead onOver={onOver} />
            <GroupRules />
            {isFull ? <OpenGroups {...row} groups={others} onMore={() => toggleWaitGroupModal(true)} /> : null}
            <View style={styles.title}>
              <View style={styles.line} />
              <Text role="heading" aria-level={2} allowFontScaling={false} style={styles.titleText}>
                精选拼团
              </Text>
              <View style={styles.line} />
            </View>
          </>
        )}
      />
      <WaitingGroups {...row} visible={waitGroupModal} grouponActivityId={activityInfo?.grouponActivityId} onClose={() => toggleWaitGroupModal(false)} />
      <GroupBuyMembersModal />
      <GroupBuyChooser />
      <GroupBuyPoster />
    </>
  );
};

/** One group: who is in it, what it lacks, and how to join or invite. */
export default page(
  () => {
    const opening = useOpening();
    const { renew } = useActions();
    useShownAgain(() => void renew());
    return (
      <Page title="参团详情" opening={opening}>
        <Content />
      </Page>
    );
  },
  ({ load }, { grouponNo = '' }: Partial<PageParams['GroupBuyDetail']>) => load(grouponNo),
);

const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: theme.space.md, paddingTop: theme.space.lg, paddingBottom: theme.space.xs },
  titleText: { fontSize: theme.font.title, fontWeight: '600', color: theme.color.text },
  line: { width: 24, height: 1, backgroundColor: theme.color.textDisabled },
});
