import { sameId } from '../../api/ids';
import type { RequirementOrder } from '../../api/orders/projects';
import { requireEvaluateController as evaluations } from '../../api/plans/operations';
import type { RequireEvaluateVO } from '../../api/plans/records';
import { tip } from '../../core/msg';
import { isDone, isThere, once } from '../../core/once';
import { goTo } from '../../core/pages';
import { Actor } from '../../core/quorra';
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
  private readonly evaluate = once(this, {
    list: async (ask) => {
      const found = await ask(() => evaluations.findByRequire.ask(this.state().remark.requireCode));
      return found && (found.context?.requireEvaluateVO ? [found.context.requireEvaluateVO] : []);
    },
    mayRefuse: true,
    isIt: (one, sent: RequireEvaluateVO) => needed.every(([field]) => sameId(one[field], sent[field])),
  });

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
    const evaluation = { ...remark, encloses: images.join(',') };
    const sent = await this.evaluate(evaluation, () => evaluations.add.ask(evaluation), { codes: 'all' });
    if (sent.outcome === 'refused') tip('评价失败！');
    if (!isThere(sent)) return;
    if (isDone(sent)) tip('评价成功！');
    this.ifOnTop(() => goTo('DemandRemarkDetail', { requireCode, orderCode }));
  }
}
