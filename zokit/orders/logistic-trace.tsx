/*
 * Asks where a parcel has been and draws the answer as a vertical timeline. `LogisticTrace` hands
 * its props to `ask` through `useRecord`. `ask` ends in a list of entries, or in null when nothing
 * usable came. The component keeps the two apart: null leads to a retry, an empty list to the
 * plain notice, anything else to the card.
 */
import { StyleSheet, Text, View } from 'react-native';

import type { TrackingEntry } from '../../api/orders/answers';
import { tradeBaseController } from '../../api/orders/operations';
import { trackingEntries } from '../../api/orders/rules';
import { config } from '../../core/config';
import { theme } from '../../core/layout';
import { formatDate } from '../../core/util';
import { tip } from '../../core/msg';
import { tipped } from '../../core/page';
import type { VisitCalls } from '../../core/visit';
import { Card, CardHead } from '../basic/card';
import { LoadFailed } from '../page/load-failed';
import { Loading } from '../page/loading';
import { ZOEmpty } from '../page/empty';
import { useRecord } from '../page/use-record';

interface Props {
  /** The carrier's standard code. */
  companyCode?: string;
  /** Of the waybill. */
  deliveryNo?: string;
}

/** This path may answer without the usual envelope. */
async function ask(page: VisitCalls, { companyCode = '', deliveryNo = '' }: Props): Promise<TrackingEntry[] | null> {
  // Both props may be absent; they then go out as empty strings, and the request is still made.
  const answer = await page.wait(tradeBaseController.logistics.ask({ companyCode, deliveryNo })).catch(tipped);
  if (!answer) return null;
  // The array test comes first because a bare list has no `code` to compare. Both shapes then go
  // through `trackingEntries`.
  if (Array.isArray(answer) || answer.code === config.SUCCESS_CODE) return trackingEntries(answer);
  tip(answer.message);
  return null;
}

export const NoTrace = () => <ZOEmpty emptyImg="cube-outline" desc="暂无相关物流信息" />;

/** Where a waybill has been so far. */
export const LogisticTrace = (props: Props) => {
  const { record: entries, opening } = useRecord((page) => ask(page, props));
  if (opening.phase === 'loading') return <Loading />;
  // Null entries count as a failure whatever the phase says; without that test the next line would
  // read `length` of null.
  if (opening.phase === 'failed' || !entries) return <LoadFailed onRetry={opening.retry} />;
  // An empty array is truthy, so it gets past the line above: no retry is offered for it.
  if (!entries.length) return <NoTrace />;
  return (
    <Card style={styles.card}>
      <CardHead title="物流详情" />
      {entries.map(({ context, time }, place) => (
        <View key={place} style={styles.entry}>
          <View style={styles.rail}>
            <View style={styles.dot} />
            {place < entries.length - 1 ? <View style={styles.line} /> : null}
          </View>
          <View style={styles.texts}>
            <Text style={styles.text}>{context}</Text>
            <Text style={styles.time}>{formatDate(time) || time}</Text>
          </View>
        </View>
      ))}
    </Card>
  );
};

/**
 * An entry has no space below it of its own: the padding under `texts` makes the row taller, and
 * the stretched `rail` lets `line` run down through it towards the next dot.
 */
const styles = StyleSheet.create({
  card: { paddingBottom: theme.space.sm },
  entry: { flexDirection: 'row', gap: theme.space.md, paddingHorizontal: theme.space.lg },
  rail: { width: 8, alignItems: 'center', paddingTop: 6 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: theme.color.main },
  line: { flex: 1, width: 1, marginTop: theme.space.xs, backgroundColor: theme.color.line },
  texts: { flex: 1, gap: 2, paddingBottom: theme.space.lg },
  text: { fontSize: theme.font.md, lineHeight: 20, color: theme.color.text },
  time: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textThird },
});
