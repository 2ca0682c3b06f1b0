import type { Id } from '../../api/client';
import { customerBaseController } from '../../api/customers/operations';
import type { CompletionReward, CustomerBaseInfoResponse } from '../../api/customers/records';
import { hasToldAll, regionOf } from '../../api/customers/rules';
import { tip } from '../../core/msg';
import { goTo } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { FormRegexUtil, trimTexts } from '../../core/valid';
import { optional } from '../../core/visit';
import { ownChanges } from '../../zokit/form/changes';
import { readStored } from '../../zokit/form/stored';
import { Confirm } from '../../zokit/overlay/dialog';

interface UserInfoState {
  /** As loaded, with what has been changed since. */
  userInfo: CustomerBaseInfoResponse;
  growthValues: CompletionReward;
  /** Something was missing when the page was opened: only who completes the information is rewarded. */
  isIncomplete: boolean;
}

class UserInfoActor extends Actor<UserInfoState> {
  defaultState(): UserInfoState {
    return { userInfo: { customerId: '', customerAccount: '' }, growthValues: {}, isIncomplete: false };
  }
}

export class UserInfoStore extends Store<UserInfoActor> {
  private readonly changes = ownChanges<CustomerBaseInfoResponse>(['provinceId', 'cityId', 'areaId', 'customerAddress']);

  bindActor() {
    return [new UserInfoActor()];
  }

  async init(): Promise<boolean> {
    void this.loadReward();
    const userInfo = await this.read(customerBaseController.findCustomerBaseInfo.ask());
    if (!userInfo) return false;
    this.set({ userInfo: this.changes.over(userInfo), isIncomplete: !hasToldAll(userInfo) });
    return true;
  }

  private async loadReward(): Promise<void> {
    const growthValues = await this.read(customerBaseController.getGrowthValueAndPoint.ask(), optional);
    if (growthValues) this.set({ growthValues });
  }

  setUserInfo(change: Partial<CustomerBaseInfoResponse>): void {
    this.set({ userInfo: this.changes.add(this.state().userInfo, change) });
  }

  setArea(codes: readonly Id[]): void {
    this.setUserInfo(regionOf(codes));
  }

  async updateUserInfo(): Promise<void> {
    if (!isComplete(trimTexts(this.state().userInfo))) return;
    const stored = await readStored(customerBaseController.findCustomerBaseInfo.ask);
    if (!stored) return;
    const userInfo = trimTexts(this.changes.over(stored));
    if (!(await this.send(customerBaseController.updateCustomerBaseInfo.ask(userInfo)))) return;
    this.changes.saved();
    tip('操作成功！');
    const { growthValues, isIncomplete } = this.state();
    this.set({ userInfo: this.changes.over(userInfo), isIncomplete: !hasToldAll(userInfo) });
    const reward = rewardText(growthValues);
    if (!reward || !isIncomplete || !hasToldAll(userInfo)) return;
    this.ifOnTop(() => Confirm({ title: '您已完善账户信息', text: reward, okText: '去看看', okFn: () => goTo('UserCenter') }));
  }
}

/** Tells the customer of the first thing that is missing or wrong. */
function isComplete({ customerName = '', contactName = '', contactPhone, provinceId, customerAddress = '' }: CustomerBaseInfoResponse): boolean {
  const name = { required: true, minLength: 2, maxLength: 15 };
  if (!FormRegexUtil(customerName, '客户名称', name) || !FormRegexUtil(contactName, '联系人', name)) return false;
  if (!FormRegexUtil(contactPhone, '联系电话', { required: true, regexType: 'mobile' })) return false;
  const problem = addressProblem(!!provinceId, customerAddress);
  if (problem) tip(problem);
  return !problem;
}

/** Region and address go together or not at all. */
function addressProblem(hasRegion: boolean, address: string): string | undefined {
  if (!hasRegion) return address ? '请填写所在地区！' : undefined;
  if (!address) return '请填写详细地址！';
  return address.length < 5 || address.length > 60 ? '地址长度为5-60个字符！' : undefined;
}

/** Empty when nothing is offered. */
function rewardText({ growthFlag, growthValue = 0, pointFlag, point = 0 }: CompletionReward): string {
  const growth = growthFlag && growthValue > 0 ? `${growthValue}成长值 ` : '';
  return growth + (pointFlag && point > 0 ? `${point}积分即将到账` : '');
}
