import { useEffect } from 'react';

import { useFreshInit, useMsg } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { PopupAdModal } from '../../zokit/overlay/popup-ad';
import { usePopups } from '../../zokit/overlay/popups';
import { HeaderAction } from '../../zokit/page/header-action';
import { Page } from '../../zokit/page/page';
import { PurchaseBottomBar, PurchaseLoginTip, PurchaseTipBar } from './components/bars';
import { PurchaseListView } from './components/list';
import { PurchaseSheets } from './components/sheets';
import { PurchaseOrderStore } from './store';

const EditButton = Relax(
  ({ relaxProps: { edit, skus, change } }) =>
    skus.length ? <HeaderAction isPlain text={edit ? '完成' : '编辑'} onPress={change} /> : null,
  relaxed<PurchaseOrderStore>()({ edit: 'edit', skus: 'skus', change: noop }),
);

/** The goods that a buyer or visitor keeps for ordering. */
export default StoreProvider(PurchaseOrderStore)(({ store }: { store: PurchaseOrderStore }) => {
  const renew = () => void (store.isAnothers() ? opening.retry() : store.init());
  const opening = useFreshInit(() => store.start(), renew);
  const popups = usePopups('shoppingCart');
  useMsg('purchase:replaced', (line, by) => store.lineReplaced(line, by));
  useMsg('purchase:added', (lines, since) => {
    store.linesAdded(lines, since);
    // The list in sight may have been asked for just before.
    store.ifOnTop(renew);
  });
  useMsg('purchase:refresh', () => store.ifOnTop(renew));
  useMsg('customer:changed', () => store.ifOnTop(() => store.isAnothers() && renew()));
  useEffect(() => () => void store.deliverCounts(), [store]);
  return (
    <>
      <Page
        title="购物车"
        renderRight={() => <EditButton />}
        opening={opening}
        footer={
          <>
            <PurchaseTipBar />
            <PurchaseBottomBar />
          </>
        }
      >
        <PurchaseLoginTip />
        <PurchaseListView />
      </Page>
      <PurchaseSheets />
      <PopupAdModal {...popups} />
    </>
  );
});
