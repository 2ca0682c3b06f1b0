import { StyleSheet, Text, View } from 'react-native';

import { goodsInfoBaseController } from '../../api/goods/operations';
import { theme } from '../../core/layout';
import { useCustomer } from '../../core/login-state';
import { useInit, useMsg } from '../../core/page';
import { goTo } from '../../core/pages';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { Gradient } from '../../zokit/basic/gradient';
import { Icon, type IconName } from '../../zokit/basic/icon';
import { SectionTitle } from '../../zokit/basic/section-title';
import { Touch } from '../../zokit/basic/touch';
import { Avatar } from '../../zokit/biz/avatar';
import { GoodsSharing } from '../../zokit/share/goods-sharing';
import { shareType } from '../../zokit/share/share-modal';
import { SharePoster } from '../../zokit/share/poster';
import { distributionFacts } from '../../zokit/distribution/goods-facts';
import { OwnShopCheck } from '../../zokit/distribution/own-shop';
import { PosterCode } from '../../zokit/distribution/poster-code';
import type { GoodsListRow } from '../../zokit/goods-list/facts';
import { GoodsRow, ShareButtons } from '../../zokit/goods-list/goods-row';
import { ZoListView } from '../../zokit/list/list-view';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { ZOEmpty } from '../../zokit/page/empty';
import { useHeaderHeight } from '../../zokit/page/header';
import { Page } from '../../zokit/page/page';
import { shownName } from './owner';
import { DistributionShopIndexStore } from './store';

interface EntryProps {
  icon: IconName;
  text: string;
  opens: 'ShopEdit' | 'ShopGoods';
}

const Entry = ({ icon, text, opens }: EntryProps) => (
  <Touch onPress={() => goTo(opens)} style={styles.entry}>
    <Icon name={icon} size={20} color={theme.color.onMain} />
    <Text allowFontScaling={false} style={styles.entryText}>
      {text}
    </Text>
  </Touch>
);

/** Whose shop it is, and the ways to change it. */
const Head = Relax(
  ({ relaxProps: { owner, shopName } }) => {
    const { headImg, customerName, distributorLevelName } = owner ?? {};
    const name = shownName(customerName);
    return (
      <View style={styles.head}>
        <Avatar src={headImg} size={56} />
        <View style={styles.texts}>
          <Text role="heading" aria-level={2} numberOfLines={1} style={styles.name}>
            {name && shopName ? `${name}的${shopName}` : ''}
          </Text>
          {distributorLevelName ? (
            <Gradient colors={['#c9a263', '#e8be69']} style={styles.level}>
              <Text allowFontScaling={false} style={styles.levelText}>
                {distributorLevelName}
              </Text>
            </Gradient>
          ) : null}
        </View>
        <Entry icon="create-outline" text="编辑" opens="ShopEdit" />
        <Entry icon="bag-add-outline" text="选品" opens="ShopGoods" />
      </View>
    );
  },
  relaxed<DistributionShopIndexStore>()({ owner: 'owner', shopName: 'shopName' }),
);

interface Extra extends Pick<DistributionShopIndexStore, 'saveCheckedSku'> {
  isDistributor: boolean;
}

const renderRow = (row: GoodsListRow, { saveCheckedSku, isDistributor }: Extra) => {
  const facts = distributionFacts(row);
  if (!facts) return null;
  const { sku, outOfStock } = facts;
  const canShare = isDistributor && !outOfStock;
  return <GoodsRow facts={facts} action={canShare ? <ShareButtons sku={sku} isWide onShare={saveCheckedSku} /> : null} />;
};

const Title = () => (
  <View style={styles.title}>
    <SectionTitle title="店铺精选" />
  </View>
);

const Goods = Relax(
  ({ relaxProps: { takeList, saveCheckedSku } }) => (
    <ZoListView<GoodsListRow, unknown, Extra>
      url={goodsInfoBaseController.shopSkuList.path}
      dataPropsName="context.esGoodsInfoPage.content"
      otherProps={steps}
      renderHeader={Title}
      renderRow={renderRow}
      extraData={{ saveCheckedSku, isDistributor: useCustomer().isDistributor }}
      toRefresh={takeList}
      renderEmpty={() => <ZOEmpty emptyImg="storefront-outline" desc="没有搜到任何商品" />}
    />
  ),
  relaxed<DistributionShopIndexStore>()({ takeList: noop, saveCheckedSku: noop }),
);
const steps = ['goodsIntervalPrices'];

const ShareBar = Relax(
  ({ relaxProps: { openShareVisible } }) =>
    // Nobody earns by it while the programme is closed.
    useCustomer().isDistributor ? <BottomBar buttons={[{ text: '分享店铺', onClick: openShareVisible }]} /> : null,
  relaxed<DistributionShopIndexStore>()({ openShareVisible: noop }),
);

/** The shop travels as a picture with the code that leads to it. */
const ShopPoster = Relax(
  ({ relaxProps: { shareVisible, shopShareImg, shopShareCode, owner, closeShareVisible } }) =>
    shareVisible && owner ? (
      <SharePoster ground={shopShareImg || null} fileName="share-shop.jpg" onClose={closeShareVisible}>
        <View style={styles.owner}>
          <Avatar src={owner.headImg} size={32} />
          <Text numberOfLines={1} style={styles.ownerName}>
            {shownName(owner.customerName)}的店铺
          </Text>
        </View>
        <PosterCode src={shopShareCode} />
      </SharePoster>
    ) : null,
  relaxed<DistributionShopIndexStore>()({
    shareVisible: 'shareVisible',
    shopShareImg: 'shopShareImg',
    shopShareCode: 'shopShareCode',
    owner: 'owner',
    closeShareVisible: noop,
  }),
);

/** From the own shop, whose goods are there already. */
const Sharing = Relax(
  ({ relaxProps: { closeShare, ...props } }) => <GoodsSharing {...props} target={shareType.ownShop} onClose={closeShare} />,
  relaxed<DistributionShopIndexStore>()({ visible: 'showShare', goodsInfo: 'checkedSku', closeShare: noop }),
);

/** A distributor's own shop. */
export default StoreProvider(DistributionShopIndexStore)(({ store }: { store: DistributionShopIndexStore }) => {
  const opening = useInit(() => store.init());
  const height = useHeaderHeight() + HEAD;
  useMsg('ownShop:changed', () => store.shopChanged());
  return (
    <>
      <Page isOnDark opening={opening} ground={<Gradient colors={theme.gradientHead} style={{ height }} />} footer={<ShareBar />}>
        <Head />
        <Goods />
      </Page>
      <ShopPoster />
      <Sharing />
      <OwnShopCheck check={() => store.loadOwner()} />
    </>
  );
});

const HEAD = 84;

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', height: HEAD, paddingLeft: theme.space.lg, paddingRight: theme.space.sm, paddingBottom: theme.space.lg },
  texts: { flex: 1, gap: theme.space.xs, paddingHorizontal: theme.space.md },
  name: { fontSize: theme.font.lg, lineHeight: 22, fontWeight: '600', color: theme.color.onMain },
  level: { alignSelf: 'flex-start', paddingHorizontal: theme.space.sm, borderRadius: theme.radius.round },
  levelText: { fontSize: theme.font.xs, lineHeight: 18, color: theme.color.onMain },
  entry: { width: theme.touch, height: theme.touch, alignItems: 'center', justifyContent: 'center', gap: 2 },
  entryText: { fontSize: theme.font.xs, color: theme.color.onMain },
  title: { paddingTop: theme.space.md, paddingHorizontal: theme.space.md },
  // Readable on any picture.
  owner: {
    position: 'absolute',
    top: theme.space.md,
    left: theme.space.md,
    maxWidth: '80%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.sm,
    padding: 3,
    paddingRight: theme.space.md,
    borderRadius: 20,
    backgroundColor: theme.color.card,
  },
  ownerName: { flexShrink: 1, fontSize: theme.font.md, color: theme.color.text },
});
