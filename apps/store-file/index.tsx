/*
 * Shows the record of a store under up to three tabs: member rights, company facts and licences.
 * One opening covers the record as a whole, while the rights have a phase and a retry of their
 * own, so they can fail and leave the other tabs usable. The active key in the store's state picks
 * the component below the tabs, and the parts read the fields they list. The bare import is there
 * for its effect and runs before the modules after it, so it has to stay first.
 */
import '../../zokit/form/area/regions-first';

import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { isMember } from '../../api/stores/rules';
import { theme } from '../../core/layout';
import { useInit, useParams, type Opening } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { formatDayZh } from '../../core/util';
import { Card } from '../../zokit/basic/card';
import { Fact } from '../../zokit/basic/fact';
import { SectionTitle } from '../../zokit/basic/section-title';
import { Tabs, type Tab } from '../../zokit/basic/tabs';
import { FindArea } from '../../zokit/form/area/find-area';
import { useRegions } from '../../zokit/form/area/use-regions';
import { ZOImage } from '../../zokit/media/image';
import { PictureRow } from '../../zokit/media/picture-row';
import { LoadFailed } from '../../zokit/page/load-failed';
import { Notice } from '../../zokit/page/notice';
import { Page } from '../../zokit/page/page';
import { CallBar } from '../../zokit/stores/call-bar';
import { StoreFigures, StoreScoreRow } from '../../zokit/stores/figures';
import { StoreLogo } from '../../zokit/stores/logo';
import { MemberCard, NonMemberCard } from '../../zokit/stores/member-card';
import { MemberRights, merchantRights } from '../../zokit/stores/member-rights';
import { isSelfRun, StoreFileStore, type FileTab } from './store';

/**
 * The rights must stay first, as StoreFileTabs hides them by cutting off the first entry.
 */
const tabs: readonly Tab<FileTab>[] = [
  { key: 'members', label: '我的权益' },
  { key: 'archives', label: '店铺信息' },
  { key: 'qualifications', label: '企业自传资质' },
];

const StoreFileTabs = Relax(
  ({ relaxProps: { storeArchives, growthValueIsOpen, activeKey, switchTab } }) => {
    // A third-party store has the rights tab in any case, a self-run one only while growth values
    // are open. This hides the tab and no more; activeKey is left as the store has it.
    const hasRights = !isSelfRun(storeArchives) || growthValueIsOpen;
    return <Tabs tabs={hasRights ? tabs : tabs.slice(1)} selected={activeKey} onSelect={switchTab} />;
  },
  relaxed<StoreFileStore>()({ storeArchives: 'storeArchives', growthValueIsOpen: 'growthValueIsOpen', activeKey: 'activeKey', switchTab: noop }),
);

const NONE = '无';
/**
 * A missing date and an empty one both read "无".
 */
const day = (date: string | undefined) => (date ? formatDayZh(date) : NONE);

const StoreFileInfo = Relax(
  ({ relaxProps: { storeArchives: store, isShow } }) => {
    // Draws again when the names of the regions are there.
    useRegions();
    // Has to come after useRegions: React needs the same hooks in every render, and the record may
    // arrive later than the first one.
    if (!store) return null;
    // The labels also serve as React keys, so no two may be alike. A capital of 500 reads
    // "500万人民币", while 0 or none reads "无". Without a province the region isn't looked up at all.
    const facts = [
      ['店铺名称', store.storeName],
      ['店铺类型', isSelfRun(store) ? '自营商家' : '第三方商家'],
      ['商家名称', store.supplierName],
      ['所在地区', store.provinceId ? FindArea.addressInfo(store.provinceId, store.cityId, store.areaId) : NONE],
      ['统一社会信用代码', store.socialCreditCode],
      ['企业名称', store.companyName],
      ['住所', store.address || NONE],
      ['法定代表人', store.legalRepresentative || NONE],
      ['注册资本', store.registeredCapital ? `${store.registeredCapital}万人民币` : NONE],
      ['成立日期', day(store.foundDate)],
      ['营业期限自', day(store.businessTermStart)],
      ['营业期限至', day(store.businessTermEnd)],
      ['经营范围', store.businessScope],
    ] as const;
    // The figures depend on isShow; the scores below them are drawn either way.
    return (
      <ScrollView contentContainerStyle={styles.end}>
        <Card>
          <View style={styles.about}>
            <View style={styles.head}>
              <StoreLogo size={48} isRound />
              <Text numberOfLines={2} style={styles.name}>
                {store.storeName}
              </Text>
            </View>
            {isShow ? <StoreFigures followers={store.followCount} goods={store.goodsInfoCount} sum={store.storeEvaluateSumVO} /> : null}
            <StoreScoreRow sum={store.storeEvaluateSumVO} />
          </View>
        </Card>
        <Card>
          <View style={{ paddingVertical: theme.space.sm }}>
            {facts.map(([label, value]) => (
              <Fact key={label} label={label}>
                {value}
              </Fact>
            ))}
          </View>
        </Card>
      </ScrollView>
    );
  },
  relaxed<StoreFileStore>()({ storeArchives: 'storeArchives', isShow: 'isShow' }),
);

/**
 * Used for the picture rows and for the brand pictures, so that papers of all kinds have one size.
 */
const PAPER = 112;

const StoreFileQualifications = Relax(
  ({ relaxProps: { storeArchives } }) => {
    const { businessLicence, catePicList = [], brandPicList = [] } = storeArchives ?? {};
    // A record that isn't there ends here as well, since its lists count as empty.
    if (!businessLicence && !catePicList.length && !brandPicList.length) return <Notice icon="document-outline" text="该店铺还没有上传资质" />;
    // Each section needs a picture of its own to appear. Brand pictures are keyed by their place,
    // so the same picture may occur twice; the spoken number starts at 1, for place 0.
    return (
      <ScrollView contentContainerStyle={styles.papers}>
        {businessLicence ? (
          <>
            <SectionTitle title="营业执照" />
            <PictureRow pictures={[businessLicence]} size={PAPER} />
          </>
        ) : null}
        {catePicList.length ? (
          <>
            <SectionTitle title="经营资质" />
            <PictureRow pictures={catePicList} size={PAPER} />
          </>
        ) : null}
        {brandPicList.length ? (
          <>
            <SectionTitle title="品牌经营资质" />
            <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={{ gap: theme.space.md }}>
              {brandPicList.map((src, place) => (
                <ZOImage key={place} zoom src={src} resizeMode="cover" alt={`品牌经营资质 ${place + 1}`} style={styles.paper} />
              ))}
            </ScrollView>
          </>
        ) : null}
      </ScrollView>
    );
  },
  relaxed<StoreFileStore>()({ storeArchives: 'storeArchives' }),
);

const platformRights = '您享受平台会员等级对应的商品折扣率，会员等级根据成长值自动升级，成长值获取规则请至个人中心查看';

/**
 * Name and discount come from standing first and from level when standing has none. Only null and
 * undefined fall through, so a discount of 0 in standing would stay.
 */
const StoreFileMemberRights = Relax(
  ({ relaxProps: { storeArchives, customerName, rightsPhase, level, standing, levelList, loadRights } }) => {
    const isOfShop = isSelfRun(storeArchives);
    // Serves both the whole tab and the line for failed levels, and passes no arguments on to
    // loadRights.
    const retry = () => loadRights();
    // A page within the page: its empty header leaves the title to the outer one, and it brings
    // the tab its own loading phase and a call bar that the other tabs lack. An empty list of
    // levels counts as loaded; only a missing one shows the line with the retry.
    return (
      <Page header={<></>} opening={{ phase: rightsPhase, retry }} footer={<CallBar mobile={storeArchives?.contactMobile} />}>
        <ScrollView contentContainerStyle={styles.rights}>
          {isMember(level) ? (
            <MemberCard
              customerName={customerName}
              levelName={standing?.name ?? level?.customerLevelName}
              discount={standing?.discount ?? level?.customerLevelDiscount}
              note={standing?.note}
            />
          ) : (
            <NonMemberCard customerName={customerName} title="非会员" />
          )}
          <MemberRights text={isOfShop ? platformRights : merchantRights} termsTitle={isOfShop ? '所需成长值' : '升级规则'} levels={levelList ?? []}>
            {levelList ? undefined : <LoadFailed isLine onRetry={retry} />}
          </MemberRights>
        </ScrollView>
      </Page>
    );
  },
  relaxed<StoreFileStore>()({
    storeArchives: 'storeArchives',
    customerName: 'customerName',
    rightsPhase: 'rightsPhase',
    level: 'level',
    standing: 'standing',
    levelList: 'levelList',
    loadRights: noop,
  }),
);

/**
 * A new tab needs an entry here under the same key as in tabs.
 */
const contents = { members: StoreFileMemberRights, archives: StoreFileInfo, qualifications: StoreFileQualifications };

const active = relaxed<StoreFileStore>()({ activeKey: 'activeKey' });

/**
 * The opening comes in as a prop, as it belongs to the call of init and not to the store's state.
 */
const Content = Relax(({ relaxProps: { activeKey }, opening }: Relaxed<typeof active> & { opening: Opening }) => {
  // The capital matters, as JSX takes a lower-case tag for a built-in element. Another tab means
  // another component, so React drops the old one with its scroll position; what the store holds
  // remains.
  const Shown = contents[activeKey];
  return (
    <Page title="店铺档案" opening={opening}>
      <StoreFileTabs />
      <Shown />
    </Page>
  );
}, active);

/** What is on record about a store: figures, company, licences and member levels. */
const StoreFile = ({ store }: { store: StoreFileStore }) => {
  const { storeId = '' } = useParams<'StoreFile'>();
  // Starts the loading and leaves its display to Content, which subscribes to the active tab.
  return <Content opening={useInit(() => store.init(storeId))} />;
};

export default StoreProvider(StoreFileStore)(StoreFile);

/**
 * The name takes the width that the logo leaves, so a long one wraps to its two lines instead of
 * running out of the row.
 */
const styles = StyleSheet.create({
  end: { paddingBottom: theme.space.lg },
  about: { gap: theme.space.lg, padding: theme.space.lg },
  head: { flexDirection: 'row', alignItems: 'center', gap: theme.space.md },
  name: { flex: 1, fontSize: theme.font.lg, lineHeight: 22, fontWeight: '600', color: theme.color.text },
  papers: { gap: theme.space.md, padding: theme.space.lg },
  paper: { width: PAPER, height: PAPER, borderRadius: theme.radius.md },
  rights: { gap: theme.space.md, padding: theme.space.md },
});
