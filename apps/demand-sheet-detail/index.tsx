/*
 * Reads one demand sheet by its id and lays it out as a state card, the project facts and the
 * goods asked for. useRecord yields the sheet; SheetState gets all its fields and decides from
 * auditState whether there is anything to tell and whether an order can be opened. The rest of the
 * page tolerates an absent sheet, since each part is read through defaults or optional access.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { demandController } from '../../api/demands/operations';
import type { DemandSheet } from '../../api/demands/records';
import { sameId } from '../../api/ids';
import { supplierType } from '../../api/orders/codes';
import { theme } from '../../core/layout';
import { useParams } from '../../core/page';
import { goTo } from '../../core/pages';
import { addZero } from '../../core/util';
import { Card } from '../../zokit/basic/card';
import { Fact } from '../../zokit/basic/fact';
import { Icon } from '../../zokit/basic/icon';
import { Touch } from '../../zokit/basic/touch';
import { GoodsLine } from '../../zokit/biz/goods-line';
import { Price } from '../../zokit/biz/price';
import { AttachedPictures } from '../../zokit/orders/detail-parts';
import { Page } from '../../zokit/page/page';
import { useRecord } from '../../zokit/page/use-record';

/**
 * Keyed by auditState. The undefined in the value type makes callers reckon with a state that has
 * no heading, and SheetState then draws nothing.
 */
const headings: Readonly<Record<string, string | undefined>> = { NON_CHECKED: '待审核', CHECKED: '审核通过，已生成订单', REJECTED: '已驳回' };

/** How far the seller has come with it. */
const SheetState = ({ id, auditState, reason = '' }: DemandSheet) => {
  // An absent state is looked up as an empty key, which has no entry, so it ends like an unknown
  // one.
  const heading = headings[auditState ?? ''];
  if (!heading) return null;
  // Only an approved sheet leads on to an order. The sheet's own id is then passed as oId, and
  // demendFlag goes with it to OrderDetail. In other states the same Touch is disabled and has no
  // button role.
  const hasOrder = auditState === 'CHECKED';
  return (
    <Card>
      <Touch
        disabled={!hasOrder}
        role={hasOrder ? 'button' : 'none'}
        onPress={() => goTo('OrderDetail', { oId: id, demendFlag: true })}
        style={styles.state}
      >
        <View style={styles.texts}>
          <Text style={[styles.heading, auditState === 'REJECTED' && { color: theme.color.danger }]}>{heading}</Text>
          {auditState === 'REJECTED' ? <Text style={styles.note}>驳回原因:{reason}</Text> : null}
          <Text style={styles.note}>需求单号:{id}</Text>
        </View>
        {hasOrder ? (
          <>
            <Text style={styles.link}>查看订单</Text>
            <Icon name="chevron-forward" size={16} color={theme.color.main} />
          </>
        ) : null}
      </Touch>
    </Card>
  );
};

/** What a buyer has asked a store for. */
export default function DemandSheetDetail() {
  const { id = '' } = useParams<'DemandSheetDetail'>();
  const { record: sheet, opening } = useRecord((page) => page.read(demandController.findById.ask(id)));
  // Before the sheet is there, the empty object leaves the parts undefined and demandItems an
  // empty list, so the cards below can be drawn. The default replaces undefined but not null. An
  // item without originalPrice gets no price at all, which is how itemOf sends a line whose price
  // is open to negotiation.
  const { projectInfo, consignee, supplier, demandItems = [] } = sheet ?? {};
  return (
    <Page title="需求单详情" opening={opening}>
      <ScrollView contentContainerStyle={{ paddingBottom: theme.space.md }}>
        {sheet ? <SheetState {...sheet} /> : null}
        <Card style={styles.facts}>
          <Fact label="订货单位">{projectInfo?.orderBuyer}</Fact>
          <Fact label="联系人">{projectInfo?.contactName}</Fact>
          <Fact label="联系电话">{projectInfo?.contactPhone}</Fact>
          <Fact label="工程名称">{projectInfo?.projectName}</Fact>
          {sameId(supplier?.supplierType, supplierType.lease) ? null : <Fact label="交货地点">{consignee?.detailAddress}</Fact>}
          <Fact label="备注">{projectInfo?.remarks}</Fact>
          <AttachedPictures label="附件" joined={projectInfo?.enclose} />
        </Card>
        <Card>
          {demandItems.map(({ pic, skuName, specDetails, originalPrice, num, unit }, place) => (
            <GoodsLine
              key={place}
              isSmall
              picture={pic}
              name={skuName}
              spec={specDetails}
              price={originalPrice === undefined ? null : <Price price={addZero(originalPrice)} />}
              num={num} unit={unit}
            />
          ))}
        </Card>
      </ScrollView>
    </Page>
  );
}

/**
 * The flex of texts takes the free width, which keeps the link and its chevron at the right edge
 * of the state row.
 */
const styles = StyleSheet.create({
  state: { flexDirection: 'row', alignItems: 'center', padding: theme.space.lg },
  texts: { flex: 1, gap: theme.space.xs },
  heading: { fontSize: theme.font.lg, lineHeight: 24, fontWeight: '600', color: theme.color.main },
  note: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textSecond },
  link: { fontSize: theme.font.md, color: theme.color.main },
  facts: { paddingVertical: theme.space.sm },
});
