import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { jsonRecord } from '../../api/json-text';
import { screenWidth, theme } from '../../core/layout';
import { useParams } from '../../core/page';
import type { PageParams } from '../../core/pages';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { Touch } from '../../zokit/basic/touch';
import { ZOImage } from '../../zokit/media/image';
import { Notice } from '../../zokit/page/notice';
import { Page } from '../../zokit/page/page';
import { HtmlView } from '../../zokit/web/html-view';
import { ConsultationCard, type Consultation } from './components/consultation-card';
import { FinanceStore } from './store';

type Offers = NonNullable<PageParams['Finance']['financeList']>;

/** Links bring anything along. */
const textOf = (value: unknown): string => (typeof value === 'string' ? value : '');

const escaped = (text: string): string => text.replace(/[&"<>]/g, (sign) => `&#${sign.charCodeAt(0)};`);

const TILE = (screenWidth - 60) / 2;
const TILES_TOP = 150;

const Tiles = Relax(
  ({ relaxProps: { forward }, offers }: { relaxProps: { forward: FinanceStore['forward'] }; offers?: Offers | null }) => (
    <View style={styles.grid}>
      {(Array.isArray(offers) ? offers : []).map(({ imgUrl, bitTitle, bitSubtitle }, place) => (
        <Touch key={place} onPress={() => forward(bitSubtitle)} style={styles.tile}>
          <View style={StyleSheet.absoluteFill}>
            <ZOImage src={imgUrl} width={TILE} height={TILE / 1.8} resizeMode="cover" />
          </View>
          <Text style={styles.title}>{bitTitle}</Text>
        </Touch>
      ))}
    </View>
  ),
  relaxed<FinanceStore>()({ forward: noop }),
);

const Card = Relax(
  ({ relaxProps: { modalVisible, bitSubtitle, updateModalVisible } }) => {
    const card = jsonRecord<Consultation>(bitSubtitle);
    const hasCard = Object.keys(card).length > 0;
    return <ConsultationCard visible={modalVisible && hasCard} card={card} onClose={() => updateModalVisible(false)} />;
  },
  relaxed<FinanceStore>()({ modalVisible: 'modalVisible', bitSubtitle: 'bitSubtitle', updateModalVisible: noop }),
);

/** A service of the shop: a long picture, with the offers that may lie over it. */
export default StoreProvider(FinanceStore)(() => {
  const { titleName, imgUrl, financeList, insuranceList } = useParams<'Finance'>();
  const picture = textOf(imgUrl);
  // More offers than the picture is high must still be reached.
  const [tilesHeight, setTilesHeight] = useState(0);
  return (
    <Page title={textOf(titleName)}>
      <ScrollView contentContainerStyle={{ flexGrow: 1 }}>
        {picture || financeList || insuranceList ? null : <Notice icon="file-tray-outline" text="暂无内容" />}
        <View style={{ minHeight: tilesHeight && TILES_TOP + tilesHeight }}>
          {picture ? <HtmlView html={`<img alt="" src="${escaped(picture)}">`} css="img { display: block; width: 100%; }" /> : null}
          <View style={styles.tiles} onLayout={({ nativeEvent: { layout } }) => setTilesHeight(layout.height)}>
            <Tiles offers={financeList} />
            <Tiles offers={insuranceList} />
          </View>
        </View>
      </ScrollView>
      <Card />
    </Page>
  );
});

const styles = StyleSheet.create({
  tiles: { position: 'absolute', top: TILES_TOP, left: 10, right: 10, zIndex: 1, elevation: 1, pointerEvents: 'box-none' },
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', paddingHorizontal: 10, pointerEvents: 'box-none' },
  tile: { width: TILE, height: TILE / 1.8, marginTop: theme.space.lg, overflow: 'hidden', borderRadius: theme.radius.md, backgroundColor: theme.color.card },
  title: {
    marginTop: 6,
    marginLeft: 10,
    marginRight: 40,
    fontSize: theme.font.lg,
    lineHeight: 22,
    fontWeight: '600',
    color: theme.color.onMain,
    textShadowColor: 'rgba(0,0,0,0.45)',
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 3,
  },
});
