import { umengConfigController } from '../../../../api/messages/operations';
import type { PushSwitches } from '../../../../api/messages/records';
import { tip } from '../../../../core/msg';
import { part, reducerPage } from '../../../../core/reducer-page';
import { optional } from '../../../../core/visit';

interface PushSettingState {
  isReady: boolean;
  /** The phone shows the client's notifications. */
  isShow: boolean;
  /** What the customer wants to hear of; null where it could not be had. */
  pushState: PushSwitches | null;
}

const initial: PushSettingState = { isReady: false, isShow: false, pushState: null };

const settingPage = reducerPage('MessagePushSetting', {
  main: part(initial, {
    flip(state, change: PushSwitches) {
      Object.assign(state.pushState!, change);
    },
  }),
});

export const { page, usePage, useActions } = settingPage.actions((run) => ({
  allow: (isShow: boolean) => run.commonChange('main.isShow', isShow),

  async load(): Promise<boolean> {
    const found = await run.read(umengConfigController.getConfigDetail.ask());
    run.init({ main: { pushState: found?.pushCustomerEnableVO ?? null } });
    return !!found;
  },

  /** Moves at once, and back again if the shop refuses. */
  async change(name: keyof PushSwitches, isOn: boolean): Promise<void> {
    run.flip({ [name]: isOn ? 1 : 0 });
    if (await run.wait(run.send(umengConfigController.modifyConfig.ask({ [name]: isOn ? 1 : 0 })))) return tip('操作成功');
    // Only the answer may have been lost.
    const stored = await run.read(umengConfigController.getConfigDetail.ask(), optional);
    run.flip({ [name]: stored?.pushCustomerEnableVO?.[name] ?? (isOn ? 0 : 1) });
  },
}));
