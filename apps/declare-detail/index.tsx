import '../../zokit/form/area/regions-first';

import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { concreteSettingController, declareOrderController } from '../../api/declarations/operations';
import type { ConcreteSettingVO, DeclareDetail as Detail, DeclareOrderVO } from '../../api/declarations/records';
import { arePricesShown, declareStateText, pourSummary, pourTypeText, propertyText } from '../../api/declarations/rules';
import { sameId } from '../../api/ids';
import { supplierType } from '../../api/orders/codes';
import type { TradeVO } from '../../api/orders/records';
import { theme } from '../../core/layout';
import { useParams } from '../../core/page';
import { goTo } from '../../core/pages';
import { addZero, formatDate, formatMinute } from '../../core/util';
import { optional } from '../../core/visit';
import { Card, CardHead } from '../../zokit/basic/card';
import { Fact } from '../../zokit/basic/fact';
import { Icon } from '../../zokit/basic/icon';
import { Touch } from '../../zokit/basic/touch';
import { GoodsLine } from '../../zokit/biz/goods-line';
import { PourSummary } from '../../zokit/biz/pour-summary';
import { Price } from '../../zokit/biz/price';
import { FindArea } from '../../zokit/form/area/find-area';
import { AttachedPictures } from '../../zokit/orders/detail-parts';
import { LoadFailed } from '../../zokit/page/load-failed';
import { Page } from '../../zokit/page/page';
import { useRecord } from '../../zokit/page/use-record';

const Figure = ({ label, value }: { label: string; value?: number }) => (
  <View style={styles.figure}>
    <Text style={styles.number}>{value || 0}</Text>
    <Text style={styles.label}>{label}</Text>
  </View>
);

const Plan = ({ code, erpSite, totalNumber, sentNumber, unsentNumber }: DeclareOrderVO) => (
  <Card>
    <View style={styles.planHead}>
      <View style={{ flex: 1 }}>
        <CardHead title="排产计划" />
      </View>
      <Touch onPress={() => goTo('DeclareTransport', { code, erpSite })} style={styles.open}>
        <Text style={styles.link}>查看投产计划</Text>
        <Icon name="chevron-forward" size={14} color={theme.color.main} />
      </Touch>
    </View>
    <View style={styles.figures}>
      <Figure label="报料总量" value={totalNumber} />
      <Figure label="已送" value={sentNumber} />
      <Figure label="待送" value={unsentNumber} />
    </View>
  </Card>
);

const Project = ({ projectInfo = {}, consignee, encloses }: TradeVO) => {
  const { provinceId, cityId, areaId, address = '' } = consignee ?? {};
  const region = Number(provinceId) ? FindArea.addressInfo(provinceId, cityId, areaId) : '';
  return (
    <Card style={styles.facts}>
      <CardHead title="项目基础信息" />
      <Fact label="订货单位">{projectInfo.orderBuyer || '无'}</Fact>
      <Fact label="联系人">{projectInfo.contactName || '无'}</Fact>
      <Fact label="联系电话">{projectInfo.contactPhone || '无'}</Fact>
      <Fact label="工程名称">{projectInfo.projectName || '无'}</Fact>
      <Fact label="交货地点">{region + address || '-'}</Fact>
      <Fact label="备注">{projectInfo.remarks || '无'}</Fact>
      <AttachedPictures label="附件" joined={encloses} />
    </Card>
  );
};

interface GoodsProps {
  declaration: DeclareOrderVO;
  /** Absent if they didn't come: what they name is left out then, not denied. */
  settings?: readonly ConcreteSettingVO[];
  order?: TradeVO;
  onRetry: () => unknown;
}

const Goods = ({ declaration, settings: named, order, onRetry }: GoodsProps) => {
  const settings = named ?? [];
  const { pic, skuName, specDetails, price, skuNum, unit, pourType, customModel, specialRequireName = '' } = declaration;
  const textOf = (property: Parameters<typeof propertyText>[2]) => propertyText(settings, declaration, property);
  const isPriced = arePricesShown(settings) && !!order && !sameId(order.supplier?.supplierType, supplierType.concrete);
  const facts = {
    收货人: declaration.registrant,
    收货人联系方式: declaration.registrantPhone,
    浇筑部位: declaration.position,
    浇筑方式: pourTypeText[pourType as keyof typeof pourTypeText],
    ...(sameId(pourType, 0) && (named || customModel) ? { 泵车型号: customModel || textOf('pumpTruckModel') } : null),
    ...(named && {
      抗渗等级: textOf('impermeability'),
      坍落度: textOf('slump'),
      其他: textOf('drought') + textOf('stone') + textOf('alkali') + specialRequireName,
    }),
    累计车数: String(declaration.vehicles || 0),
    配送时间: declaration.deliveryTime && formatMinute(declaration.deliveryTime),
  };
  const summary = pourSummary(settings, declaration, ['specDetails', 'impermeability', 'remark', 'drought', 'stone', 'alkali', 'specialRequireName', 'swell', 'antifreeze']);
  return (
    <Card style={styles.facts}>
      <GoodsLine picture={pic} name={skuName || '商品'} spec={specDetails} price={isPriced ? <Price price={addZero(price)} /> : null} num={skuNum} unit={unit}>
        <PourSummary spec={specDetails}>{summary}</PourSummary>
      </GoodsLine>
      {named ? null : <LoadFailed isLine onRetry={onRetry} />}
      {Object.entries(facts).map(([label, text]) => (
        <Fact key={label} label={label}>
          {text || '无'}
        </Fact>
      ))}
    </Card>
  );
};

interface Known extends Pick<Detail, 'tradeVO'> {
  declaration: DeclareOrderVO;
  settings?: readonly ConcreteSettingVO[];
}

/** One pour of concrete that was declared. */
export default function DeclareDetail() {
  const { declareId = '' } = useParams<'DeclareDetail'>();
  const { record, opening } = useRecord<Known>(async (page): Promise<Known | null> => {
    const [detail, named] = await Promise.all([
      page.read(declareOrderController.findById.ask(declareId)),
      page.read(concreteSettingController.list.ask(), optional),
    ]);
    const [declaration] = detail?.declareOrderVOList ?? [];
    // Names that are known stay.
    const settings = named ? (named.concreteSettingVOList ?? []) : record?.settings;
    return declaration ? { declaration, tradeVO: detail?.tradeVO, settings } : null;
  });
  const { declaration, tradeVO, settings } = record ?? {};
  return (
    <Page title="报单详情" opening={opening}>
      {declaration ? (
        <ScrollView contentContainerStyle={{ paddingBottom: theme.space.md }}>
          {declaration.code ? <Plan {...declaration} /> : null}
          <Card style={{ paddingBottom: theme.space.sm }}>
            <CardHead title="报单状态" state={declareStateText(declaration.status)} />
            <Fact label="报单编号" copies={declaration.declareCode}>
              {declaration.declareCode}
            </Fact>
            <Fact label="报单时间">{declaration.createTime ? formatDate(declaration.createTime) : ''}</Fact>
            {sameId(declaration.status, 7) && declaration.reason ? <Fact label="驳回原因">{declaration.reason}</Fact> : null}
          </Card>
          {tradeVO && tradeVO.settlementType !== 'SETTLE_FIRST' ? <Project {...tradeVO} /> : null}
          <Goods declaration={declaration} settings={settings} order={tradeVO} onRetry={opening.retry} />
        </ScrollView>
      ) : null}
    </Page>
  );
}

const styles = StyleSheet.create({
  facts: { paddingVertical: theme.space.sm },
  planHead: { flexDirection: 'row', alignItems: 'center' },
  open: { height: theme.touch, flexDirection: 'row', alignItems: 'center', paddingRight: theme.space.lg },
  link: { fontSize: theme.font.md, color: theme.color.main },
  figures: { flexDirection: 'row', paddingBottom: theme.space.lg },
  figure: { flex: 1, alignItems: 'center', gap: 2 },
  number: { fontSize: 20, lineHeight: 28, fontWeight: '600', color: theme.color.text },
  label: { fontSize: theme.font.sm, color: theme.color.textSecond },
});
