import type { Id } from '../../api/client';
import { sameId } from '../../api/ids';
import { returnOrderBaseController } from '../../api/returns/operations';
import { tip } from '../../core/msg';
import { goBack, goTo } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { shopNow } from '../../core/shop-time';
import { formatDate } from '../../core/util';
import { FormRegexUtil, ValidConst } from '../../core/valid';
import { optional } from '../../core/visit';
import { logisticsDraft, type LogisticsForm } from '../../zokit/returns/logistics-draft';

class LogisticsActor extends Actor<{ form: LogisticsForm }> {
  defaultState() {
    return { form: { expressName: '', expressCode: '', logisticsNo: '', time: shopNow() } };
  }
}

export class LogisticsInputStore extends Store<LogisticsActor> {
  bindActor() {
    return [new LogisticsActor()];
  }

  /** At the start, and back from the carriers. What was filled in for another return is no longer needed. */
  async init(rid: Id = ''): Promise<void> {
    const { rid: owner, ...form } = (await this.wait(logisticsDraft.read())) ?? {};
    await logisticsDraft.remove();
    if (sameId(owner, rid)) this.changeForm(form);
  }

  changeForm(fields: Partial<LogisticsForm>): void {
    this.set({ form: { ...this.state().form, ...fields } });
  }

  async chooseCompany(rid: Id, storeId?: Id): Promise<void> {
    await logisticsDraft.write({ ...this.state().form, rid });
    this.ifOnTop(() => goTo('LogisticsSelect', { storeId }));
  }

  async save(rid: Id): Promise<void> {
    const { expressName: company, expressCode: code, logisticsNo, time } = this.state().form;
    // Nobody sees a blank that was copied along.
    const no = logisticsNo.trim();
    if (!FormRegexUtil(company, '物流公司', { required: true }) || !FormRegexUtil(no, '物流单号', { required: true })) return;
    if (!ValidConst.logisticsNo.test(no)) return tip('请输入正确的物流单号！');
    const request = () => returnOrderBaseController.deliver.ask({ code, company, no, createTime: formatDate(time) }, rid);
    if (!(await this.sendOnce(request, () => this.isThere(rid, no)))) return;
    tip('添加成功');
    this.ifOnTop(goBack);
  }

  private async isThere(rid: Id, no: string): Promise<boolean> {
    const answer = await this.send(returnOrderBaseController.returnLogistics.ask(rid), optional);
    return answer?.context?.no === no;
  }
}
