import { StyleSheet, Text, View } from 'react-native';

import { NEGOTIABLE } from '../../../api/goods/rules';
import { theme } from '../../../core/layout';
import { useCustomerId } from '../../../core/login-state';
import { msg } from '../../../core/msg';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { PillButton } from '../../../zokit/basic/pill-button';
import { SplitPrice } from '../../../zokit/biz/price';
import { Check } from '../../../zokit/form/check';
import { isSure } from '../../../zokit/overlay/sure';
import { BarSum, BottomBar } from '../../../zokit/page/bottom-bar';
import { LoadFailed } from '../../../zokit/page/load-failed';
import { checkedQL, disableCountQL, disableOrderQL, isAllCheckedQL } from '../ql';
import type { PurchaseOrderStore } from '../store';

/** Tells visitors what a login is good for. */
export const PurchaseLoginTip = () =>
  useCustomerId() ? null : (
    <View style={styles.login}>
      <PillButton text="登录" onClick={() => msg.emit('loginModal:toggleVisible')} />
      <Text style={styles.loginText}>登录后自动同步购物车中已有商品</Text>
    </View>
  );

/** Tells why what is ticked can't be ordered. */
export const PurchaseTipBar = Relax(
  ({ relaxProps: { count, edit, totalBuyPoint, customerInfo } }) =>
    count && !edit ? (
      <Text role="alert" style={styles.tip}>
        {totalBuyPoint > customerInfo ? '积分不足，无法下单' : `有${count}种商品不符合下单条件，无法下单`}
      </Text>
    ) : null,
  relaxed<PurchaseOrderStore>()({ count: disableCountQL, edit: 'edit', totalBuyPoint: 'totalBuyPoint', customerInfo: 'customerInfo' }),
);

export const PurchaseBottomBar = Relax(
  ({ relaxProps }) => {
    const { skus, edit, checked, isAllChecked, tradePrice, totalBuyPoint, customerInfo, checkAll, toConfirm, deletePurchase } = relaxProps;
    if (!skus.length) return null;
    const question = { title: '删除购物车商品', text: '您确定要删除所选商品?', okText: '确定' };
    const remove = async () => {
      if (await isSure(question)) await deletePurchase();
    };
    const button = edit
      ? { text: `删除(${checked.length})`, onClick: remove, isDim: !checked.length }
      : { text: `下单(${checked.length})`, onClick: toConfirm, disabled: relaxProps.disableOrder || !relaxProps.getPriceInfoFlag };
    return (
      <BottomBar buttons={[button]}>
        <View style={styles.bar}>
          <Check checked={isAllChecked} onCheck={checkAll} text="全选" />
          {edit ? null : relaxProps.isOutdated ? (
            <LoadFailed isLine onRetry={relaxProps.init} />
          ) : (
            <BarSum label="预估:" note={customerInfo && totalBuyPoint ? `可用积分:${customerInfo}` : undefined}>
              <SplitPrice price={checked.some((sku) => sku.priceNegotiable) ? NEGOTIABLE : tradePrice} buyPoint={totalBuyPoint} />
            </BarSum>
          )}
        </View>
      </BottomBar>
    );
  },
  relaxed<PurchaseOrderStore>()({
    skus: 'skus',
    edit: 'edit',
    checked: checkedQL,
    isAllChecked: isAllCheckedQL,
    disableOrder: disableOrderQL,
    getPriceInfoFlag: 'getPriceInfoFlag',
    tradePrice: 'tradePrice',
    totalBuyPoint: 'totalBuyPoint',
    customerInfo: 'customerInfo',
    isOutdated: 'isOutdated',
    init: noop,
    checkAll: noop,
    toConfirm: noop,
    deletePurchase: noop,
  }),
);

const styles = StyleSheet.create({
  login: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.md,
    paddingHorizontal: theme.space.lg,
    paddingVertical: theme.space.sm,
    backgroundColor: theme.color.card,
  },
  loginText: { flex: 1, fontSize: theme.font.sm, color: theme.color.textSecond },
  tip: {
    paddingHorizontal: theme.space.lg,
    paddingVertical: theme.space.sm,
    fontSize: theme.font.sm,
    textAlign: 'center',
    color: theme.color.mainDark,
    backgroundColor: theme.color.mainLight,
  },
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: theme.space.sm },
});
