/*
 * Adds what concerns the whole purchase below the blocks of its stores: points and expected
 * commission. What the buyer switches or types in PointsBox goes to the store by changeSwitch and
 * setUsePoint, and comes back through the selectors as the points used and their discount. The
 * panel itself calculates nothing.
 */
import { sameId } from '../../../api/ids';
import { pointsUsage } from '../../../api/points/records';
import { arePointsMoney } from '../../../api/points/rules';
import { useCustomer } from '../../../core/login-state';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { addZero } from '../../../core/util';
import { Fact } from '../../../zokit/basic/fact';
import { lackedPointsQL, OrderMaxPointQL, OrderUsePointDiscountQL, totalPointQL, usePointQL } from '../../../zokit/checkout/confirmation-actor';
import { TotalsPanel } from '../../../zokit/checkout/parts';
import { PointsBox } from '../../../zokit/checkout/points-box';
import type { OrderConfirmStore } from '../store';

/** Below the parts of several stores. */
export const OrderTotals = Relax(
  ({ relaxProps }) => {
    // integralInput is the text as typed and may be no number, such as "12a"; used and discount
    // are derived by selectors.
    const { purchase, pointConfig, customer, totalPoint, showPoint, integralInput, most, lacks, used, discount, changeSwitch, setUsePoint } = relaxProps;
    const { isDistributor } = useCustomer();
    // Points that count as money bring the box and the discount row; pointsUsageFlag decides
    // separately about the row of points that the goods cost.
    const paysByPoints = arePointsMoney(pointConfig);
    // Without these figures the purchase counts as 0, which also hides the commission row.
    const { totalBuyPoint = 0, totalCommission = 0 } = purchase;
    // The box waits for the customer as well, but the discount row does not.
    return (
      <TotalsPanel
        points={
          paysByPoints && customer ? (
            <PointsBox
              held={totalPoint}
              most={most}
              lacks={lacks}
              isOn={showPoint}
              typed={integralInput}
              used={used}
              onSwitch={changeSwitch}
              onType={setUsePoint}
            />
          ) : null
        }
      >
        {isDistributor && totalCommission > 0 ? <Fact label="预计返利">¥{addZero(totalCommission)}</Fact> : null}
        {paysByPoints ? <Fact label="积分抵扣">-¥{addZero(discount)}</Fact> : null}
        {sameId(pointConfig?.pointsUsageFlag, pointsUsage.goodsPrice) ? <Fact label="使用积分">{totalBuyPoint}</Fact> : null}
      </TotalsPanel>
    );
  },
  relaxed<OrderConfirmStore>()({
    purchase: 'purchase',
    pointConfig: 'pointConfig',
    customer: 'customer',
    totalPoint: totalPointQL,
    showPoint: 'showPoint',
    integralInput: 'integralInput',
    most: OrderMaxPointQL,
    lacks: lackedPointsQL,
    used: usePointQL,
    discount: OrderUsePointDiscountQL,
    changeSwitch: noop,
    setUsePoint: noop,
  }),
);
