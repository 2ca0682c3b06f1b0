import { useState } from 'react';
import { Image, Text, View } from 'react-native';

import { globals } from '../../../core/globals';
import { screenWidth, theme } from '../../../core/layout';
import { tip } from '../../../core/msg';
import { LongButton, LongSimpleButton, SendButton, Submit } from '../../../zokit/basic/button';
import { Check } from '../../../zokit/form/check';
import { CountDown } from '../../../zokit/basic/count-down';
import { Alert, Confirm } from '../../../zokit/overlay/dialog';
import { ZOEmpty } from '../../../zokit/page/empty';
import { Notice } from '../../../zokit/page/notice';
import { Gradient } from '../../../zokit/basic/gradient';
import { Header } from '../../../zokit/page/header';
import { HintBar } from '../../../zokit/basic/hint-bar';
import { ImgCode } from '../../../zokit/form/img-code';
import { ProgressBar } from '../../../zokit/basic/progress-bar';
import { RadioBox, RadioHook } from '../../../zokit/form/radio';
import { Rating } from '../../../zokit/basic/rating';
import { SectionTitle } from '../../../zokit/basic/section-title';
import { ShopCountDown } from '../../../zokit/basic/shop-count-down';
import { SwipeRow } from '../../../zokit/list/swipe-row';
import { Sample } from '../sample';

const soon = new Date(Date.now() + 90_000_000).toISOString();
const twoSeconds = () => new Promise((resolve) => setTimeout(resolve, 2000));
const refuse = () => Promise.reject({ code: 'K-000001', message: '发送失败' });

const Buttons = () => (
  <>
    <Sample title="LongButton: normal, busy for 2 s, disabled; LongSimpleButton" wide>
      <LongButton text="提交订单" onClick={() => tip('已提交')} />
      <LongButton text="提交两秒" onClick={twoSeconds} />
      <LongButton text="不可提交" disabled />
      <LongSimpleButton text="保存草稿" onClick={() => tip('已保存')} />
    </Sample>
    <Sample title="Submit: normal, busy for 2 s, disabled, linear, stretched" row>
      <Submit text="提交" onClick={() => tip('已提交')} />
      <Submit text="两秒" onClick={twoSeconds} />
      <Submit text="提交" disabled />
      <Submit text="去结算" isLinear colors={theme.gradient} onClick={twoSeconds} />
      <Submit text="立即支付" aotuFixed boxStyle={{ height: 40 }} onClick={() => tip('立即支付')} />
    </Sample>
    <Sample title="SendButton: normal, refused by the back-end, disabled" row>
      <SendButton resetWhenError onClick={() => Promise.resolve()} />
      <SendButton resetWhenError text="总是失败" onClick={refuse} />
      <SendButton disabled />
    </Sample>
  </>
);

const Dialogs = () => (
  <Sample title="Confirm, Alert and tips" row>
    <Submit
      text="删除"
      onClick={() =>
        Confirm({
          title: '提示',
          text: '确定要删除该商品吗?',
          cancelText: '取消',
          okText: '确定',
          okFn: () => tip('已删除', 'success'),
          cancelFn: () => tip('已取消'),
        })
      }
    />
    <Submit text="通知" onClick={() => Alert({ text: '您的账号审核未通过，请修改资料后重新提交' })} />
    <Submit text="提示" onClick={() => tip('库存数量：5！')} />
    <Submit text="警告" onClick={() => tip('选择不能超过5项', 'warning')} />
  </Sample>
);

const Choices = () => {
  const [checked, setChecked] = useState(true);
  const [way, setWay] = useState('1');
  const [pay, setPay] = useState('0');
  const [owner, setOwner] = useState('0');
  const ways = [
    { id: '1', name: '商家配送' },
    { id: '2', name: '买家自提' },
    { id: '3', name: '快递物流' },
  ];
  return (
    <>
      <Sample title="Check: pressable, unchecked, disabled, disabled and checked" row>
        <Check checked={checked} onCheck={setChecked} label="全选" />
        <Check checked={checked} onCheck={setChecked} text="全选" />
        <Check label="未选" />
        <Check disable label="不可选" />
        <Check disable checked label="不可取消" />
      </Sample>
      <Sample title="RadioBox: two in a row, three in a row, paying, one a line">
        <RadioBox data={ways} checked={way} onCheck={setWay} optionWidth={screenWidth / 2 - 40} />
        <RadioBox data={ways} checked={way} onCheck={setWay} optionWidth="30%" />
        <RadioBox
          isSelectPay
          data={[
            { id: '0', name: '在线支付' },
            { id: '1', name: '线下支付' },
          ]}
          checked={pay}
          onCheck={setPay}
          optionWidth={screenWidth / 2 - 40}
        />
        <RadioBox returnReason data={ways} checked={way} onCheck={setWay} />
      </Sample>
      <Sample title="RadioHook" wide>
        <RadioHook
          data={[
            { id: '0', name: '个人' },
            { id: '1', name: '单位' },
          ]}
          checked={owner}
          onCheck={setOwner}
        />
      </Sample>
    </>
  );
};

const Figures = () => {
  const [score, setScore] = useState(4);
  return (
    <>
      <Sample title="Rating: to read, to give">
        <Rating rating={3} disabled />
        <Rating rating={score} selectedStar={setScore} starSize={24} />
      </Sample>
      <Sample title="ProgressBar: 0, 40 and 100 percent">
        <ProgressBar label="进度" percent={0} />
        <ProgressBar label="进度" percent={40} />
        <ProgressBar label="进度" percent={100} />
      </Sample>
      <Sample title="CountDown: text, with days, tiles, ten seconds with a tip at the end; ShopCountDown until a moment">
        <CountDown timeOffset={3725} label="剩余支付时间 " timeTextStyle={{ color: theme.color.price }} />
        <CountDown timeOffset="180000" showTimeDays />
        <CountDown timeOffset={180000} showTimeDays groupFlag />
        <CountDown
          timeOffset={10}
          overHandler={() => tip('时间到')}
          timerName={globals.currentRouteName}
          endHandle={() => undefined}
        />
        <ShopCountDown until={soon} label="支付倒计时:" showTimeDays overHandler={() => tip('时间到')} />
      </Sample>
    </>
  );
};

const Fillers = () => (
  <>
    <Sample title="HintBar" wide>
      <HintBar text="仅支持jpg、jpeg、png、gif文件，最多上传10张，大小不超过5M" />
    </Sample>
    <Sample title="Notice: done, refused, waiting" wide>
      <Notice tone="good" icon="checkmark" title="订单提交成功！" text="您可在订单列表查看处理进度。" />
      <Notice tone="bad" icon="alert-circle-outline" title="审核未通过" text="请修改后重新提交" />
      <Notice tone="waiting" icon="time-outline" title="审核中" />
    </Sample>
    <Sample title="ZOEmpty" wide>
      <ZOEmpty desc="暂无商品" isToGoodsList emptyImg="cube-outline" />
    </Sample>
    <Sample title="SwipeRow: swipe to the left" wide>
      <SwipeRow
        actions={[
          { text: '设为默认', color: theme.color.textThird, onPress: () => tip('已设为默认') },
          { text: '删除', onPress: () => tip('已删除') },
        ]}
      >
        <View style={{ padding: theme.space.md, backgroundColor: theme.color.fill }}>
          <Text>张工 138****0018</Text>
          <Text>云南省昆明市盘龙区北京路延长线一号工地</Text>
        </View>
      </SwipeRow>
    </Sample>
    <Sample title="Gradient, ImgCode" row>
      <Gradient colors={theme.gradient} style={{ width: 120, height: 40, borderRadius: theme.radius.md }} />
      {Object.values(ImgCode).map((uri) => (
        <Image key={uri} source={{ uri }} style={{ width: 24, height: 24 }} />
      ))}
    </Sample>
  </>
);

export const Basics = () => (
  <>
    <Sample title="Header: plain; with its own arrow, title colour and right side" wide>
      <Header title="订单详情" />
      <Header
        title="会员中心"
        style={{ backgroundColor: theme.color.main }}
        titleStyle={{ color: theme.color.onMain }}
        imgStyle={{ tintColor: theme.color.onMain }}
        onLeftMenuPress={() => tip('返回')}
        renderRight={() => <Text style={{ color: theme.color.onMain }}>规则</Text>}
      />
    </Sample>
    <Sample title="SectionTitle">
      <SectionTitle title="热销商品" />
    </Sample>
    <Buttons />
    <Dialogs />
    <Choices />
    <Figures />
    <Fillers />
  </>
);
