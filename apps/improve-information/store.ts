import type { Id } from '../../api/client';
import type { LoginResponse } from '../../api/login/records';
import { cache } from '../../core/cache';
import { config } from '../../core/config';
import { keepLogin } from '../../core/login-state';
import { msg } from '../../core/msg';
import { goTo, replaceWith } from '../../core/pages';
import { Action, Actor, Store, type ActionName } from '../../core/quorra';
import { storage } from '../../core/storage';
import { showRegisterModel } from '../../core/util';
import { emptyDetail, setArea, setDetailField, type AccountDetail, type Change } from '../../zokit/login-modal/actors';
import { detailProblem } from '../../zokit/login-modal/detail';
import { loginModalWebapi } from '../../zokit/login-modal/webapi';
import { Visit } from '../../zokit/page/visit';

/** What the page is for: the information is missing, waits for the audit, or was refused. */
type Occasion = 'completion' | 'submitted' | 'refused';

interface InformationState {
  /** Nothing until the device has read what it knows. The form's changes don't touch it. */
  occasion?: Occasion;
  rejectReason: string;
  customerDetail: AccountDetail;
}

const loaded: ActionName<{ customerId: string; record: LoginResponse | null }> = 'detail:customer';

/** Leaves out what the back-end knows nothing about. */
const given = (record: object = {}): object => Object.fromEntries(Object.entries(record).filter(([, value]) => value !== null));

function occasionOf({ checkState, customerDetail }: LoginResponse): Occasion {
  if (Number(checkState) !== 0) return 'refused';
  return customerDetail?.customerName ? 'submitted' : 'completion';
}

class ImproveInfoActor extends Actor<InformationState> {
  defaultState(): InformationState {
    return { occasion: undefined, rejectReason: '', customerDetail: emptyDetail };
  }

  @Action(loaded)
  load(state: InformationState, { customerId, record }: { customerId: string; record: LoginResponse | null }): InformationState {
    return {
      occasion: record ? occasionOf(record) : 'completion',
      rejectReason: record?.customerDetail?.rejectReason ?? '',
      // Fields that the form doesn't know go back as they came.
      customerDetail: { ...state.customerDetail, ...given(record?.customerDetail), customerId },
    };
  }

  @Action(setDetailField)
  set(state: InformationState, { field, value }: Change<AccountDetail>): InformationState {
    return { ...state, customerDetail: { ...state.customerDetail, [field]: value } };
  }

  @Action(setArea)
  area(state: InformationState, [provinceId = '', cityId = '', areaId = '']: readonly Id[]): InformationState {
    return { ...state, customerDetail: { ...state.customerDetail, provinceId, cityId, areaId } };
  }
}

const tip = (text: string): void => msg.emit('app:tip', text);

const wording = { name: '名称', phone: '手机号', end: '' };

export class ImproveInformationStore extends Store<ImproveInfoActor> {
  readonly visit = new Visit();

  bindActor() {
    return [new ImproveInfoActor()];
  }

  async init(customerId: string): Promise<void> {
    const record = await storage.getJson<LoginResponse>(cache.PENDING_AND_REFUSED);
    // What another customer left on the device is nobody else's business.
    this.dispatch(loaded, { customerId, record: record?.customerId === customerId ? record : null });
  }

  changeField(change: Change<AccountDetail>): void {
    this.dispatch(setDetailField, change);
  }

  getArea(codes: readonly Id[]): void {
    this.dispatch(setArea, codes);
  }

  async doPerfect(): Promise<void> {
    const { customerDetail } = this.state();
    const problem = detailProblem(customerDetail, wording);
    if (problem) {
      tip(problem);
      return;
    }
    const { code, message, context } = await this.visit.wait(loginModalWebapi.doPerfect(customerDetail));
    if (code !== config.SUCCESS_CODE) {
      tip(message);
      return;
    }
    storage.removeItem(cache.PENDING_AND_REFUSED).catch(() => undefined);
    if (context.isLoginFlag) {
      keepLogin(context).catch(() => undefined);
      tip('登录成功');
      goTo('Main');
    } else {
      tip('提交成功，将会尽快为您审核');
      replaceWith('ImproveResult');
    }
    showRegisterModel(context.couponResponse, !!context.isLoginFlag);
  }
}
