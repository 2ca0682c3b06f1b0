import { useState } from 'react';
import { ScrollView, StyleSheet, Text, TextInput, View } from 'react-native';

import { storeExpressCompanyBaseController } from '../../api/returns/operations';
import type { ExpressCompanyVO } from '../../api/returns/records';
import { globals } from '../../core/globals';
import { theme } from '../../core/layout';
import { tip } from '../../core/msg';
import { useInit, type Opening } from '../../core/page';
import { goBack } from '../../core/pages';
import { Actor, noop, Relax, relaxed, Store, StoreProvider, type Relaxed } from '../../core/quorra';
import { PillButton } from '../../zokit/basic/pill-button';
import { Touch } from '../../zokit/basic/touch';
import { Late } from '../../zokit/page/late';
import { LoadFailed } from '../../zokit/page/load-failed';
import { Loading } from '../../zokit/page/loading';
import { Page } from '../../zokit/page/page';
import { logisticsDraft } from '../../zokit/returns/logistics-draft';

type Carrier = Pick<ExpressCompanyVO, 'expressName' | 'expressCode'>;

interface CarrierState {
  logisticsList: readonly ExpressCompanyVO[];
}

class LogisticsSelectActor extends Actor<CarrierState> {
  defaultState(): CarrierState {
    return { logisticsList: [] };
  }
}

class LogisticsSelectStore extends Store<LogisticsSelectActor> {
  bindActor() {
    return [new LogisticsSelectActor()];
  }

  async init(): Promise<boolean> {
    const logisticsList = await this.read(storeExpressCompanyBaseController.allExpressCompanyList.ask());
    if (logisticsList) this.set({ logisticsList });
    return !!logisticsList;
  }

  /** A carrier that isn't in the list. */
  async save(expressName: string): Promise<void> {
    const { length } = expressName.trim();
    if (!length) tip('请填写物流公司名称');
    else if (length > MOST_LETTERS) tip(`物流公司名称不能超过${MOST_LETTERS}个字符`);
    else await this.chooseCompany({ expressName, expressCode: '' });
  }

  /** Puts the carrier into the form that waits for it. */
  async chooseCompany({ expressName, expressCode }: Carrier): Promise<void> {
    await logisticsDraft.write({ ...(await logisticsDraft.read()), expressName, expressCode });
    this.ifOnTop(goBack);
  }
}

const MOST_LETTERS = 10;

const TypedCarrier = Relax(
  ({ relaxProps: { save } }) => {
    const [typed, setTyped] = useState('');
    return (
      <View style={styles.top}>
        <TextInput
          aria-label="物流公司"
          placeholder="没有选择物流公司请在此输入"
          placeholderTextColor={theme.color.textThird}
          autoFocus={globals.keyBoardShow}
          value={typed}
          onChangeText={setTyped}
          onSubmitEditing={() => void save(typed)}
          returnKeyType="done"
          style={styles.field}
        />
        <PillButton text="保存" isMain onClick={() => save(typed)} />
      </View>
    );
  },
  relaxed<LogisticsSelectStore>()({ save: noop }),
);

const list = relaxed<LogisticsSelectStore>()({ logisticsList: 'logisticsList', chooseCompany: noop });

const Carriers = Relax(({ opening: { phase, retry }, relaxProps: { logisticsList, chooseCompany } }: Relaxed<typeof list> & { opening: Opening }) => {
  if (phase === 'failed') return <LoadFailed onRetry={retry} />;
  if (phase === 'loading') {
    return (
      <Late>
        <Loading />
      </Late>
    );
  }
  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={styles.list}>
      {logisticsList.map((carrier) => (
        <Touch key={carrier.expressCompanyId} onPress={() => void chooseCompany(carrier)} style={styles.row}>
          <Text style={styles.name}>{carrier.expressName}</Text>
        </Touch>
      ))}
    </ScrollView>
  );
}, list);

/** Finds the carrier of returned goods. */
export default StoreProvider(LogisticsSelectStore)(({ store }: { store: LogisticsSelectStore }) => {
  const opening = useInit(() => store.init());
  return (
    <Page title="物流公司选择">
      <TypedCarrier />
      <Carriers opening={opening} />
    </Page>
  );
});

const styles = StyleSheet.create({
  top: { flexDirection: 'row', alignItems: 'center', gap: theme.space.md, padding: theme.space.md, backgroundColor: theme.color.card },
  field: {
    flex: 1,
    minWidth: 0,
    height: 36,
    paddingVertical: 0,
    paddingHorizontal: theme.space.md,
    borderRadius: theme.radius.round,
    backgroundColor: theme.color.fill,
    fontSize: theme.font.md,
    color: theme.color.text,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  list: { marginTop: theme.space.sm, backgroundColor: theme.color.card },
  row: {
    height: 50,
    justifyContent: 'center',
    marginLeft: theme.space.lg,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: theme.color.line,
  },
  name: { fontSize: theme.font.md, color: theme.color.text },
});
