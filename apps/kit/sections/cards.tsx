import { useState } from 'react';
import { Text, View } from 'react-native';

import { config } from '../../../core/config';
import { theme } from '../../../core/layout';
import { tip } from '../../../core/msg';
import { Card, CardFoot, CardHead } from '../../../zokit/basic/card';
import { CountDown } from '../../../zokit/basic/count-down';
import { Fact } from '../../../zokit/basic/fact';
import { PillButton } from '../../../zokit/basic/pill-button';
import { Tag } from '../../../zokit/basic/tag';
import { AddressCard, ChosenAddress } from '../../../zokit/biz/address-card';
import { BusinessTag } from '../../../zokit/biz/business-tag';
import { GiftLine } from '../../../zokit/biz/gift-line';
import { GoodsLine, GoodsPictures } from '../../../zokit/biz/goods-line';
import { OrderLine } from '../../../zokit/biz/order-line';
import { PourSummary } from '../../../zokit/biz/pour-summary';
import { TruckLine } from '../../../zokit/biz/truck-line';
import { Price, SplitPrice } from '../../../zokit/biz/price';
import { RulesDialog } from '../../../zokit/biz/rules-dialog';
import { SalePicture } from '../../../zokit/biz/sale-picture';
import { Attachments } from '../../../zokit/form/attachments';
import { Check } from '../../../zokit/form/check';
import { NumInput } from '../../../zokit/form/num-input';
import { PictureRow } from '../../../zokit/media/picture-row';
import { Submit } from '../../../zokit/basic/button';
import { Sample } from '../sample';

const picture = (name: string) => `${new URL(config.BFF_HOST).origin}/pic/${name}.png`;

const LONG = 'P·O 42.5 普通硅酸盐水泥 袋装 抗压强度高 适合梁板柱浇筑 厂家直发 工地卸货';

const Orders = () => (
  <Sample title="Order card: a store with its goods, a number with pictures" wide>
    <Card style={{ backgroundColor: theme.color.page, paddingBottom: theme.space.md }}>
      <OrderLine type={2} tid="O202701010001" />
      <Card>
        <CardHead tag={<BusinessTag type={2} />} title="O202701010001" state="待支付" />
        <GoodsLine isSmall picture={picture('cement-3')} name={LONG} spec="50kg" num={200} unit="袋" />
        <GoodsLine isSmall picture={picture('rebar-1')} name="HRB400E 抗震螺纹钢" spec="16mm 9米定尺" num={12} unit="吨" />
        <CardFoot left={<SplitPrice price={99999999} />}>
          <PillButton text="取消订单" onClick={() => tip('取消订单')} />
          <PillButton text="去付款" isMain onClick={() => tip('去付款')} />
        </CardFoot>
      </Card>
      <Card>
        <CardHead tag={<Tag text="代" />} title="苏州恒信建材有限公司姑苏区人民路旗舰店" state="已完成" isOver onPress={() => tip('店铺')} />
        <GoodsPictures
          lines={[picture('cement-3'), picture('rebar-1'), picture('paint-2'), null, picture('cement-1')].map((pic) => ({ pic }))}
          text="共5种"
          onPress={() => tip('商品清单')}
        />
        <CardFoot left={<SplitPrice price={128} />}>
          <PillButton text="再来一单" onClick={() => tip('再来一单')} />
        </CardFoot>
      </Card>
      <Card>
        <CardHead title="要货单号：R20270101" state="待审核" />
        <CardFoot left={<CountDown timeOffset={3725} label="支付倒计时:" timeTextStyle={{ color: theme.color.price }} />}>
          <PillButton text="取消计划" />
          <PillButton text="编辑" />
          <PillButton text="去付款" isMain disabled />
        </CardFoot>
      </Card>
    </Card>
  </Sample>
);

const Trucks = () => (
  <Sample title="TruckLine: with its way, alone; PourSummary" wide>
    <TruckLine plate="冀F·7K216" notes={['高师傅 13800002101', '运货量：6.5m³']}>
      <Text>运输中</Text>
    </TruckLine>
    <TruckLine notes={[]} />
    <GoodsLine isSmall picture={picture('mixer-0')} name="C35 商品混凝土" spec="120±30mm 自卸">
      <PourSummary spec="120±30mm 自卸">120±30mm自卸P8早上七点前到第一车</PourSummary>
    </GoodsLine>
  </Sample>
);

const Lines = () => {
  const [count, setCount] = useState(3);
  return (
    <Sample title="GoodsLine: price and count, points, gift, further rows, stepper, nothing known" wide>
      <GoodsLine picture={picture('cement-3')} name={LONG} spec="50kg 散装" price={<SplitPrice price={99999999} />} num={99999} unit="袋" />
      <GoodsLine picture={picture('paint-1')} name="外墙乳胶漆" spec="5L" price={<Price price={10} buyPoint={200} />} num={1} unit="桶" />
      <GoodsLine picture={picture('paint-2')} tag={<Tag text="赠品" color={theme.color.info} />} name={LONG} spec="1L" num={2} unit="桶" />
      <GoodsLine picture={picture('sand-1')} name="机制砂 中砂" spec="水洗" num={300} unit="吨">
        <Text style={{ fontSize: theme.font.sm, color: theme.color.textThird }}>累计运输量: 120吨</Text>
      </GoodsLine>
      <GoodsLine
        picture={picture('rebar-2')}
        name="HRB400E 盘螺"
        spec="8mm"
        price={<SplitPrice price={3980} />}
        count={<NumInput value={count} min={1} max={5} onChange={setCount} />}
      />
      <GoodsLine name="商品" num={1} />
    </Sample>
  );
};

const gift = { goodsInfoId: 'g', goodsId: 'g', goodsInfoName: '外墙乳胶漆', specText: '5L', goodsInfoImg: picture('paint-1'), marketPrice: 128, stock: 5 };

const Gifts = () => {
  const [isChosen, setChosen] = useState(true);
  return (
    <Sample title="GiftLine: to choose, sold out, gone; SalePicture">
      <GiftLine gift={gift} num={2} unit="桶" lead={<Check checked={isChosen} onCheck={setChosen} />} />
      <GiftLine gift={{ ...gift, stock: 0 }} num={1} lead={<Check disable />} />
      <GiftLine gift={{ ...gift, goodsInfoName: LONG, goodsStatus: 2 }} num={1} />
      <View style={{ flexDirection: 'row', gap: theme.space.md }}>
        <SalePicture src={picture('cement-3')} size={80} />
        <SalePicture src={picture('cement-3')} size={80} states={['预约中', '预售中']} />
        <SalePicture src={picture('cement-3')} size={80} states={['活动已结束']} cover="缺货" />
      </View>
    </Sample>
  );
};

const chosen = {
  deliveryAddressId: 'a',
  provinceId: 320000,
  cityId: 320500,
  areaId: 320508,
  deliveryAddress: '人民路120号姑苏大厦西侧一号工地东门',
  consigneeName: '周建国',
  consigneeNumber: '13800000001',
};

const Addresses = () => (
  <Sample title="ChosenAddress: with and without one; AddressCard" wide>
    <ChosenAddress chosen={chosen} onPress={() => tip('选择地址')} />
    <ChosenAddress onPress={() => tip('新增地址')} />
    <AddressCard address="江苏省苏州市姑苏区人民路120号" name="周建国" phone="13800000001" />
  </Sample>
);

const Facts = () => (
  <Sample title="Fact: with a copy, a tag, a long text, the sum" wide>
    <Fact label="订单编号" copies="O202701010001">
      O202701010001
    </Fact>
    <Fact label="退单号" tag={<Tag text="代" />}>
      R202701010001
    </Fact>
    <Fact label="作废原因">买家要求推迟到下个月十五日以后再送货，工地的道路这两周正在施工</Fact>
    <Fact label="应付金额" isTotal>
      ¥99999999.00
    </Fact>
  </Sample>
);

const Pictures = () => {
  const [pictures, setPictures] = useState(['banner-mixer-0', 'cement-3', 'banner-solar-2'].map(picture));
  const [isBusy, setBusy] = useState(false);
  return (
    <Sample title="PictureRow: to look at. Attachments: four at most, busy while some are on their way">
      <PictureRow pictures={['rebar-1', 'banner-rebar-1', 'sand-1', 'paint-1', 'paint-2', 'mixer-1', 'pipe-1'].map(picture)} />
      <Attachments
        pictures={pictures}
        most={4}
        onAdd={(address) => setPictures((before) => [...before, address])}
        onRemove={(place) => setPictures(pictures.filter((_, other) => other !== place))}
        onBusy={setBusy}
      />
      <Submit text="提交" disabled={isBusy} />
    </Sample>
  );
};

const rules = `<h3>一、参与方式</h3>${'<p>在活动期间下单并完成支付，即可获得相应的积分与优惠券。</p>'.repeat(12)}`;

const Rules = () => {
  const [shown, setShown] = useState<string | null>(null);
  return (
    <Sample title="RulesDialog: long, short, without a text" row>
      <Submit text="长规则" onClick={() => setShown(rules)} />
      <Submit text="短规则" onClick={() => setShown('<p>满五人成团。</p>')} />
      <Submit text="没有规则" onClick={() => setShown('')} />
      <RulesDialog visible={shown !== null} title="活动规则" html={shown} onClose={() => setShown(null)} />
    </Sample>
  );
};

export const Cards = () => (
  <>
    <Orders />
    <Lines />
    <Trucks />
    <Gifts />
    <Addresses />
    <Facts />
    <Pictures />
    <Rules />
  </>
);
