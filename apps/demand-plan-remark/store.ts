import type { RequirementOrder } from '../../api/orders/projects';
import { requireEvaluateController as evaluations } from '../../api/plans/operations';
import type { RequireEvaluateVO } from '../../api/plans/records';
import { config } from '../../core/config';
import { tip } from '../../core/msg';
import { goTo } from '../../core/pages';
import { Actor } from '../../core/quorra';
import { optional, untold } from '../../core/visit';
import { AttachedActor, AttachedStore } from '../../zokit/form/attached-store';

interface RemarkState {
  /** Scores are 0 until they are given. */
  remark: Omit<RequireEvaluateVO, 'encloses'>;
}

class RemarkActor extends Actor<RemarkState> {
  defaultState(): RemarkState {
    return { remark: { requireCode: '', orderCode: '', timeliness: 0, speciality: 0, quality: 0, content: '' } };
  }
}

/** What must be there, in the order in which it is asked for. */
const needed = [
  ['timeliness', '运输时效'],
  ['speciality', '运输专业性'],
  ['quality', '运输人员素质'],
  ['content', '评价内容'],
] as const;

export class DemandPlanRemarkStore extends AttachedStore<RemarkActor> {
  bindActor() {
    return [new AttachedActor(), new RemarkActor()];
  }

  init(item?: Pick<RequirementOrder, 'requireId' | 'oid'> | null): void {
    this.setRemarkItem({ requireCode: item?.requireId ?? '', orderCode: item?.oid ?? '' });
  }

  setRemarkItem(change: Partial<RemarkState['remark']>): void {
    this.set({ remark: { ...this.state().remark, ...change } });
  }

  async submitRemark(): Promise<void> {
    const { remark, images } = this.state();
    const missing = needed.find(([field]) => !remark[field]);
    if (missing) return tip(`${missing[1]}不能为空`);
    const { requireCode, orderCode } = remark;
    const answer = await this.send(evaluations.add.ask({ ...remark, encloses: images.join(',') }), untold);
    if (answer?.code !== config.SUCCESS_CODE && !(await this.isThere())) return tip('评价失败！');
    tip('评价成功！');
    this.ifOnTop(() => goTo('DemandRemarkDetail', { requireCode, orderCode }));
  }

  /** An answer that was lost may have been a yes, after which every other one is a no. */
  private async isThere(): Promise<boolean> {
    const { requireCode, content } = this.state().remark;
    const answer = await this.send(evaluations.findByRequire.ask(requireCode), optional);
    return answer?.context?.requireEvaluateVO?.content === content;
  }
}
