/*
 * Puts the member centre together: goods as the page's content, the points footer below, and
 * popups beside the page. The provider supplies the store that `Tabs` reads and whose loading the
 * page starts.
 */
import { popupPages } from '../../api/popup';
import { useFreshInit } from '../../core/page';
import { Relax, relaxed, StoreProvider } from '../../core/quorra';
import { ZOIntegralFooter } from '../../zokit/biz/footers';
import { PopupAdModal } from '../../zokit/overlay/popup-ad';
import { usePopups } from '../../zokit/overlay/popups';
import { Page } from '../../zokit/page/page';
import { MemberGoods } from './components/goods';
import { MemberCenterStore } from './store';

const Tabs = Relax(
  ({ relaxProps }) => <ZOIntegralFooter currTab="会员中心" {...relaxProps} />,
  relaxed<MemberCenterStore>()({ hasPoints: 'pointsIsOpen' }),
);

/** What the shop offers its members, and how far the customer has come among them. */
export default StoreProvider(MemberCenterStore)(({ store }: { store: MemberCenterStore }) => {
  const popups = usePopups(popupPages.memberCenter);
  // The promise of `init` tells of the customer alone; levels, points and goods arrive on their
  // own.
  const opening = useFreshInit(
    () => store.init(),
    () => store.refresh(),
  );
  return (
    <>
      <Page title="会员中心" opening={opening} footer={<Tabs />}>
        <MemberGoods />
      </Page>
      <PopupAdModal {...popups} />
    </>
  );
});
