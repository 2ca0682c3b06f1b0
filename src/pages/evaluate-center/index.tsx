import { StyleSheet, Text } from 'react-native';

import { goodsEvaluateController, goodsTobeEvaluateController, storeTobeEvaluateController } from '../../../api/evaluations/operations';
import type { GoodsEvaluateVO, GoodsTobeEvaluateVO, StoreTobeEvaluateVO } from '../../../api/evaluations/records';
import { queryTypeOf, type QueryType } from '../../../api/evaluations/rules';
import { theme } from '../../../core/layout';
import { useUncovered } from '../../../core/page';
import { goTo, type PageParams } from '../../../core/pages';
import { formatDay } from '../../../core/util';
import { Card } from '../../../zokit/basic/card';
import { PillButton } from '../../../zokit/basic/pill-button';
import { Tabs } from '../../../zokit/basic/tabs';
import { useEvaluationsOff } from '../../../zokit/biz/switched-off';
import { GoodsLine } from '../../../zokit/biz/goods-line';
import { ZoListView } from '../../../zokit/list/list-view';
import { ZOEmpty } from '../../../zokit/page/empty';
import { Notice } from '../../../zokit/page/notice';
import { Page } from '../../../zokit/page/page';
import { page, useActions, usePage } from './actions';

type Row = GoodsTobeEvaluateVO | StoreTobeEvaluateVO | GoodsEvaluateVO;

interface Shown {
  picture?: string;
  name?: string;
  spec?: string;
}

interface List {
  label: string;
  url: string;
  rows: string;
  empty: string;
  button: string;
  read: (row: never) => Shown;
}

const lists: readonly List[] = [
  {
    label: '待评价',
    url: goodsTobeEvaluateController.pageGoodsTobeEvaluate.path,
    rows: 'goodsTobeEvaluateVOPage',
    empty: '还没有人评论哦',
    button: '评价/晒单',
    read: (row: GoodsTobeEvaluateVO) => ({ picture: row.goodsImg, name: row.goodsInfoName, spec: row.goodsSpecDetail }),
  },
  {
    label: '服务评价',
    url: storeTobeEvaluateController.pageStoreTobeEvaluate.path,
    rows: 'storeTobeEvaluateVOPage',
    empty: '暂无评价信息哦',
    button: '评价',
    read: (row: StoreTobeEvaluateVO) => ({ picture: row.storeLogo, name: row.storeName }),
  },
  {
    label: '已评价',
    url: goodsEvaluateController.page.path,
    rows: 'goodsEvaluateVOPage',
    empty: '暂无评价信息哦',
    button: '查看评价',
    read: (row: GoodsEvaluateVO) => ({ picture: row.goodsImg, name: row.goodsInfoName, spec: row.specDetails }),
  },
];

const renderRow = (row: Row, { queryType }: { queryType: QueryType }) => {
  const { button, read } = lists[queryType]!;
  const { goodsInfoId: skuId, storeId = '', orderNo: tid = '', buyTime } = row;
  const open = () => goTo('EvaluateSubmit', { queryType, goodInfo: { skuId, storeId, tid } });
  return (
    <Card>
      <GoodsLine
        {...read(row as never)}
        price={<Text style={styles.time}>购买时间:{buyTime ? formatDay(buyTime) : ''}</Text>}
        count={<PillButton text={button} isMain={queryType !== 2} onClick={open} />}
      />
    </Card>
  );
};

const Rows = () => {
  const { queryType, counts } = usePage(({ main }) => main);
  const { changeTab } = useActions();
  const { url, rows, empty } = lists[queryType]!;
  return (
    <>
      <Tabs
        tabs={lists.map(({ label }, key) => ({ key: key as QueryType, label: counts[key] === undefined ? label : `${label} ${counts[key]}` }))}
        selected={queryType}
        onSelect={changeTab}
      />
      <ZoListView<Row, unknown, { queryType: QueryType }>
        // The tabs' rows are of different kinds.
        key={queryType}
        url={url}
        dataPropsName={`context.${rows}.content`}
        keyProps={queryType === 2 ? 'evaluateId' : 'id'}
        extraData={{ queryType }}
        isFreshOnReturn
        renderRow={renderRow}
        renderEmpty={() => <ZOEmpty emptyImg="chatbox-ellipses-outline" desc={empty} />}
        endSpace={theme.space.md}
      />
    </>
  );
};

/** The goods and stores that the buyer can evaluate, and the evaluations made. */
export default page(
  () => {
    const { loadCounts } = useActions();
    const isOff = useEvaluationsOff();
    useUncovered(loadCounts);
    return <Page title="评价中心">{isOff ? <Notice icon="chatbox-ellipses-outline" text="商城暂未开放评价" /> : <Rows />}</Page>;
  },
  ({ changeTab, loadCounts }, { queryType }: Partial<PageParams['EvaluateCenter']>) => {
    changeTab(queryTypeOf(queryType));
    loadCounts();
  },
);

const styles = StyleSheet.create({
  time: { fontSize: theme.font.sm, color: theme.color.textThird },
});
