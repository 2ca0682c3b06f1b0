/*
 * Gives a page its material sharing: the store hands its own means to wait, send and keep state to
 * materialSharing, along with the request that counts a share.
 */
import { distributionGoodsMatterController } from '../../api/distribution/operations';
import { Actor, Store } from '../../core/quorra';
import { initialSharing, materialSharing, type SharingState } from '../../zokit/materials/sharing';

class GraphicMaterialActor extends Actor<SharingState> {
  defaultState() {
    return initialSharing;
  }
}

export class GraphicMaterialStore extends Store<GraphicMaterialActor> {
  readonly sharing = materialSharing({
    wait: this.wait,
    send: this.send,
    ifOnTop: this.ifOnTop,
    // Read anew at each call, not copied while the store is built.
    state: () => this.state(),
    set: (fields) => this.set(fields),
    countShare: (id) => distributionGoodsMatterController.countShare.ask({ id }),
    chooseForFriend: '请选择分享的图片',
  });

  bindActor() {
    return [new GraphicMaterialActor()];
  }
}
