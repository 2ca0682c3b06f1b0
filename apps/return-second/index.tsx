/*
 * Opens the second step of a return application: tid from the route goes to the store's
 * initApplyPage, and useInit's result tells ReturnApplyPage how the opening stands.
 */
import { useInit, useParams } from '../../core/page';
import { StoreProvider } from '../../core/quorra';
import { ReturnApplyPage } from '../../zokit/returns/apply-page';
import { ReturnApplyStore } from '../../zokit/returns/apply-store';

/** Why and how the goods picked before go back. */
export default StoreProvider(ReturnApplyStore)(({ store }: { store: ReturnApplyStore }) => {
  const { tid } = useParams<'ReturnSecond'>();
  return <ReturnApplyPage opening={useInit(() => store.initApplyPage(tid))} />;
});
