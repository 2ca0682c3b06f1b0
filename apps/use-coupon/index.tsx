import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import type { ChoosableCoupon } from '../../api/coupons/records';
import { couponStatusTexts, couponTypeTexts, heldScopeText, storeScopeText, thresholdText, validityText } from '../../api/coupons/rules';
import { theme } from '../../core/layout';
import { useInit, useParams } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { Tabs } from '../../zokit/basic/tabs';
import { Touch } from '../../zokit/basic/touch';
import { RulesDialog } from '../../zokit/biz/rules-dialog';
import { CouponCard } from '../../zokit/coupons/coupon-card';
import { NoCoupons } from '../../zokit/coupons/no-coupons';
import { CheckMark } from '../../zokit/form/check';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { HeaderAction } from '../../zokit/page/header-action';
import { Page } from '../../zokit/page/page';
import { UseCouponStore } from './store';

const rules = [
  '1、优惠券有使用期限限制，过了有效期不能使用；',
  '2、每家店铺只能使用一张店铺券；',
  '3、每次提交的订单只能使用一张通用券；',
  '4、每次提交的订单只能使用一张运费券；',
  '5、商品需在排除满系营销活动的优惠金额后判断是否满足店铺券使用门槛；',
  '6、商品需在排除满系营销活动以及店铺券的优惠金额后判断是否满足通用券使用门槛；',
  '7、订单需在排除满系营销活动、店铺券以及通用券的优惠金额后判断是否满足运费券使用门槛；',
];

interface CardProps {
  coupon: ChoosableCoupon;
  /** Without it the coupon can't be used. */
  onChoose?: (coupon: ChoosableCoupon) => void;
}

const Coupon = ({ coupon, onChoose }: CardProps) => {
  const { platformFlag, nearOverdue, chosen = false, disabled } = coupon;
  const isOff = disabled || !onChoose;
  const place = storeScopeText(coupon, coupon.storeName);
  const card = (
    <CouponCard
      coupon={coupon}
      kind={couponTypeTexts[platformFlag === 1 ? 0 : 1]}
      place={place}
      scope={`限${heldScopeText(coupon)}可用`}
      validity={validityText(coupon)}
      mark={nearOverdue ? '即将过期' : ''}
      isOff={isOff}
    >
      {isOff ? <Text style={styles.off}>不可用</Text> : <CheckMark checked={chosen} size={22} />}
    </CouponCard>
  );
  return isOff ? (
    card
  ) : (
    <Touch
      role="checkbox"
      aria-label={`¥${Number(coupon.denomination ?? 0)}，${thresholdText(coupon)}，${place}`}
      aria-checked={chosen}
      onPress={() => onChoose(coupon)}
    >
      {card}
    </Touch>
  );
};

interface GroupProps extends Pick<CardProps, 'onChoose'> {
  title?: string;
  coupons: readonly ChoosableCoupon[];
}

const Group = ({ title = '', coupons, onChoose }: GroupProps) =>
  coupons.length ? (
    <View style={styles.group}>
      <Text role="heading" aria-level={2} style={styles.title}>{`${title}(${coupons.length})`}</Text>
      {coupons.map((coupon) => (
        <Coupon key={coupon.couponCodeId} coupon={coupon} onChoose={onChoose} />
      ))}
    </View>
  ) : null;

const UsableCoupons = Relax(
  ({ relaxProps: { enableCoupons, enableCount, onChooseCoupon, onSubmit } }) =>
    enableCount ? (
      <>
        <ScrollView contentContainerStyle={styles.list}>
          {enableCoupons.stores.map(({ storeId, storeName, coupons }) => (
            <Group key={storeId} title={storeName} coupons={coupons} onChoose={onChooseCoupon} />
          ))}
          <Group title="通用券" coupons={enableCoupons.commonCoupons} onChoose={onChooseCoupon} />
        </ScrollView>
        <BottomBar buttons={[{ text: '确定', onClick: onSubmit }]} />
      </>
    ) : (
      <NoCoupons />
    ),
  relaxed<UseCouponStore>()({ enableCoupons: 'enableCoupons', enableCount: 'enableCount', onChooseCoupon: noop, onSubmit: noop }),
);

const OtherCoupons = Relax(({ relaxProps: { disableCoupons } }) =>
  disableCoupons.length ? (
    <ScrollView contentContainerStyle={styles.list}>
      {couponStatusTexts.map((reason, status) => (
        <Group key={status} title={reason} coupons={status ? disableCoupons.filter((coupon) => coupon.status === status) : []} />
      ))}
    </ScrollView>
  ) : (
    <NoCoupons />
  ), relaxed<UseCouponStore>()({ disableCoupons: 'disableCoupons' }));

const Content = Relax(
  ({ relaxProps: { tabKey, enableCount, disableCoupons, changeTabKey } }) => (
    <>
      <Tabs
        tabs={[{ key: 0, label: `可用优惠券(${enableCount})` }, { key: 1, label: `不可用优惠券(${disableCoupons.length})` }]}
        selected={tabKey}
        onSelect={changeTabKey}
      />
      {tabKey ? <OtherCoupons /> : <UsableCoupons />}
    </>
  ),
  relaxed<UseCouponStore>()({ tabKey: 'tabKey', enableCount: 'enableCount', disableCoupons: 'disableCoupons', changeTabKey: noop }),
);

/** Lets the buyer choose the coupons of an order that is being confirmed, and hands them back. */
export default StoreProvider(UseCouponStore)(({ store }: { store: UseCouponStore }) => {
  const params = useParams<'UseCoupon'>();
  const opening = useInit(() => store.init(params));
  const [showHelp, setShowHelp] = useState(false);
  return (
    <>
      <Page
        title="使用优惠券"
        opening={opening}
        renderRight={() => <HeaderAction isPlain text="使用说明" onPress={() => setShowHelp(true)} />}
      >
        <Content />
      </Page>
      <RulesDialog visible={showHelp} title="优惠券使用说明：" html={rules.map((rule) => `<p>${rule}</p>`).join('')} onClose={() => setShowHelp(false)} />
    </>
  );
});

const styles = StyleSheet.create({
  list: { paddingHorizontal: theme.space.md, paddingBottom: theme.space.md },
  group: { gap: theme.space.md, paddingTop: theme.space.md },
  title: { fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  off: { fontSize: theme.font.sm, color: theme.color.textThird },
});
