/*
 * Shows the member levels in a carousel, how far the customer is from the next level, and the
 * rights of the level chosen. The store holds the levels, the chosen place and the customer's own
 * level; `query` starts the load with the id from the route. Snapping the carousel calls `choose`,
 * and the new place changes the rights below, while the band about the customer's own level stays
 * as it is.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import type { CustomerLevelVO } from '../../api/points/levels';
import { levelProgress } from '../../api/points/rules';
import { screenWidth, theme } from '../../core/layout';
import { useInit, useParams } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { Gradient } from '../../zokit/basic/gradient';
import { Carousel } from '../../zokit/media/carousel';
import { ZOImage } from '../../zokit/media/image';
import { ZOEmpty } from '../../zokit/page/empty';
import { useHeaderHeight } from '../../zokit/page/header';
import { LoadFailed } from '../../zokit/page/load-failed';
import { Page } from '../../zokit/page/page';
import { HtmlView } from '../../zokit/web/html-view';
import { ClassEquityStore } from './store';

const Levels = Relax(
  ({ relaxProps: { gradeList, chosen, choose } }) => {
    // Levels beside the chosen one are dimmed and scaled to 0.79, which makes a ring of 82 look
    // about 65 wide. Scaling does not change the layout, so the places in the carousel keep their
    // width.
    const renderLevel = ({ customerLevelName, rankBadgeImg }: CustomerLevelVO, place: number) => (
      <View style={[styles.ring, place !== chosen && styles.beside]}>
        <View style={styles.disc}>
          <ZOImage src={rankBadgeImg} style={styles.badge} />
          <Text allowFontScaling={false} numberOfLines={1} style={styles.levelName}>
            {customerLevelName}
          </Text>
        </View>
      </View>
    );
    return <Carousel data={gradeList} renderItem={renderLevel} index={chosen} itemSize={ITEM} onSnap={choose} style={styles.levels} />;
  },
  relaxed<ClassEquityStore>()({ gradeList: 'gradeList', chosen: 'atPresentEquityNum', choose: noop }),
);

/** About the customer's own level, whichever is chosen above. */
const OwnLevel = Relax(
  ({ relaxProps: { gradeList, own, loadOwn } }) => {
    // The own level can be missing while the others are there. This part then offers its own
    // retry, and levels and rights stay usable.
    if (!own) return <LoadFailed isLine onRetry={loadOwn} />;
    // Without a next level the second line is left out. If one is there but nothing is missing by
    // the numbers, the text still says 1, so that it does not ask for 0 or fewer points: 30 shows
    // 30, while 0 and -5 show 1.
    const { next, missing } = levelProgress(gradeList, own);
    return (
      <View style={styles.band}>
        <Text style={styles.bandText}>
          当前等级为<Text style={styles.strong}>{own.customerLevelName}</Text>
        </Text>
        {next ? (
          <Text style={styles.bandText}>
            距离下个等级<Text style={styles.strong}>{next.customerLevelName}</Text>还需要
            <Text style={styles.missing}>{missing > 0 ? missing : 1}</Text>成长值
          </Text>
        ) : null}
      </View>
    );
  },
  relaxed<ClassEquityStore>()({ gradeList: 'gradeList', own: 'own', loadOwn: noop }),
);

const Rights = Relax(
  ({ relaxProps: { gradeList, chosen } }) => {
    // Covers a place without a level, as with a list that is still empty, and a level without
    // rights; both end in the empty view.
    const rights = gradeList[chosen]?.customerLevelRightsVOS ?? [];
    if (!rights.length) return <ZOEmpty emptyImg="ribbon-outline" desc="当前等级暂无权益~" />;
    return (
      // Another level starts from its first right.
      <ScrollView key={chosen} style={styles.rights}>
        {rights.map(({ rightsId, rightsName, rightsLogo, rightsDescription }) => (
          <View key={rightsId} style={styles.right}>
            <View style={styles.rightHead}>
              <ZOImage src={rightsLogo} style={styles.logo} />
              <Text style={styles.rightName}>{rightsName}</Text>
            </View>
            {rightsDescription ? <HtmlView html={rightsDescription} css={CSS} /> : null}
          </View>
        ))}
      </ScrollView>
    );
  },
  relaxed<ClassEquityStore>()({ gradeList: 'gradeList', chosen: 'atPresentEquityNum' }),
);

/**
 * The descriptions are HTML and do not take the app's styles, so the text colour and tighter
 * margins are given to them as CSS.
 */
const CSS = `body { color: ${theme.color.textSecond} } p, ul, ol { margin: 0 0 6px } ul, ol { padding-left: 20px } h4 { margin: 10px 0 4px }`;

/** What each member level of the shop brings. */
export default StoreProvider(ClassEquityStore)(({ store }: { store: ClassEquityStore }) => {
  const { id } = useParams<'ClassEquity'>();
  const opening = useInit(() => store.query(id));
  // The dark ground reaches from the top of the header to the lower edge of the carousel. Both use
  // `LEVELS`, so they change together.
  const height = useHeaderHeight() + LEVELS;
  return (
    <Page title="等级权益" isOnDark opening={opening} ground={<Gradient colors={['#4a3f35', '#2b2622']} direction="down" style={{ height }} />}>
      <Levels />
      <OwnLevel />
      <Rights />
    </Page>
  );
});

/**
 * Lets 3.8 levels fit the width, so that part of a further one shows there is more to swipe to. A
 * screen 380 wide gives 100 for each, which leaves 18 beside a ring of 82.
 */
const ITEM = screenWidth / 3.8;
const LEVELS = 104;

/**
 * The radii are half the sizes, 41 for the ring of 82 and 39 for the disc of 77, which keeps both
 * round. The disc leaves a rim of 2.5 of the ring. Whoever resizes one has to adjust its radius as
 * well.
 */
const styles = StyleSheet.create({
  levels: { height: LEVELS },
  ring: {
    alignSelf: 'center',
    width: 82,
    height: 82,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 41,
    backgroundColor: 'rgba(255,220,170,0.25)',
  },
  beside: { opacity: 0.8, transform: [{ scale: 0.79 }] },
  disc: { width: 77, height: 77, alignItems: 'center', justifyContent: 'center', gap: 2, borderRadius: 39, backgroundColor: '#8a6d4b' },
  badge: { width: 28, height: 28 },
  levelName: { maxWidth: 68, fontSize: theme.font.xs, color: theme.color.onMain },
  band: { gap: 2, paddingVertical: theme.space.md, paddingHorizontal: theme.space.lg, backgroundColor: theme.color.card },
  bandText: { fontSize: theme.font.md, lineHeight: 20, textAlign: 'center', color: theme.color.text },
  strong: { fontWeight: '600', color: theme.color.main },
  missing: { fontWeight: '600', color: '#b58a45' },
  rights: { marginTop: theme.space.sm },
  right: { gap: theme.space.sm, marginBottom: 1, padding: theme.space.lg, backgroundColor: theme.color.card },
  rightHead: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm },
  logo: { width: 24, height: 24 },
  rightName: { flex: 1, fontSize: theme.font.lg, fontWeight: '600', color: theme.color.text },
});
