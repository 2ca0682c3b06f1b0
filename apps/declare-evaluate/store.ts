import type { Id } from '../../api/client';
import { transportPlanController as trucks } from '../../api/declarations/operations';
import type { TransportPlanVO } from '../../api/declarations/records';
import { goTo } from '../../core/pages';
import { Actor } from '../../core/quorra';
import { optional } from '../../core/visit';
import { AttachedActor, AttachedStore } from '../../zokit/form/attached-store';

interface EvaluateState {
  transport?: TransportPlanVO;
  stars: { attitude: number; coordination: number; security: number };
  /** What was typed; until then the truck keeps the words that it has. */
  remark?: string;
}

class EvaluateActor extends Actor<EvaluateState> {
  defaultState(): EvaluateState {
    return { transport: undefined, stars: { attitude: 5, coordination: 5, security: 5 }, remark: undefined };
  }
}

export class DeclareEvaluateStore extends AttachedStore<EvaluateActor> {
  bindActor() {
    return [new AttachedActor(), new EvaluateActor()];
  }

  async init(transportId: Id = ''): Promise<boolean> {
    const transport = (await this.read(trucks.findById.ask(transportId)))?.transportPlanVO;
    this.set({ transport });
    return !!transport;
  }

  changeStars(change: Partial<EvaluateState['stars']>): void {
    this.set({ stars: { ...this.state().stars, ...change } });
  }

  changeRemark(remark: string): void {
    this.set({ remark });
  }

  /** Leads back to the trucks that this one was chosen from. */
  async addEvaluate(): Promise<void> {
    const { transport, stars, remark, images } = this.state();
    if (!transport) return;
    const request = { transportId: transport.transportId, ...stars, remark: remark ?? transport.remark, enclose: images.join(',') };
    if (!(await this.send(trucks.edit.ask(request))) && !(await this.isRated(transport))) return;
    this.whenOnTop(() => goTo('DeclareTransport', {}));
  }

  /** An answer that was lost may have been a yes, after which every other one is a no. */
  private async isRated({ transportId, attitude }: TransportPlanVO): Promise<boolean> {
    if (attitude) return false;
    const found = await this.ask(trucks.findById.ask(transportId), optional);
    return !!found?.context?.transportPlanVO?.attitude;
  }
}
