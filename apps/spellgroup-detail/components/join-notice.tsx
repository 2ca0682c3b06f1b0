import { useEffect, useState } from 'react';
import { StyleSheet, Text } from 'react-native';

import { grouponGoodsStatus } from '../../../api/goods/detail';
import { memberName } from '../../../api/groupon/rules';
import { theme } from '../../../core/layout';
import { useShown } from '../../../core/page';
import { goTo } from '../../../core/pages';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { Icon } from '../../../zokit/basic/icon';
import { Touch } from '../../../zokit/basic/touch';
import { useTopSpace } from '../../../zokit/page/safe-area';
import type { SpellGroupDetailStore } from '../store';

const PERIOD = 3000;

/** Tells for a moment of each group that somebody opens, until one of them has been looked at. */
export const SpellGroupJoinNotice = Relax(({ relaxProps: { grouponDetails, grouponInst, getGrouponLatestInstanceByActivityId: ask } }) => {
  const top = useTopSpace() + theme.header;
  const isShown = useShown();
  const [hasLed, setHasLed] = useState(false);
  const activityId = grouponDetails.grouponActivity?.grouponActivityId;
  const asks = isShown && !hasLed && grouponDetails.grouponDetailOptStatus !== grouponGoodsStatus.ended;
  useEffect(() => {
    if (!asks || !activityId) return;
    let isOver = false;
    let timer = setTimeout(async function poll() {
      // After a failure it rests until the page is shown again, or the user would be told of it every time.
      if ((await ask(activityId)) && !isOver) timer = setTimeout(poll, PERIOD);
    }, PERIOD);
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [asks, activityId, ask]);

  // What was told before the page was covered, or before the end, is no news any more.
  const [old, setOld] = useState(grouponInst);
  if (!asks && old !== grouponInst) setOld(grouponInst);
  if (!asks || grouponInst === old || !grouponInst?.grouponInstance) return null;
  const { grouponNo } = grouponInst.grouponInstance;
  const look = () => {
    setHasLed(true);
    goTo('GroupBuyDetail', { grouponNo });
  };
  return (
    <Touch reach={6} onPress={look} style={[styles.notice, { top }]}>
      <Icon name="volume-medium-outline" size={16} color={theme.color.danger} />
      <Text numberOfLines={1} style={[styles.text, { flexShrink: 1 }]}>
        {memberName(grouponInst.customerName)}
      </Text>
      <Text style={[styles.text, { flexShrink: 0 }]}>邀请你来参团</Text>
    </Touch>
  );
}, relaxed<SpellGroupDetailStore>()({ grouponDetails: 'grouponDetails', grouponInst: 'grouponInst', getGrouponLatestInstanceByActivityId: noop }));

const styles = StyleSheet.create({
  notice: {
    position: 'absolute',
    left: theme.space.md,
    maxWidth: '80%',
    height: 30,
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.xs,
    paddingHorizontal: theme.space.md,
    borderWidth: 1,
    borderRadius: theme.radius.round,
    borderColor: theme.color.danger,
    backgroundColor: theme.color.card,
  },
  text: { fontSize: theme.font.sm, color: theme.color.danger },
});
