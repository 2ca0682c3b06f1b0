import { sameId } from '../../api/ids';
import { supplierType } from '../../api/orders/codes';
import { useFreshInit, useParams, type Opening } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { HintBar } from '../../zokit/basic/hint-bar';
import { OrderLine } from '../../zokit/biz/order-line';
import { useBackToMine } from '../../zokit/page/back-to-mine';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { Page } from '../../zokit/page/page';
import { FormScroll } from '../../zokit/page/scroll';
import { Declarations } from './components/declarations';
import { DeclareFields } from './components/fields';
import { SpecialSheet } from './components/special-sheet';
import { DeclareStore } from './store';

const parts = relaxed<DeclareStore>()({ head: 'head', form: 'form', comingForm: 'comingForm', toAddPage: noop, submit: noop });

/** The declarations, or in their place the form for one. */
const Content = Relax(({ relaxProps, opening }: Relaxed<typeof parts> & { opening: Opening }) => {
  const { head, form, comingForm, toAddPage, submit } = relaxProps;
  const { tid, contractSuspend, orderPay } = useParams<'ConcreteDeclareList'>();
  const leave = useBackToMine(!!orderPay);
  const order = <OrderLine type={supplierType.concrete} tid={tid} />;
  // A suspended project takes no new ones; what waits already can still be changed.
  const mayAct = !!head && !sameId(head.isEmployee, 1) && (!!form?.declareId || (!contractSuspend && head.isShowAddDecl));
  if (form) {
    const bar = (
      <>
        <HintBar text="如特大方量或者特种混凝土请提前与对应业务经理进行沟通报备" />
        <BottomBar buttons={[{ text: '提交报单', onClick: submit }]} />
      </>
    );
    return (
      <Page title={form.declareId ? '编辑报单' : '添加报单'} onLeftMenuPress={leave}>
        <FormScroll footer={mayAct ? bar : null}>
          {order}
          <DeclareFields />
        </FormScroll>
        <SpecialSheet />
      </Page>
    );
  }
  const bar = (
    <>
      {head?.tradeVO?.contractSuspend ? <HintBar text="该项目暂时无法下单，请联系客服！" /> : null}
      <BottomBar buttons={[{ text: '添加报单', onClick: toAddPage }]} />
    </>
  );
  return (
    <Page title={comingForm ?? '报单'} opening={opening} onLeftMenuPress={leave} footer={mayAct ? bar : null}>
      <Declarations head={order} />
    </Page>
  );
}, parts);

/** Call-offs of ready-mixed concrete against an order. */
export default StoreProvider(DeclareStore)(({ store }: { store: DeclareStore }) => {
  const { tid } = useParams<'ConcreteDeclareList'>();
  const opening = useFreshInit(
    () => store.init(tid),
    // A form keeps what it was opened with, but for the goods.
    () => (store.state().form ? store.takeGoods(tid) : store.init(tid)),
  );
  return <Content opening={opening} />;
});
