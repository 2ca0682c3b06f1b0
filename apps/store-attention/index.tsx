/*
 * Draws the stores that a buyer follows, with an edit mode that puts a box on each row and a bar
 * for unfollowing below. The list fetches its own pages and passes every answer to the store,
 * which takes the count and the loaded ids from it. The list also hands over its reload function,
 * and the store calls that after unfollowing. The parts share the edit flag and the ticks through
 * the store's state.
 */
import { StyleSheet, Text, View } from 'react-native';

import type { Id } from '../../api/client';
import type { Page as Rows } from '../../api/page';
import { storeFollowController } from '../../api/stores/operations';
import { storeState, type StoreHead } from '../../api/stores/records';
import { storeStateTexts } from '../../api/stores/rules';
import { theme } from '../../core/layout';
import { useParams } from '../../core/page';
import { goTo } from '../../core/pages';
import { noop, Relax, relaxed, type Relaxed, StoreProvider } from '../../core/quorra';
import { Check } from '../../zokit/form/check';
import { ZoListView } from '../../zokit/list/list-view';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { ZOEmpty } from '../../zokit/page/empty';
import { HeaderAction } from '../../zokit/page/header-action';
import { Page } from '../../zokit/page/page';
import { StoreRow } from '../../zokit/stores/row';
import { StoreAttentionStore } from './store';

/**
 * Kept apart from the component so that its type can be reused for the props of CheckAll.
 */
const choice = relaxed<StoreAttentionStore>()({
  attentionNum: 'attentionNum',
  storeIds: 'storeIds',
  checkedStoreIds: 'checkedStoreIds',
  setCheckedStore: noop,
});

const CheckAll = Relax(({ relaxProps, text }: Relaxed<typeof choice> & { text?: string }) => {
  const { attentionNum, storeIds, checkedStoreIds, setCheckedStore } = relaxProps;
  // The ticks are compared with the total of all pages, while a tap ticks the ids that are loaded.
  // With 12 stores followed and 12 ticked the box is full and a tap clears it. Before the first
  // answer the total is null, which equals no length.
  const isAll = attentionNum === checkedStoreIds.length;
  return <Check checked={isAll} onCheck={() => setCheckedStore(isAll ? [] : storeIds)} label="全选" text={text} />;
}, choice);

/** How many stores there are. */
const StoreAttentionCount = Relax(
  ({ relaxProps: { isEdit, attentionNum } }) => (
    <View style={styles.strip}>
      {isEdit ? <CheckAll /> : null}
      <Text style={styles.text}>关注店铺 {attentionNum}</Text>
    </View>
  ),
  relaxed<StoreAttentionStore>()({ isEdit: 'isEdit', attentionNum: 'attentionNum' }),
);

interface RowExtra {
  isEdit: boolean;
  checkedStoreIds: readonly Id[];
  checkStore: (storeId: Id) => void;
}

/**
 * Takes all that changes from its second argument, so it can stand outside the component and
 * remain the same function.
 */
const renderRow = (store: StoreHead, { isEdit, checkedStoreIds, checkStore }: RowExtra) => {
  const { storeId, storeName } = store;
  // The comparisons below are strict, so a state that comes as the text of a number is turned into
  // one first. A missing state becomes NaN, which equals neither closed nor expired.
  const state = Number(store.storeResponseState) as StoreHead['storeResponseState'];
  return (
    <StoreRow
      store={store}
      state={storeStateTexts[state]}
      // One that is said to be missing may be back.
      isClosed={isEdit || state === storeState.closed || state === storeState.expired}
      lead={isEdit ? <Check checked={checkedStoreIds.includes(storeId)} onCheck={() => checkStore(storeId)} label={storeName} /> : null}
    />
  );
};

/**
 * Whatever isn't picked out by name here goes to the rows as extraData. A new field for renderRow
 * therefore belongs both in the list of fields below and in RowExtra.
 */
const StoreAttentionList = Relax(
  ({ relaxProps: { handleDataReached, initToRefresh, ...extra } }) => (
    <ZoListView<StoreHead, Rows<StoreHead> | null, RowExtra>
      url={storeFollowController.info.path}
      keyProps="storeId"
      extraData={extra}
      toRefresh={initToRefresh}
      isFreshOnReturn
      onDataReached={handleDataReached}
      renderRow={renderRow}
      renderEmpty={() => <ZOEmpty emptyImg="storefront-outline" desc="您还没有关注任何店铺~" />}
    />
  ),
  relaxed<StoreAttentionStore>()({
    isEdit: 'isEdit',
    checkedStoreIds: 'checkedStoreIds',
    checkStore: noop,
    handleDataReached: noop,
    initToRefresh: noop,
  }),
);

/**
 * With nothing ticked the button is dimmed, and deleteAttention answers an empty choice with a tip
 * and sends nothing.
 */
const StoreAttentionBottomBar = Relax(
  ({ relaxProps: { checkedStoreIds, deleteAttention } }) => (
    <BottomBar buttons={[{ text: '取消关注', isDim: !checkedStoreIds.length, onClick: deleteAttention }]}>
      <CheckAll text="全选" />
    </BottomBar>
  ),
  relaxed<StoreAttentionStore>()({ checkedStoreIds: 'checkedStoreIds', deleteAttention: noop }),
);

const toMyTab = () => goTo('UserCenter');

/** The stores that the buyer follows. */
const StoreAttention = Relax(
  ({ relaxProps: { isEdit, attentionNum, changeEditStatus } }) => {
    const { whereFrom } = useParams<'StoreAttention'>();
    // Offered only for a count above zero: null before the first answer and 0 both leave it out.
    const editButton = () => <HeaderAction isPlain text={isEdit ? '完成' : '编辑'} onPress={changeEditStatus} />;
    return (
      <Page
        title="关注店铺"
        onLeftMenuPress={whereFrom === 'UserCenter' ? toMyTab : undefined}
        renderRight={attentionNum ? editButton : undefined}
        footer={isEdit ? <StoreAttentionBottomBar /> : null}
      >
        {attentionNum === null ? <View style={styles.strip} /> : <StoreAttentionCount />}
        <StoreAttentionList />
      </Page>
    );
  },
  relaxed<StoreAttentionStore>()({ isEdit: 'isEdit', attentionNum: 'attentionNum', changeEditStatus: noop }),
);

export default StoreProvider(StoreAttentionStore)(() => <StoreAttention />);

/**
 * The strip has a fixed height, so the empty one shown before the first answer takes the same room
 * as the count and the list doesn't jump.
 */
const styles = StyleSheet.create({
  strip: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm, height: 40, paddingHorizontal: theme.space.xl },
  text: { fontSize: theme.font.md, color: theme.color.text },
});
