import { useEffect } from 'react';
import { StyleSheet, Text } from 'react-native';

import { SALE_OVER } from '../../api/goods/rules';
import { appointmentSaleController } from '../../api/marketing/operations';
import type { AppointmentRecordVO } from '../../api/marketing/records';
import { systemPointsConfigController } from '../../api/points/operations';
import { theme } from '../../core/layout';
import { tipped, useInit } from '../../core/page';
import { Actor, noop, Relax, relaxed, Store, StoreProvider } from '../../core/quorra';
import { momentOf, shopNow } from '../../core/shop-time';
import { VAS } from '../../core/vas';
import { optional } from '../../core/visit';
import { timeParts } from '../../zokit/basic/count-down';
import { usePresent } from '../../zokit/basic/present';
import { useRenewAtEnd } from '../../zokit/basic/renew-at-end';
import { Tag } from '../../zokit/basic/tag';
import type { IepInfo } from '../../zokit/goods-choose/retail-offer';
import { GoodsRow } from '../../zokit/goods-list/goods-row';
import { ZoListView } from '../../zokit/list/list-view';
import { ZOEmpty } from '../../zokit/page/empty';
import { Page } from '../../zokit/page/page';
import { reservationFacts } from './facts';

interface PreBuyState {
  /** The shop shows evaluations. */
  isShow: boolean;
  iepInfo: IepInfo;
  /** Waits that have ended. */
  ended: number;
}

class PreBuyActor extends Actor<PreBuyState> {
  defaultState(): PreBuyState {
    return { isShow: false, iepInfo: {}, ended: 0 };
  }
}

class PreBuyStore extends Store<PreBuyActor> {
  private renewRows: () => unknown = () => undefined;

  bindActor() {
    return [new PreBuyActor()];
  }

  /** The list waits for neither. */
  keepRenewal(_: () => void, renew: () => unknown): void {
    this.renewRows = renew;
  }

  /** Whether the goods can be bought now, their rows find out when they are drawn again, also if the shop is too busy to answer. */
  renew(): void {
    this.set({ ended: this.state().ended + 1 });
    this.renewRows();
  }

  init(): void {
    void this.ask(systemPointsConfigController.isGoodsEvaluate.ask(), optional).then((answer) => this.set({ isShow: !!answer?.context?.evaluate }));
    this.wait(VAS.fetchIepInfo()).then((iepInfo) => this.set({ iepInfo }), tipped);
  }
}

/** Until the buyers may order. */
const PreBuyCountDown = ({ until, onOver }: { until: string; onOver: () => void }) => {
  const left = usePresent(() => Math.max(0, Math.round((momentOf(until) - shopNow()) / 1000)));
  useEffect(() => {
    if (!left) onOver();
  }, [left, onOver]);
  const { days, hours, minutes, seconds } = timeParts(left);
  return (
    <Text role="timer" allowFontScaling={false} numberOfLines={1} style={styles.time}>
      距开售 {days === '00' ? '' : `${days}天 `}
      {hours}:{minutes}:{seconds}
    </Text>
  );
};

interface Extra extends PreBuyState {
  onOver: () => void;
}

const renderRow = (record: AppointmentRecordVO, { isShow, iepInfo, onOver }: Extra) => {
  const facts = reservationFacts(record, iepInfo.isIepAuth);
  if (!facts) return null;
  const [state] = facts.offer.saleStates;
  const opensAt = state === undefined || state === '抢购中' || state === SALE_OVER ? undefined : record.appointmentSaleInfo?.snapUpStartTime;
  return (
    <GoodsRow
      facts={facts}
      isShow={isShow}
      enterprisePriceName={iepInfo.iepInfo?.enterprisePriceName}
      action={facts.outOfStock ? <Tag text="缺货" color={theme.color.textThird} /> : null}
      actionWidth={PILL}
    >
      {opensAt ? <PreBuyCountDown until={opensAt} onOver={onOver} /> : null}
    </GoodsRow>
  );
};

const PreBuyList = Relax(
  ({ relaxProps: { keepRenewal, renew, ...facts } }) => (
    <ZoListView<AppointmentRecordVO, unknown, Extra>
      url={appointmentSaleController.page.path}
      dataPropsName="context.appointmentRecordPage.content"
      extraData={{ ...facts, onOver: useRenewAtEnd(renew) }}
      toRefresh={keepRenewal}
      isFreshOnReturn
      renderRow={renderRow}
      renderEmpty={() => <ZOEmpty emptyImg="calendar-outline" desc="没有搜到任何商品" />}
    />
  ),
  relaxed<PreBuyStore>()({ isShow: 'isShow', iepInfo: 'iepInfo', ended: 'ended', keepRenewal: noop, renew: noop }),
);

/** Goods that the buyer has reserved, and may order once their sale begins. */
export default StoreProvider(PreBuyStore)(({ store }: { store: PreBuyStore }) => {
  useInit(() => store.init());
  return (
    <Page title="我的预约">
      <PreBuyList />
    </Page>
  );
});

const PILL = 36;

const styles = StyleSheet.create({
  time: { fontSize: theme.font.sm, lineHeight: 16, color: theme.color.price, fontVariant: ['tabular-nums'] },
});
