import { Actor, type AnyActor, SharedStore } from '../../core/quorra';

interface AttachedState {
  /** Addresses. */
  images: readonly string[];
  /** Pictures are on their way. */
  isUploading: boolean;
}

/** The pictures that go with a form. */
export class AttachedActor extends Actor<AttachedState> {
  defaultState(): AttachedState {
    return { images: [], isUploading: false };
  }
}

/** What pages do alike whose form takes pictures: see `Attachments` and `AttachedCard`. */
export abstract class AttachedStore<A extends AnyActor = never> extends SharedStore<AttachedActor, A> {
  addImage(address: string): void {
    this.common.set({ images: [...this.common.state().images, address] });
  }

  removeImage(place: number): void {
    this.common.set({ images: this.common.state().images.filter((_, other) => other !== place) });
  }

  setUploading(isUploading: boolean): void {
    this.common.set({ isUploading });
  }
}
