import { config } from '../../core/config';
import { Action, Actor, Store, type ActionName } from '../../core/quorra';
import { loginModalWebapi } from '../../zokit/login-modal/webapi';

interface AgreementState {
  /** HTML; nothing until the shop has answered. */
  agreementString?: string;
  hasFailed: boolean;
}

const getContent: ActionName<string> = 'agreement:getContent';
const failed: ActionName<boolean> = 'agreement:failed';

class RegisterAgreementActor extends Actor<AgreementState> {
  defaultState(): AgreementState {
    return { agreementString: undefined, hasFailed: false };
  }

  @Action(getContent)
  content(state: AgreementState, agreementString: string) {
    return { ...state, agreementString };
  }

  @Action(failed)
  fail(state: AgreementState, hasFailed: boolean) {
    return { ...state, hasFailed };
  }
}

export class RegisterAgreementStore extends Store<RegisterAgreementActor> {
  bindActor() {
    return [new RegisterAgreementActor()];
  }

  async init(): Promise<void> {
    this.dispatch(failed, false);
    const answer = await loginModalWebapi.fetchBaseConfig().catch(() => undefined);
    if (answer?.code === config.SUCCESS_CODE) this.dispatch(getContent, answer.context?.registerContent ?? '');
    else this.dispatch(failed, true);
  }
}
