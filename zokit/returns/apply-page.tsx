/*
 * Lays out the form for a return: goods, reason, way of return, description, pictures, and a bar
 * with the sum and the submit button. Each section is a Relax component that names what it needs
 * of the ReturnApplyStore and gets it as relaxProps, so the sections pass nothing to each other.
 * In those maps data is named by a string and an action is given as noop. The page takes only
 * opening, which decides whether the form, a wheel or a retry is drawn.
 */
import { StyleSheet, Text, View } from 'react-native';

import { globals } from '../../core/globals';
import { theme } from '../../core/layout';
import type { Opening } from '../../core/page';
import { noop, Relax, relaxed } from '../../core/quorra';
import { addZero } from '../../core/util';
import { Card, CardHead } from '../basic/card';
import { Fact } from '../basic/fact';
import { GoodsLine } from '../biz/goods-line';
import { SplitPrice } from '../biz/price';
import { Attachments } from '../form/attachments';
import { RadioBox } from '../form/radio';
import { TextArea } from '../form/text-area';
import { BarSum, BottomBar } from '../page/bottom-bar';
import { Page } from '../page/page';
import { FormScroll } from '../page/scroll';
import type { ReturnApplyStore } from './apply-store';

/** What the application is about. */
const ReturnGoods = Relax(
  ({ relaxProps: { tid, skus } }) => (
    <Card>
      <Fact label="订单号">{tid}</Fact>
      {skus.map(({ skuId, pic, skuName, specDetails, num, unit }) => (
        <GoodsLine key={skuId} isSmall picture={pic} name={skuName} spec={specDetails} num={num} unit={unit} />
      ))}
    </Card>
  ),
  relaxed<ReturnApplyStore>()({ tid: 'tid', skus: 'skus' }),
);

/**
 * Stands in each application, whereas the way of return below depends on isReturn.
 */
const ReturnReasonSelect = Relax(
  ({ relaxProps: { returnReasonList, selectedReturnReason, changeReturnReason } }) => (
    <Card style={styles.card}>
      <CardHead title="选择退货原因" />
      <RadioBox returnReason data={returnReasonList} checked={selectedReturnReason} onCheck={changeReturnReason} style={styles.content} />
    </Card>
  ),
  relaxed<ReturnApplyStore>()({ returnReasonList: 'returnReasonList', selectedReturnReason: 'selectedReturnReason', changeReturnReason: noop }),
);

/**
 * Without isReturn the whole card goes, heading included, so the user has no way to change
 * selectedReturnWay here. Two options of 46% fill 92% of a row, which leaves 8% for the space
 * between them and no room for a third.
 */
const ReturnWaySelect = Relax(
  ({ relaxProps: { isReturn, returnWayList, selectedReturnWay, changeReturnType } }) =>
    isReturn ? (
      <Card style={styles.card}>
        <CardHead title="退货方式" />
        <RadioBox data={returnWayList} checked={selectedReturnWay} onCheck={changeReturnType} optionWidth="46%" style={styles.content} />
      </Card>
    ) : null,
  relaxed<ReturnApplyStore>()({ isReturn: 'isReturn', returnWayList: 'returnWayList', selectedReturnWay: 'selectedReturnWay', changeReturnType: noop }),
);

/**
 * The count leaves out spaces at both ends, while maxLength limits the text as typed: "ab" with
 * three spaces behind it counts as 2 but uses up 5 of the 100. The description has to be a string
 * from the first draw on, as trim is called on it each time.
 */
const ReturnDescription = Relax(
  ({ relaxProps: { description, changeReturnRemark } }) => (
    <Card style={styles.card}>
      <CardHead title="退货说明" />
      <TextArea
        label="退货说明"
        placeholder="点此输入退货说明（100字以内）"
        autoFocus={globals.keyBoardShow}
        maxLength={100}
        value={description}
        count={description.trim().length}
        onChange={changeReturnRemark}
        style={styles.field}
      />
    </Card>
  ),
  relaxed<ReturnApplyStore>()({ description: 'description', changeReturnRemark: noop }),
);

/**
 * Reports through setUploading that pictures are on their way, since the submit bar is a separate
 * section and can learn of it only from the store. The limits in the hint are plain text: changing
 * them there passes nothing on to Attachments.
 */
const ReturnAttachments = Relax(
  ({ relaxProps: { images, addImage, removeImage, setUploading } }) => (
    <Card style={styles.card}>
      <CardHead title="退单附件" />
      <View style={styles.content}>
        <Attachments pictures={images} onAdd={addImage} onRemove={removeImage} onBusy={setUploading} />
        <Text style={styles.hint}>仅支持jpg、jpeg、png、gif文件，最多上传10张，大小不超过5M</Text>
      </View>
    </Card>
  ),
  relaxed<ReturnApplyStore>()({ images: 'images', addImage: noop, removeImage: noop, setUploading: noop }),
);

/**
 * Goes into the footer of the FormScroll and not of the Page, so that it stays above the keyboard
 * together with the fields. The button is locked while isUploading holds, or an application could
 * be sent before its pictures are there.
 */
const ReturnSubmitBar = Relax(
  ({ relaxProps: { totalPrice, tradePoints, isUploading, applyReturns } }) => (
    <BottomBar buttons={[{ text: '提交', disabled: isUploading, onClick: applyReturns }]}>
      <BarSum label="应退金额：" note={`应退积分：${tradePoints}`}>
        <SplitPrice price={addZero(totalPrice)} />
      </BarSum>
    </BottomBar>
  ),
  relaxed<ReturnApplyStore>()({ totalPrice: 'totalPrice', tradePoints: 'tradePoints', isUploading: 'isUploading', applyReturns: noop }),
);

/** The last page of an application for a return. */
export const ReturnApplyPage = ({ opening }: { opening: Opening }) => (
  <Page title="申请退货退款" opening={opening}>
    <FormScroll footer={<ReturnSubmitBar />}>
      <ReturnGoods />
      <ReturnReasonSelect />
      <ReturnWaySelect />
      <ReturnDescription />
      <ReturnAttachments />
    </FormScroll>
  </Page>
);

const styles = StyleSheet.create({
  card: { paddingBottom: theme.space.md },
  content: { paddingHorizontal: theme.space.lg },
  field: { marginHorizontal: theme.space.lg },
  hint: { marginTop: theme.space.sm, fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textThird },
});
