/*
 * Lists the customer's coupons under three tabs, with a menu in the title that narrows them to one
 * type. Tab and type live in the store and go to the list as its request parameters. The list in
 * turn hands the store its reload function, each answer, from which the counts on the tabs come,
 * and word that its rows were renewed. Rows are drawn by `shownStatus`, which follows `useStatus`
 * only at that last call.
 */
import { StyleSheet, Text, View } from 'react-native';

import { couponCodeBaseController } from '../../api/coupons/operations';
import { couponType, couponUse, type CouponCodeVO, type CouponUse } from '../../api/coupons/records';
import { couponTypeTexts, heldScopeText, storeScopeText, validityText } from '../../api/coupons/rules';
import { theme } from '../../core/layout';
import { goTo } from '../../core/pages';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { PillButton } from '../../zokit/basic/pill-button';
import { Tabs } from '../../zokit/basic/tabs';
import { CouponCard } from '../../zokit/coupons/coupon-card';
import { NoCoupons } from '../../zokit/coupons/no-coupons';
import { CouponTypeMenu, CouponTypeTitle } from '../../zokit/coupons/type-menu';
import { ZoListView } from '../../zokit/list/list-view';
import { HeaderAction } from '../../zokit/page/header-action';
import { Page } from '../../zokit/page/page';
import { MyCouponStore } from './store';

/**
 * Each entry's place must equal the value of its `key`, because `renderCoupon` reads
 * `uses[shownStatus]`. The store fills `counts` in the same order: unused, used, overdue.
 */
const uses: readonly { key: CouponUse; text: string }[] = [
  { key: couponUse.unused, text: '未使用' },
  { key: couponUse.used, text: '已使用' },
  { key: couponUse.overdue, text: '已过期' },
];

/**
 * Goes by the status of the rows in sight, not by the selected tab. After a switch from unused to
 * used, the old rows thus keep their buttons until the new ones are there.
 */
const renderCoupon = (coupon: CouponCodeVO, { shownStatus }: { shownStatus: CouponUse }) => {
  const { couponId, activityId, couponCanUse, nearOverdue } = coupon;
  const isOpen = shownStatus === couponUse.unused;
  // Freight coupons show neither a scope nor a button to find goods.
  const isFreight = coupon.couponType === couponType.freight;
  // Both button texts lead to the same page with the same parameters; `couponCanUse` changes only
  // wording and emphasis. Used and overdue coupons carry their state as text instead.
  return (
    <View style={styles.row}>
      <CouponCard
        coupon={coupon}
        kind={couponTypeTexts[coupon.couponType]}
        place={storeScopeText(coupon, coupon.storeName)}
        scope={isFreight ? '' : `限${heldScopeText(coupon)}可用`}
        validity={validityText(coupon)}
        mark={isOpen && nearOverdue ? '即将过期' : ''}
        isOff={!isOpen}
      >
        {isOpen ? null : <Text style={styles.state}>{uses[shownStatus]!.text}</Text>}
        {isOpen && !isFreight ? (
          <PillButton text={couponCanUse ? '立即使用' : '查看可用'} isMain={couponCanUse} onClick={() => goTo('CouponPromotion', { couponId, activityId })} />
        ) : null}
      </CouponCard>
    </View>
  );
};

/**
 * A tab shows its bare text while its count is unknown; a count of 3 gives "未使用(3)", and 0 is
 * shown as well. Pressing the selected tab again changes no parameter, so the store calls the
 * list's own reload for that.
 */
const CouponRows = Relax(
  ({ relaxProps: { useStatus, shownStatus, couponType: type, counts, setUseStatus, initToRefresh, dealData, rowsRenewed } }) => (
    <>
      <Tabs
        tabs={uses.map(({ key, text }) => ({ key, label: counts[key] === undefined ? text : `${text}(${counts[key]})` }))}
        selected={useStatus}
        onSelect={setUseStatus}
      />
      <ZoListView
        url={couponCodeBaseController.listMyCouponList.path}
        params={{ useStatus, couponType: type }}
        keyProps="couponCodeId"
        extraData={{ shownStatus }}
        toRefresh={initToRefresh}
        onDataReached={dealData}
        onRenewed={rowsRenewed}
        isFreshOnReturn
        renderRow={renderCoupon}
        renderEmpty={() => <NoCoupons />}
        endSpace={theme.space.md}
      />
    </>
  ),
  relaxed<MyCouponStore>()({
    useStatus: 'useStatus',
    shownStatus: 'shownStatus',
    couponType: 'couponType',
    counts: 'counts',
    setUseStatus: noop,
    initToRefresh: noop,
    dealData: noop,
    rowsRenewed: noop,
  }),
);

/**
 * Shared by title and menu, which therefore see the same `isOpen`: the title toggles it, the menu
 * closes it.
 */
const menu = relaxed<MyCouponStore>()({
  isOpen: 'showDrapMenu',
  couponType: 'couponType',
  changeDrapMenu: noop,
  closeDrapMenu: noop,
  setCouponType: noop,
});

const Title = Relax(({ relaxProps: { isOpen, changeDrapMenu } }) => <CouponTypeTitle isOpen={isOpen} onPress={changeDrapMenu} />, menu);

/**
 * `setCouponType` closes the menu itself, so a choice needs no further call to `closeDrapMenu`.
 */
const TypeMenu = Relax(
  ({ relaxProps: { closeDrapMenu, setCouponType, ...shown } }) => <CouponTypeMenu {...shown} onChoose={setCouponType} onClose={closeDrapMenu} />,
  menu,
);

/** The coupons that the customer holds, has used or has missed. */
export default StoreProvider(MyCouponStore)(() => (
  <Page
    renderTitle={() => <Title />}
    renderRight={() => <HeaderAction isPlain text="领券中心" onPress={() => goTo('CouponCenter')} />}
  >
    <CouponRows />
    <TypeMenu />
  </Page>
));

const styles = StyleSheet.create({
  row: { marginTop: theme.space.md, marginHorizontal: theme.space.md },
  state: { fontSize: theme.font.sm, color: theme.color.textThird },
});
