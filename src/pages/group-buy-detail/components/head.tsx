import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { grouponGroupStatus } from '../../../../api/goods/detail';
import { screenWidth, theme } from '../../../../core/layout';
import { Submit } from '../../../../zokit/basic/button';
import { Card } from '../../../../zokit/basic/card';
import { useClockReady } from '../../../../zokit/basic/clock-ready';
import { Icon } from '../../../../zokit/basic/icon';
import { ShopCountDown } from '../../../../zokit/basic/shop-count-down';
import { Tag } from '../../../../zokit/basic/tag';
import { Touch } from '../../../../zokit/basic/touch';
import { Avatar } from '../../../../zokit/biz/avatar';
import { groupColors } from '../../../../zokit/groupon/dialog';
import { useActions, useIsGone, usePage } from '../actions';

const { ended, join, full, succeeded, joined } = grouponGroupStatus;

const buttonTexts: Readonly<Record<number, string>> = {
  [ended]: '快去看看其他团吧~',
  [join]: '我要参团',
  [full]: '我也开个团',
  [succeeded]: '看看其他团购',
  [joined]: '邀请好友',
};

/** Where the group needs no more members. */
const outcomes: Readonly<Record<number, string>> = {
  [ended]: '活动已结束，你来晚了!',
  [full]: '来晚一步，已成功组团!',
  [succeeded]: '拼团成功，等待收货吧！',
};

/** So many stand in the row; the others behind a sign. */
const IN_ROW = 5;

const Members = () => {
  const members = usePage(({ otherGroup }) => otherGroup.customerVOList);
  const { toggleJoinPeopleModal } = useActions();
  return (
    <View style={styles.members}>
      {members.slice(0, IN_ROW).map(({ headimgurl }, place) => (
        <View key={place} style={[styles.ring, !place && { borderColor: theme.color.main }]}>
          <Avatar src={headimgurl} size={AVATAR} />
          {place ? null : (
            <View style={styles.leader}>
              <Tag text="团长" />
            </View>
          )}
        </View>
      ))}
      {members.length > IN_ROW ? (
        <Touch aria-label="查看全部参团人员" onPress={() => toggleJoinPeopleModal(true)} style={styles.more}>
          <Icon name="add" size={22} color={theme.color.textThird} />
        </Touch>
      ) : null}
    </View>
  );
};

/** Who is in the group, how it stands, and the one thing that the buyer can do about it. */
export const GroupBuyHead = ({ onOver }: { /** The group's time has run out. */ onOver: () => void }) => {
  const { activityInfo, grouponDetailOptStatus: status = 0 } = usePage(({ activity }) => activity);
  const isClockReady = useClockReady();
  const isGone = useIsGone();
  const { doGroup } = useActions();
  const button = buttonTexts[status];

  let line: ReactNode = <Text style={{ color: theme.color.main }}>{outcomes[status]}</Text>;
  if (!outcomes[status]) {
    const hasTime = activityInfo && isClockReady && (status === join || status === joined);
    line = (
      <>
        还差<Text style={styles.missing}>{activityInfo?.waitGrouponNum}</Text>人即可拼团成功
        {hasTime ? (
          <>
            ，<ShopCountDown until={activityInfo.endTime} showTimeDays style={styles.time} overHandler={onOver} />
            后结束
          </>
        ) : null}
      </>
    );
  }
  return (
    <Card style={styles.card}>
      <Members />
      <Text style={styles.line}>{line}</Text>
      {button ? (
        <Submit
          aotuFixed
          isLinear
          colors={groupColors}
          text={button}
          disabled={isGone && (status === join || status === full)}
          onClick={doGroup}
          boxStyle={styles.button}
          btnTextStyle={styles.label}
        />
      ) : null}
    </Card>
  );
};

/** Six of them fit on narrow phones too, each with its ring. */
const AVATAR = Math.min(44, Math.floor((screenWidth - 2 * theme.space.md - 2 * theme.space.lg - IN_ROW * theme.space.xs) / (IN_ROW + 1)) - 6);

const styles = StyleSheet.create({
  card: { gap: theme.space.lg, padding: theme.space.lg },
  members: { flexDirection: 'row', justifyContent: 'center', gap: theme.space.xs },
  ring: { padding: 1, borderWidth: 2, borderRadius: (AVATAR + 6) / 2, borderColor: 'transparent' },
  leader: { position: 'absolute', right: 0, bottom: -6, left: 0, alignItems: 'center' },
  more: {
    width: AVATAR,
    height: AVATAR,
    margin: 3,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: AVATAR / 2,
    borderColor: theme.color.textDisabled,
  },
  line: { textAlign: 'center', fontSize: theme.font.md, lineHeight: 22, color: theme.color.text },
  missing: { fontSize: theme.font.lg, fontWeight: '700', color: theme.color.danger },
  time: { color: theme.color.danger },
  button: { height: theme.touch, borderRadius: theme.radius.round },
  label: { fontSize: theme.font.lg, lineHeight: 22, fontWeight: '600' },
});
