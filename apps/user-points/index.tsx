import { StyleSheet, Text } from 'react-native';

import { sameId } from '../../api/ids';
import { customerPointsController } from '../../api/points/operations';
import type { PointsMovement } from '../../api/points/records';
import { movementName, movementNumber } from '../../api/points/rules';
import { theme } from '../../core/layout';
import { useInit, useUncovered } from '../../core/page';
import { goTo } from '../../core/pages';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { formatDay } from '../../core/util';
import { Icon } from '../../zokit/basic/icon';
import { Touch } from '../../zokit/basic/touch';
import { MovementRow } from '../../zokit/biz/movement-row';
import { ValueCard } from '../../zokit/biz/value-card';
import { ZoListView } from '../../zokit/list/list-view';
import { tellRefusal } from '../../zokit/list/paged-rows';
import { ZOEmpty } from '../../zokit/page/empty';
import { Page } from '../../zokit/page/page';
import { PointsStore } from './store';

const Points = Relax(
  ({ relaxProps: { pointsValue, willExpire, pointsRule, load } }) => {
    const { pointsExpireStatus, willExpirePoints = 0, pointsExpireDate } = willExpire;
    return (
      <ValueCard label="当前积分" value={pointsValue} onRetry={load} rulesTitle="积分规则" rules={pointsRule}>
        <Touch role="link" onPress={() => goTo('PointsMall')} style={styles.mall}>
          <Icon name="gift" size={18} color={theme.color.main} />
          <Text allowFontScaling={false} style={styles.mallText}>
            积分商城
          </Text>
        </Touch>
        {sameId(pointsExpireStatus, 1) && willExpirePoints > 0 && pointsExpireDate ? (
          <Text style={styles.expiry}>
            您有{willExpirePoints}积分，将于{formatDay(pointsExpireDate)}过期，请提前使用
          </Text>
        ) : null}
      </ValueCard>
    );
  },
  relaxed<PointsStore>()({ pointsValue: 'pointsValue', willExpire: 'willExpire', pointsRule: 'pointsRule', load: noop }),
);

const renderRow = (row: PointsMovement) => {
  const isGain = sameId(row.type, 1);
  return (
    <MovementRow
      title={movementName(row.serviceType)}
      note={movementNumber(row)}
      time={row.opTime}
      amount={` ${isGain ? '+' : '-'} ${row.points ?? 0}`}
      isGain={isGain}
    />
  );
};

/** The customer's points, and what has moved them. */
export default StoreProvider(PointsStore)(({ store }: { store: PointsStore }) => {
  // What could not be had comes with the next login; the card offers a retry itself.
  useInit(() => store.init());
  useUncovered(() => store.refresh());
  return (
    <Page title="我的积分">
      <Points />
      <ZoListView<PointsMovement>
        url={customerPointsController.page.path}
        dataPropsName="context.customerPointsDetailVOPage.content"
        keyProps="opTime"
        isFreshOnReturn
        onDataReached={tellRefusal}
        renderRow={renderRow}
        renderEmpty={() => <ZOEmpty emptyImg="receipt-outline" desc="没有任何记录哦～" />}
      />
    </Page>
  );
});

const styles = StyleSheet.create({
  mall: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: theme.space.sm,
    height: 40,
    borderRadius: theme.radius.md,
    backgroundColor: theme.color.card,
  },
  mallText: { fontSize: theme.font.lg, fontWeight: '600', color: theme.color.main },
  expiry: { fontSize: theme.font.sm, lineHeight: 18, textAlign: 'center', color: theme.color.onMain },
});
