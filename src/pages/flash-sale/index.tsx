import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { flashSaleController } from '../../../api/marketing/operations';
import { sceneStatus, type FlashSaleActivityVO, type FlashSaleGoodsVO } from '../../../api/marketing/records';
import { presentScene } from '../../../api/marketing/rules';
import { theme } from '../../../core/layout';
import { useShownAgain } from '../../../core/page';
import { useRenewAtEnd } from '../../../zokit/basic/renew-at-end';
import { ShopCountDown } from '../../../zokit/basic/shop-count-down';
import { Tabs } from '../../../zokit/basic/tabs';
import { ZoListView } from '../../../zokit/list/list-view';
import { PopupAdModal } from '../../../zokit/overlay/popup-ad';
import { usePopups } from '../../../zokit/overlay/popups';
import { ZOEmpty } from '../../../zokit/page/empty';
import { Header } from '../../../zokit/page/header';
import { Notice } from '../../../zokit/page/notice';
import { Page } from '../../../zokit/page/page';
import { page, useActions, useOpening, usePage } from './actions';
import { Banner } from './components/banner';
import { FlashGoods } from './components/goods';
import { SceneBar } from './components/scene-bar';

const renderRow = (offer: FlashSaleGoodsVO, { status }: { status: string }) => <FlashGoods offer={offer} status={status} />;

const Head = () => {
  const { cateList, cateId } = usePage(({ main }) => ({ cateList: main.cateList, cateId: main.cateId }));
  const { changeCate } = useActions();
  return (
    <View style={{ backgroundColor: theme.color.main }}>
      <Header title="秒杀" isOnDark />
      {cateList ? null : <View style={{ height: theme.touch }} />}
      {cateList?.length ? (
        <Tabs isOnDark tabs={cateList.map((cate) => ({ key: cate.cateId, label: cate.cateName }))} selected={cateId} onSelect={changeCate} />
      ) : null}
    </View>
  );
};

const nameOf = ({ activityDate, activityTime }: Pick<FlashSaleActivityVO, 'activityDate' | 'activityTime'>) => `${activityDate} ${activityTime}`;

const notRunning: readonly string[] = Object.values(sceneStatus);

/** What a buyer who looks at a scene waits for: its begin, or its end. */
function nextTurn({ status, activityFullTime, activityEndTime }: FlashSaleActivityVO) {
  if (status === sceneStatus.soon) return { label: '距本场开始 ', until: activityFullTime };
  return notRunning.includes(status) ? null : { label: '距本场结束 ', until: activityEndTime };
}

const Scenes = () => {
  const { sceneList, activityDate, activityTime, cateId } = usePage(({ main }) => main);
  const { changeActivity, load } = useActions();
  const renewAtEnd = useRenewAtEnd(load);
  const chosen = nameOf({ activityDate, activityTime });
  // The scene of the goods in sight: they stay until those of another one are there.
  const [shown, setShown] = useState(chosen);
  const place = presentScene({ flashSaleActivityVOList: [...sceneList], recentDate: activityDate, recentTime: activityTime });
  const scene = sceneList[place];
  const { label, until } = (scene && nextTurn(scene)) ?? {};
  return (
    <ZoListView<FlashSaleGoodsVO, unknown, { status: string }>
      url={activityTime ? flashSaleController.goodsList.path : ''}
      params={{ activityDate, activityTime, cateId }}
      isPagination={false}
      isFreshOnReturn
      dataPropsName="context.flashSaleGoodsVOPage.content"
      extraData={{ status: sceneList.find((scene) => nameOf(scene) === shown)?.status ?? '' }}
      onRenewed={() => setShown(chosen)}
      renderRow={renderRow}
      renderHeader={() => (
        <>
          <Banner>
            {until ? <ShopCountDown until={until} label={label} style={styles.left} overHandler={renewAtEnd} /> : null}
          </Banner>
          <SceneBar scenes={sceneList} chosen={place} onChoose={changeActivity} />
        </>
      )}
      renderEmpty={() => (activityTime ? <ZOEmpty emptyImg="cube-outline" desc="该时段暂无商品" /> : null)}
      endSpace={theme.space.lg}
    />
  );
};

/** The flash sale: its scenes, one after the other, each with its goods. */
export default page(
  () => {
    const opening = useOpening();
    const hasScenes = usePage(({ main }) => main.sceneList.length > 0);
    const { load } = useActions();
    const popups = usePopups('seckillChannel');
    useShownAgain(() => void (opening.phase === 'ready' && load()));
    if (hasScenes || opening.phase !== 'ready') {
      return (
        <Page header={<Head />} opening={opening}>
          <Scenes />
        </Page>
      );
    }
    return (
      <>
        <Page title="限时抢购" style={{ backgroundColor: theme.color.card }}>
          <Notice icon="alarm-outline" text="敬请期待" />
        </Page>
        <PopupAdModal {...popups} />
      </>
    );
  },
  ({ load }) => load(),
);

const styles = StyleSheet.create({
  left: { fontSize: theme.font.md, fontWeight: '600', color: theme.color.mainDark },
});
