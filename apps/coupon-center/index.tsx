import { StyleSheet, Text, View } from 'react-native';

import { couponInfoController } from '../../api/coupons/operations';
import type { CouponCateVO } from '../../api/coupons/records';
import { popupPages } from '../../api/popup';
import { theme } from '../../core/layout';
import { dealNotLogin, isLoginOrNotOpen, useCustomerId } from '../../core/login-state';
import { useInit } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { Icon } from '../../zokit/basic/icon';
import { Tabs } from '../../zokit/basic/tabs';
import { Touch } from '../../zokit/basic/touch';
import { NoCoupons } from '../../zokit/coupons/no-coupons';
import { CouponTypeMenu, CouponTypeTitle } from '../../zokit/coupons/type-menu';
import { Chip, chipStyles } from '../../zokit/goods-list/chip';
import { DropDown } from '../../zokit/goods-list/drop-down';
import { ZoListView } from '../../zokit/list/list-view';
import { PopupAdModal } from '../../zokit/overlay/popup-ad';
import { usePopups } from '../../zokit/overlay/popups';
import { HeaderAction } from '../../zokit/page/header-action';
import { Page } from '../../zokit/page/page';
import { OfferRow, type OfferedCoupon } from './offer-row';
import { CouponCenterStore } from './store';

const tabsOf = (cates: readonly CouponCateVO[]) => [
  ...cates.map(({ couponCateId, couponCateName }) => ({ key: couponCateId, label: couponCateName })),
  { key: null, label: '全部优惠券' },
];

const CouponCateBar = Relax(
  ({ relaxProps: { couponCateList, couponCateId, openMenu, setCouponCate, setMenu } }) => (
    <View style={styles.bar}>
      <View style={{ flex: 1 }}>
        <Tabs tabs={tabsOf(couponCateList)} selected={couponCateId} onSelect={setCouponCate} />
      </View>
      <Touch aria-expanded={openMenu === 'cate'} onPress={() => setMenu('cate')} style={styles.all}>
        <Text allowFontScaling={false} style={styles.allText}>
          全部
        </Text>
        <Icon name={openMenu === 'cate' ? 'chevron-up' : 'chevron-down'} size={12} color={theme.color.text} />
      </Touch>
    </View>
  ),
  relaxed<CouponCenterStore>()({ couponCateList: 'couponCateList', couponCateId: 'couponCateId', openMenu: 'openMenu', setCouponCate: noop, setMenu: noop }),
);

const Menus = Relax(
  ({ relaxProps: { couponCateList, couponCateId, couponType, openMenu, setCouponCate, setCouponType, closeMenu } }) => (
    <>
      <CouponTypeMenu isOpen={openMenu === 'type'} couponType={couponType} onChoose={setCouponType} onClose={closeMenu} />
      <DropDown isOpen={openMenu === 'cate'} onClose={closeMenu}>
        <View style={styles.cates}>
          <Text role="heading" aria-level={2} style={styles.heading}>
            全部券分类
          </Text>
          <View style={chipStyles.chips}>
            {tabsOf(couponCateList).map(({ key, label }) => (
              <Chip key={label} text={label} isChosen={key === couponCateId} onPress={() => setCouponCate(key)} />
            ))}
          </View>
          <Touch onPress={closeMenu} style={styles.cancel}>
            <Text style={styles.cancelText}>取消</Text>
          </Touch>
        </View>
      </DropDown>
    </>
  ),
  relaxed<CouponCenterStore>()({
    couponCateList: 'couponCateList',
    couponCateId: 'couponCateId',
    couponType: 'couponType',
    openMenu: 'openMenu',
    setCouponCate: noop,
    setCouponType: noop,
    closeMenu: noop,
  }),
);

type Extra = Pick<CouponCenterStore, 'fetchCoupon'> & { taken: readonly string[] };

const renderOffer = (coupon: OfferedCoupon, { taken, fetchCoupon }: Extra) => (
  <OfferRow coupon={coupon} isTaken={taken.includes(coupon.activityConfigId)} onTake={fetchCoupon} />
);

const maps = ['storeMap', 'brandMap', 'cateMap', 'storeCateMap'];

const Offers = Relax(
  ({ relaxProps: { couponCateId, couponType, taken, fetchCoupon, initToRefresh, rowsAsked } }) => {
    useCustomerId();
    const { getCouponStarted, getCouponStartedFront } = couponInfoController;
    return (
      <ZoListView
        url={(isLoginOrNotOpen() ? getCouponStarted : getCouponStartedFront).path}
        params={{ couponCateId, couponType }}
        keyProps="activityConfigId"
        otherProps={maps}
        extraData={{ taken, fetchCoupon }}
        toRefresh={initToRefresh}
        isFreshOnReturn
        onAsked={rowsAsked}
        renderRow={renderOffer}
        renderEmpty={() => <NoCoupons />}
        endSpace={theme.space.md}
      />
    );
  },
  relaxed<CouponCenterStore>()({
    couponCateId: 'couponCateId',
    couponType: 'couponType',
    taken: 'taken',
    fetchCoupon: noop,
    initToRefresh: noop,
    rowsAsked: noop,
  }),
);

const Title = Relax(
  ({ relaxProps: { openMenu, setMenu } }) => <CouponTypeTitle isOpen={openMenu === 'type'} onPress={() => setMenu('type')} />,
  relaxed<CouponCenterStore>()({ openMenu: 'openMenu', setMenu: noop }),
);

/** The coupons that can be taken now. */
export default StoreProvider(CouponCenterStore)(({ store }: { store: CouponCenterStore }) => {
  const opening = useInit(() => store.init());
  return (
    <>
      <Page
        opening={opening}
        renderTitle={() => <Title />}
        renderRight={() => <HeaderAction isPlain text="我的优惠券" onPress={() => dealNotLogin('MyCoupon')} />}
      >
        <CouponCateBar />
        <Offers />
        <Menus />
      </Page>
      <PopupAdModal {...usePopups(popupPages.couponCenter)} />
    </>
  );
});

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', backgroundColor: theme.color.card },
  all: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    height: theme.touch,
    paddingHorizontal: theme.space.md,
    borderLeftWidth: StyleSheet.hairlineWidth,
    borderColor: theme.color.line,
  },
  allText: { fontSize: theme.font.md, color: theme.color.text },
  cates: { gap: theme.space.md, paddingTop: theme.space.md, paddingHorizontal: theme.space.md },
  heading: { fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  cancel: { height: theme.touch, alignItems: 'center', justifyContent: 'center', borderTopWidth: StyleSheet.hairlineWidth, borderColor: theme.color.line },
  cancelText: { fontSize: theme.font.md, color: theme.color.textSecond },
});
