import type { Id } from '../../api/client';
import { transportPlanController as trucks } from '../../api/declarations/operations';
import type { TransportPlanVO, TransportRating } from '../../api/declarations/records';
import { sameId } from '../../api/ids';
import { isThere, once } from '../../core/once';
import { goTo } from '../../core/pages';
import { Actor } from '../../core/quorra';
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
  private readonly rate = once(this, {
    list: async (ask) => {
      const found = await ask(() => trucks.findById.ask(this.state().transport?.transportId ?? ''));
      return found && (found.context?.transportPlanVO ? [found.context.transportPlanVO] : []);
    },
    isIt: (one, sent: TransportRating) =>
      (['attitude', 'coordination', 'security'] as const).every((name) => sameId(one[name], sent[name])) && (one.remark ?? '') === (sent.remark ?? ''),
  });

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
    if (!isThere(await this.rate(request, () => trucks.edit.ask(request)))) return;
    this.whenOnTop(() => goTo('DeclareTransport', {}));
  }
}
