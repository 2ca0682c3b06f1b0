import type { Id } from '../../api/client';
import { sameId } from '../../api/ids';
import { returnOrderBaseController } from '../../api/returns/operations';
import type { ReturnLogisticsVO } from '../../api/returns/records';
import { findShopTime } from '../../core/ask-shop-time';
import { tip } from '../../core/msg';
import { isDone, isThere, once } from '../../core/once';
import { goBack, goTo } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { shopNow } from '../../core/shop-time';
import { formatDate, formatDay } from '../../core/util';
import { FormRegexUtil, ValidConst } from '../../core/valid';
import { logisticsDraft, type LogisticsForm } from '../../zokit/returns/logistics-draft';

class LogisticsActor extends Actor<{ form: LogisticsForm }> {
  defaultState() {
    return { form: { expressName: '', expressCode: '', logisticsNo: '', time: 0 } };
  }
}

export class LogisticsInputStore extends Store<LogisticsActor> {
  private rid: Id = '';
  private readonly deliver = once(this, {
    list: async (ask) => {
      const found = await ask(() => returnOrderBaseController.returnLogistics.ask(this.rid));
      return found && (found.context ? [found.context] : []);
    },
    mayRefuse: true,
    isIt: (one, sent: ReturnLogisticsVO) => sameId(one.no, sent.no) && one.company === sent.company && formatDay(one.createTime) === formatDay(sent.createTime),
  });

  bindActor() {
    return [new LogisticsActor()];
  }

  async open(rid: Id = ''): Promise<void> {
    await this.wait(findShopTime());
    this.changeForm({ time: shopNow() });
    await this.init(rid);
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
    this.rid = rid;
    const slip = { code, company, no, createTime: formatDate(time) };
    const sent = await this.deliver(slip, () => returnOrderBaseController.deliver.ask(slip, rid));
    if (!isThere(sent)) return;
    if (isDone(sent)) tip('添加成功');
    this.ifOnTop(goBack);
  }
}
