import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { config } from '../../core/config';
import { isIOS, theme } from '../../core/layout';
import { useFreshInit } from '../../core/page';
import { Relax, StoreProvider, noop, relaxed } from '../../core/quorra';
import { openLink } from '../../platform/open-link';
import { Alert } from '../../zokit/overlay/dialog';
import { Gradient } from '../../zokit/basic/gradient';
import { LoadFailed } from '../../zokit/page/load-failed';
import { Page } from '../../zokit/page/page';
import { Icon, type IconName } from '../../zokit/basic/icon';
import { Touch } from '../../zokit/basic/touch';
import { WebView } from '../../zokit/web/web-view';
import { DataTabStore } from './store';

async function dialCall(number: string): Promise<void> {
  if (!(await openLink(`${isIOS ? 'telprompt' : 'tel'}:${number}`))) Alert({ text: 'Phone number is not available' });
}

const Card = ({ title, accent, children }: { title: string; accent?: string; children: ReactNode }) => (
  <View style={styles.card}>
    <Text role="heading" aria-level={2} allowFontScaling={false} style={styles.title}>
      {title}
      {accent ? <Text style={{ color: theme.color.main }}> {accent}</Text> : null}
    </Text>
    {children}
  </View>
);

const SHOWN = 5;

const Ranking = Relax(
  ({ relaxProps: { topTen, ranking, fetchSearchTopTen } }) => (
    <Card title="优质商家" accent="TOP5">
      {ranking === 'failed' ? <LoadFailed isLine onRetry={fetchSearchTopTen} /> : null}
      {ranking === 'loading' ? <View role="progressbar" aria-label="加载中" style={{ height: SHOWN * ROW }} /> : null}
      <View>
        {topTen.slice(0, SHOWN).map((name, index) => (
          <View key={index} style={styles.merchant}>
            <Text allowFontScaling={false} numberOfLines={1} style={styles.name}>
              <Text style={styles.place}>{index + 1} </Text>
              {name}
            </Text>
            {index === 0 ? <Icon name="trophy" size={22} color="#f5a623" /> : null}
          </View>
        ))}
      </View>
    </Card>
  ),
  relaxed<DataTabStore>()({ topTen: 'topTen', ranking: 'ranking', fetchSearchTopTen: noop }),
);

const Hotline = () => (
  <Touch aria-label={`拨打服务热线 ${config.HOTLINE}`} onPress={() => void dialCall(config.HOTLINE)}>
    <Gradient colors={theme.gradientHead} style={styles.hotline}>
      <View style={styles.phone}>
        <Icon name="call" size={22} color={theme.color.main} />
      </View>
      <View style={{ flex: 1, gap: 2 }}>
        <Text allowFontScaling={false} style={styles.white}>
          服务热线
        </Text>
        <Text allowFontScaling={false} style={styles.number}>
          {config.HOTLINE}
        </Text>
      </View>
      <Icon name="chevron-forward" size={20} color={theme.color.onMain} />
    </Gradient>
  </Touch>
);

const resources: readonly (readonly [label: string, field: 'supplier' | 'project' | 'user', icon: IconName, color: string])[] = [
  ['商家数量', 'supplier', 'storefront', theme.color.main],
  ['项目数量', 'project', 'business', theme.color.info],
  ['用户数量', 'user', 'people', theme.color.success],
];

const Resources = Relax(
  ({ relaxProps: { counts, summary, fetchSearchSummary } }) => (
    <Card title="核心资源">
      <View style={{ flexDirection: 'row' }}>
        {resources.map(([label, field, icon, color]) => (
          <View key={field} style={styles.resource}>
            <Icon name={icon} size={32} color={color} />
            <Text allowFontScaling={false} style={styles.count}>
              {counts[field]}
            </Text>
            <Text allowFontScaling={false} style={styles.label}>
              {label}
            </Text>
          </View>
        ))}
      </View>
      {summary === 'failed' ? <LoadFailed isLine onRetry={fetchSearchSummary} /> : null}
    </Card>
  ),
  relaxed<DataTabStore>()({ counts: 'summaryVoSummaryVo', summary: 'summary', fetchSearchSummary: noop }),
);

const nothing = () => null;

/** Figures of the whole platform. */
function DataTab({ store }: { store: DataTabStore }) {
  const opening = useFreshInit(() => store.init());
  return (
    <Page title="数据" renderLeft={nothing} opening={opening}>
      <ScrollView contentContainerStyle={styles.blocks}>
        <Ranking />
        <Hotline />
        <Resources />
        <View style={styles.chart}>
          <WebView source={`${config.WEBVIEW_HOST}/pageData/app/echart/index`} title="平台数据图表" />
        </View>
      </ScrollView>
    </Page>
  );
}

export default StoreProvider(DataTabStore)(DataTab);

const ROW = 44;

const styles = StyleSheet.create({
  blocks: { gap: theme.space.md, padding: theme.space.md },
  card: { gap: theme.space.sm, padding: theme.space.lg, borderRadius: theme.radius.lg, backgroundColor: theme.color.card },
  title: { fontSize: theme.font.title, fontWeight: '700', color: theme.color.text },
  merchant: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ROW,
    gap: theme.space.sm,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: theme.color.line,
  },
  name: { flex: 1, fontSize: theme.font.md, color: theme.color.text },
  place: { fontSize: theme.font.lg, fontWeight: '700', color: theme.color.main },
  hotline: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.md,
    padding: theme.space.lg,
    borderRadius: theme.radius.lg,
  },
  phone: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: theme.color.card,
  },
  white: { fontSize: theme.font.sm, color: theme.color.onMain },
  number: { fontSize: theme.font.xl, fontWeight: '700', color: theme.color.onMain },
  resource: { flex: 1, alignItems: 'center', gap: theme.space.xs, paddingVertical: theme.space.sm },
  count: { height: 28, fontSize: theme.font.xxl, lineHeight: 28, fontWeight: '700', color: theme.color.text },
  label: { fontSize: theme.font.sm, color: theme.color.textThird },
  chart: { height: 540, overflow: 'hidden', borderRadius: theme.radius.lg },
});
