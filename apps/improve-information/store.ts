import type { Id } from '../../api/client';
import { regionOf } from '../../api/customers/rules';
import type { LoginResponse } from '../../api/login/records';
import { cache } from '../../core/cache';
import { tip } from '../../core/msg';
import { goTo, replaceWith } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { storage } from '../../core/storage';
import { showRegisterModel } from '../../core/util';
import { trimTexts } from '../../core/valid';
import { changed, emptyDetail, type AccountDetail, type Change } from '../../zokit/login-modal/actors';
import { logInAtOnce } from '../../zokit/login-modal/completion';
import { detailProblem } from '../../zokit/login-modal/detail';
import { auditWebapi } from '../../zokit/login-modal/webapi';

interface InformationState {
  /** The information is missing, waits for the audit, or was refused; nothing until the device has told what it knows. */
  occasion?: 'completion' | 'submitted' | 'refused';
  rejectReason: string;
  customerDetail: AccountDetail;
}

class ImproveInfoActor extends Actor<InformationState> {
  defaultState(): InformationState {
    return { occasion: undefined, rejectReason: '', customerDetail: emptyDetail };
  }
}

function occasionOf({ checkState, customerDetail }: LoginResponse): InformationState['occasion'] {
  if (Number(checkState) !== 0) return 'refused';
  return customerDetail?.customerName ? 'submitted' : 'completion';
}

const ignore = (): void => {};

const wording = { name: '名称', phone: '手机号', end: '' };

export class ImproveInformationStore extends Store<ImproveInfoActor> {
  bindActor() {
    return [new ImproveInfoActor()];
  }

  async init(customerId = ''): Promise<void> {
    // Who is let in by the page is also on the way out of it.
    if (this.state().occasion) return;
    const stored = await this.wait(storage.getJson<LoginResponse>(cache.PENDING_AND_REFUSED));
    // What another customer left on the device is nobody else's business.
    const record = stored?.customerId === customerId ? stored : undefined;
    this.set({
      occasion: record ? occasionOf(record) : 'completion',
      rejectReason: record?.customerDetail?.rejectReason ?? '',
      // Fields that the form doesn't know go back as they came.
      customerDetail: { ...emptyDetail, ...record?.customerDetail, customerId },
    });
  }

  changeField(change: Change<AccountDetail>): void {
    this.set({ customerDetail: { ...this.state().customerDetail, ...changed(change) } });
  }

  getArea(codes: readonly Id[]): void {
    this.set({ customerDetail: { ...this.state().customerDetail, ...regionOf(codes) } });
  }

  async doPerfect(): Promise<void> {
    const customerDetail = trimTexts(this.state().customerDetail);
    const problem = detailProblem(customerDetail, wording);
    if (problem) {
      tip(problem);
      return;
    }
    const answer = await this.send(auditWebapi.doPerfect(customerDetail));
    if (!answer) return;
    storage.removeItem(cache.PENDING_AND_REFUSED).catch(ignore);
    const record = answer.context?.isLoginFlag ? answer.context : undefined;
    tip(record ? '提交成功' : '提交成功，将会尽快为您审核');
    // Who has left the page only hears of it: that may be somebody else, who is logging in by now.
    this.ifOnTop(() => {
      if (record) {
        logInAtOnce(record, '登录成功');
        goTo('Main');
      } else {
        replaceWith('ImproveResult');
      }
      showRegisterModel(answer.context?.couponResponse, !!record);
    });
  }
}
