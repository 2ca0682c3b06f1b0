import { useFreshInit, useParams } from '../../core/page';
import { StoreProvider } from '../../core/quorra';
import { ReturnApplyPage } from '../../zokit/returns/apply-page';
import { ReturnApplyStore } from '../../zokit/returns/apply-store';

/** Asks for the money of an order that isn't completed. */
export default StoreProvider(ReturnApplyStore)(({ store }: { store: ReturnApplyStore }) => {
  const { tid } = useParams<'RefundFirstStep'>();
  return <ReturnApplyPage opening={useFreshInit(() => store.init(tid))} />;
});
