/*
 * Shows a buyer's standing in one store: a card for members or another for everyone else, then the
 * rights and the store's levels. `StoreMember` takes the id from the route and starts the store;
 * `Content` draws from the state that this fills.
 */
import { ScrollView } from 'react-native';

import { isMember } from '../../api/stores/rules';
import { theme } from '../../core/layout';
import { useInit, useParams, type Opening } from '../../core/page';
import { Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { Page } from '../../zokit/page/page';
import { CallBar } from '../../zokit/stores/call-bar';
import { MemberCard, NonMemberCard } from '../../zokit/stores/member-card';
import { MemberRights, merchantRights } from '../../zokit/stores/member-rights';
import { StoreMemberStore } from './store';

const shown = relaxed<StoreMemberStore>()({ level: 'level', levelList: 'levelList', store: 'store', customerName: 'customerName' });

const Content = Relax(({ relaxProps, opening }: Relaxed<typeof shown> & { opening: Opening }) => {
  // The fields of the state are optional, hence the fallback: `map` below needs a list even when
  // there is none.
  const { level, levelList = [], store, customerName } = relaxProps;
  return (
    <Page title="店铺会员" opening={opening} footer={<CallBar mobile={store?.contactMobile} />}>
      <ScrollView contentContainerStyle={{ gap: theme.space.md, padding: theme.space.md }}>
        {isMember(level) ? (
          <MemberCard customerName={customerName} levelName={level?.customerLevelName} discount={level?.customerLevelDiscount} />
        ) : (
          <NonMemberCard title="您还不是该店铺会员噢~" />
        )}
        <MemberRights
          text={merchantRights}
          levels={levelList.map(({ customerLevelName, customerLevelDiscount }) => ({ name: customerLevelName, discount: customerLevelDiscount }))}
        />
      </ScrollView>
    </Page>
  );
}, shown);

/** The buyer's level in a store, and what its levels are good for. */
const StoreMember = ({ store }: { store: StoreMemberStore }) => {
  const { storeId = '' } = useParams<'StoreMember'>();
  // The loading is started out here and its progress handed down, so `Content` can be bound to the
  // state while `Page` inside it shows how the opening goes.
  return <Content opening={useInit(() => store.init(storeId))} />;
};

/**
 * The provider supplies the `store` that `StoreMember` gets and that `Content` reads from.
 */
export default StoreProvider(StoreMemberStore)(StoreMember);
