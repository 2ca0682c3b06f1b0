/*
 * Lets the customer choose which notifications to get. Two sources meet here: watchPushPermission
 * reports through allow whether the phone shows any, and load fetches the shop's switches. The
 * switches appear only when both are there. Each Kind sends its own change, and the store moves
 * the switch at once and corrects it after a refusal.
 */
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import type { PushSwitches } from '../../../../api/messages/records';
import { isPushOn } from '../../../../api/messages/rules';
import { isIOS, theme } from '../../../../core/layout';
import { openPushSettings, watchPushPermission } from '../../../../platform/push';
import { Card } from '../../../../zokit/basic/card';
import { HintBar } from '../../../../zokit/basic/hint-bar';
import { FormItem, FormSelect, FormSwitch } from '../../../../zokit/form/form';
import { LoadFailed } from '../../../../zokit/page/load-failed';
import { Page } from '../../../../zokit/page/page';
import { page, useActions, usePage } from './actions';

/**
 * The order here is the order on the screen; each name is the field of PushSwitches that is read
 * and sent.
 */
const kinds: readonly (readonly [name: keyof PushSwitches, label: string])[] = [
  ['orderProgressRate', '订单进度通知'],
  ['returnOrderProgressRate', '退单进度通知'],
  ['distribution', '分销业务通知'],
  ['accountAssets', '账户资产通知'],
  ['accountSecurity', '账号安全通知'],
];

const ALL = '新消息通知';

/** Whether the phone shows anything at all, and the way to change that. */
const Permission = ({ isShow }: { isShow: boolean }) => {
  if (isShow) return <FormItem labelName={ALL} placeholder="已开启 可在设置-通知中关闭" />;
  // The switch has a fixed value of false: pressing it opens the phone's settings, and this row
  // changes when allow reports the new permission.
  return isIOS ? (
    <FormSelect label={ALL} placeholder="已关闭 点击开启" onPress={openPushSettings} />
  ) : (
    // Only the phone can turn it on.
    <FormSwitch label={ALL} value={false} onChange={openPushSettings} />
  );
};

const Kind = ({ name, label, isOn }: { name: keyof PushSwitches; label: string; isOn: boolean }) => {
  const { change } = useActions();
  // Kept by each row, so one waiting change doesn't lock the other switches.
  const [isBusy, setBusy] = useState(false);
  const flip = async (next: boolean) => {
    // Locked until change is through, going back included; otherwise a second flip could be
    // overwritten by the end of the first.
    setBusy(true);
    await change(name, next);
    setBusy(false);
  };
  return <FormSwitch label={label} value={isOn} disabled={isBusy} onChange={(next) => void flip(next)} />;
};

/** Which notifications the customer wants to get. */
export default page(
  () => {
    // isReady tells a load that brought nothing from one still running: without it, the failure
    // line would show before the first answer.
    const { isReady, isShow, pushState } = usePage(({ main }) => main);
    const { allow, load } = useActions();
    // What watchPushPermission returns is the effect's cleanup, so watching ends with the page.
    useEffect(() => watchPushPermission(allow), [allow]);
    return (
      <Page title="消息推送设置">
        <HintBar text="为了您的夜间休息，在22:00至7:00之间不会推送以下消息" style={styles.hint} textStyle={{ color: theme.color.mainDark }} />
        <ScrollView>
          <Card>
            <Permission isShow={isShow} />
          </Card>
          <Card>
            {isShow && isReady && !pushState ? <LoadFailed isLine onRetry={load} /> : null}
            {isShow && pushState
              ? kinds.map(([name, label]) => {
                  const isOn = isPushOn(pushState, name);
                  // Null means that the shop has no such switch for this customer, which differs
                  // from false, a switch that is off.
                  return isOn === null ? null : <Kind key={name} name={name} label={label} isOn={isOn} />;
                })
              : null}
          </Card>
        </ScrollView>
      </Page>
    );
  },
  ({ load }) => load(),
);

const styles = StyleSheet.create({
  hint: { backgroundColor: theme.color.mainLight },
});
