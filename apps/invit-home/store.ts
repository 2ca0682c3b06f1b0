import { distributionController, distributionMiniProgramController, inviteCustomerRecordController } from '../../api/distribution/operations';
import type { InviteCustomerRecordVO } from '../../api/distribution/performance';
import type { DistributionSettingSimVO, DistributionSettingVO } from '../../api/distribution/records';
import type { Page } from '../../api/page';
import { config } from '../../core/config';
import type { ResponseEnvelope } from '../../core/fetch';
import { globals } from '../../core/globals';
import { isDistributor } from '../../core/login-state';
import { tip } from '../../core/msg';
import { Actor, Store } from '../../core/quorra';
import { type AskOptions, optional } from '../../core/visit';
import { NO_CODE } from '../../zokit/share/poster';
import { usable } from './offers';

interface InvitHomeState {
  /** In full, if the programme has anything to offer here. */
  setting: DistributionSettingVO | null;
  /** In short. */
  dSetting: DistributionSettingSimVO | null;
  detailVisible: boolean;
  invitPop: boolean;
  /** Address of the code's picture. */
  inviteCode: string;
  /** Unknown until the list has told. */
  totalNum: number | null;
}

class InvitHomeActor extends Actor<InvitHomeState> {
  defaultState(): InvitHomeState {
    return { setting: null, dSetting: null, detailVisible: false, invitPop: false, inviteCode: '', totalNum: null };
  }
}

export class InvitHomeStore extends Store<InvitHomeActor> {
  private isLoaded = false;

  bindActor() {
    return [new InvitHomeActor()];
  }

  /** The page does without pictures and rules; whoever asks for them has them loaded once more. */
  async init(options?: AskOptions): Promise<void> {
    const [setting, short] = await Promise.all([
      this.ask(inviteCustomerRecordController.getDistributionSetting.ask(), options),
      this.ask(distributionController.getSettingAndInvitor.ask(), options),
    ]);
    this.isLoaded = !!setting && !!short;
    this.set({ setting: usable(setting?.context, isDistributor()), dSetting: short?.context?.distributionSettingSimVO ?? null });
  }

  async openDetailLayout(): Promise<void> {
    if (!this.isLoaded) await this.init();
    if (this.isLoaded) this.set({ detailVisible: true });
  }

  closeDetailLayout(): void {
    this.set({ detailVisible: false });
  }

  /** Every poster gets a code of its own. */
  async openInvitLayout(): Promise<void> {
    const { customerId: inviteeId } = globals;
    const [answer] = await Promise.all([
      inviteeId ? this.ask(distributionMiniProgramController.distributionMiniProgramQrCode.ask({ tag: 'register', inviteeId }), optional) : null,
      this.isLoaded ? null : this.init(optional),
    ]);
    if (answer) this.set({ inviteCode: answer.context ?? '', invitPop: true });
    else tip(NO_CODE);
  }

  closeInvitLayout(): void {
    this.set({ invitPop: false });
  }

  /** Gets each answer of the list, refusals too. */
  fetchFriends({ code, context }: ResponseEnvelope<Page<InviteCustomerRecordVO> | undefined>): void {
    if (code === config.SUCCESS_CODE) this.set({ totalNum: context?.totalElements ?? 0 });
  }
}
