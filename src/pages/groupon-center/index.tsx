import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../../core/layout';
import { Gradient } from '../../../zokit/basic/gradient';
import { Icon } from '../../../zokit/basic/icon';
import { ZOGrouponFooter } from '../../../zokit/biz/footers';
import { GrouponSearch } from '../../../zokit/biz/groupon-search';
import { GroupCateTabs, queryOf } from '../../../zokit/groupon/cates';
import { groupColors } from '../../../zokit/groupon/dialog';
import { GroupGoodsList } from '../../../zokit/groupon/goods-list';
import { PopupAdModal } from '../../../zokit/overlay/popup-ad';
import { usePopups } from '../../../zokit/overlay/popups';
import { Header } from '../../../zokit/page/header';
import { Page } from '../../../zokit/page/page';
import { page, useActions, usePage } from './actions';
import { GrouponCenterAdvert } from './components/adverts';
import { GrouponHotPager } from './components/hot-pager';

const Head = () => (
  <>
    <GrouponCenterAdvert />
    <GrouponHotPager />
    <View style={styles.title}>
      <Icon name="gift-outline" size={18} color={theme.color.main} />
      <Text role="heading" aria-level={2} allowFontScaling={false} style={styles.titleText}>
        精选拼团
      </Text>
    </View>
  </>
);

const Cates = () => {
  const { grouponCates, chooseCateId } = usePage(({ main }) => main);
  const { chooseCate } = useActions();
  return <GroupCateTabs grouponCates={grouponCates} chooseCateId={chooseCateId} chooseCate={chooseCate} />;
};

/** Where group buying begins: offers, the goods asked for most, and all others by category. */
export default page(
  () => {
    const params = usePage(({ main }) => queryOf(main));
    const popups = usePopups('groupChannel', true);
    return (
      <>
        <Page
          header={
            <Gradient colors={groupColors}>
              <Header title="拼购" isOnDark />
              <GrouponSearch />
            </Gradient>
          }
          footer={<ZOGrouponFooter currTab="拼购" />}
        >
          <GroupGoodsList params={params} renderHeader={() => <Head />} renderPinned={() => <Cates />} />
        </Page>
        <PopupAdModal {...popups} />
      </>
    );
  },
  ({ load }) => load(),
  ({ load }) => load(),
);

const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', gap: theme.space.xs, paddingTop: theme.space.lg, paddingBottom: theme.space.sm, paddingHorizontal: theme.space.lg },
  titleText: { fontSize: theme.font.title, fontWeight: '600', color: theme.color.text },
});
