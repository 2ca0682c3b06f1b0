import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { useFreshInit } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { shopDate } from '../../core/shop-date';
import { LongButton } from '../../zokit/basic/button';
import { Card } from '../../zokit/basic/card';
import { Gradient } from '../../zokit/basic/gradient';
import { LoadFailed } from '../../zokit/page/load-failed';
import { Loading } from '../../zokit/page/loading';
import { Page } from '../../zokit/page/page';
import { Calendar } from './calendar';
import { rewardOf, SignStore } from './store';

const Today = Relax(
  ({ relaxProps: { info } }) => (
    <View style={styles.today}>
      <Text allowFontScaling={false} style={styles.date}>
        {shopDate().format('M月 DD 日')}
      </Text>
      <Text allowFontScaling={false} style={styles.streak}>
        已连续签到{info?.customerVO?.signContinuousDays ?? 0}天
      </Text>
    </View>
  ),
  relaxed<SignStore>()({ info: 'info' }),
);

const Figure = ({ children }: { children: number }) => <Text style={styles.figure}>{children}</Text>;

const SignCard = Relax(
  ({ relaxProps: { dayNumArr, loadDays, sign, ...shop } }) => {
    const { points, growth } = rewardOf(shop);
    const isSigned = !!shop.info?.signFlag;
    return (
      <Card style={styles.card}>
        {points === null && growth === null ? null : (
          <Text style={styles.reward}>
            今日签到可以获得
            {points === null ? null : (
              <>
                {' '}
                <Figure>{points}</Figure> 积分
              </>
            )}
            {growth === null ? null : (
              <>
                {' '}
                <Figure>{growth}</Figure> 成长值
              </>
            )}
          </Text>
        )}
        {dayNumArr ? (
          <Calendar signed={dayNumArr} points={points} />
        ) : (
          <View style={styles.waiting}>{dayNumArr === null ? <LoadFailed isLine onRetry={loadDays} /> : <Loading />}</View>
        )}
        <LongButton text={isSigned ? '已签到' : '立即签到'} disabled={isSigned} onClick={sign} boxStyle={styles.button} />
      </Card>
    );
  },
  relaxed<SignStore>()({
    info: 'info',
    pointsIsOpen: 'pointsIsOpen',
    growthValueIsOpen: 'growthValueIsOpen',
    dayNumArr: 'dayNumArr',
    loadDays: noop,
    sign: noop,
  }),
);

/** Once a day customers earn something for looking in. */
export default StoreProvider(SignStore)(({ store }: { store: SignStore }) => {
  const opening = useFreshInit(
    () => store.init(),
    () => store.refresh(),
  );
  return (
    <Page title="每日签到" isOnDark opening={opening} ground={<Gradient colors={theme.gradientHead} style={styles.ground} />}>
      <ScrollView contentContainerStyle={{ paddingBottom: theme.space.lg }}>
        <Today />
        <SignCard />
      </ScrollView>
    </Page>
  );
});

const styles = StyleSheet.create({
  ground: { height: 220, borderBottomLeftRadius: 24, borderBottomRightRadius: 24 },
  today: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', paddingVertical: theme.space.md, paddingHorizontal: theme.space.xl },
  date: { fontSize: 26, lineHeight: 34, fontWeight: '700', color: theme.color.onMain },
  streak: { fontSize: theme.font.md, color: theme.color.onMain },
  card: { padding: theme.space.md },
  reward: { paddingVertical: theme.space.sm, fontSize: theme.font.md, lineHeight: 26, textAlign: 'center', color: theme.color.text },
  figure: { fontSize: theme.font.xxl, fontWeight: '700', color: theme.color.main },
  waiting: { minHeight: 320, justifyContent: 'center' },
  button: { marginHorizontal: 0, marginBottom: 0 },
});
