import { inviteCustomerRecordController } from '../../api/distribution/operations';
import type { InviteCustomerRecordVO } from '../../api/distribution/performance';
import type { Page as PageOf } from '../../api/page';
import { theme } from '../../core/layout';
import { useCustomer } from '../../core/login-state';
import { useInit } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { optional } from '../../core/visit';
import { RulesDialog } from '../../zokit/biz/rules-dialog';
import { InviteeRow } from '../../zokit/distribution/customer-row';
import { ZoListView } from '../../zokit/list/list-view';
import { ZOEmpty } from '../../zokit/page/empty';
import { Page } from '../../zokit/page/page';
import { InvitPoster } from './components/invit-poster';
import { InvitTopBlock } from './components/invit-top-block';
import { bannerOf } from './offers';
import { InvitHomeStore } from './store';

const renderRow = (friend: InviteCustomerRecordVO) => <InviteeRow friend={friend} />;

const Friends = Relax(
  ({ relaxProps: { fetchFriends } }) => (
    <ZoListView<InviteCustomerRecordVO, PageOf<InviteCustomerRecordVO>>
      url={inviteCustomerRecordController.pageInviteCustomer.path}
      keyProps="recordId"
      onDataReached={fetchFriends}
      renderHeader={() => <InvitTopBlock />}
      renderRow={renderRow}
      renderEmpty={() => <ZOEmpty emptyImg="people-outline" desc="您还没有邀请好友哦" />}
      endSpace={theme.space.md}
    />
  ),
  relaxed<InvitHomeStore>()({ fetchFriends: noop }),
);

const InvitRuleLayer = Relax(
  ({ relaxProps: { detailVisible, dSetting, setting, closeDetailLayout } }) => {
    const { isDistributor } = useCustomer();
    return <RulesDialog visible={detailVisible} title="详细说明" html={bannerOf(dSetting, setting, isDistributor).ruleDesc} onClose={closeDetailLayout} />;
  },
  relaxed<InvitHomeStore>()({ detailVisible: 'detailVisible', dSetting: 'dSetting', setting: 'setting', closeDetailLayout: noop }),
);

/** Where customers invite others to the shop, and see who has come. */
export default StoreProvider(InvitHomeStore)(({ store }: { store: InvitHomeStore }) => {
  useInit(() => store.init(optional));
  return (
    <>
      <Page title="邀请好友">
        <Friends />
      </Page>
      <InvitRuleLayer />
      <InvitPoster />
    </>
  );
});
