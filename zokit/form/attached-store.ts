import { Actor, Store } from '../../core/quorra';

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
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- as in the framework: only `any` fits every actor
export abstract class AttachedStore<A extends Actor<any> = never> extends Store<AttachedActor | A> {
  /** This store as far as it is known here. */
  private readonly attached = this as unknown as Store<AttachedActor>;

  addImage(address: string): void {
    this.attached.set({ images: [...this.attached.state().images, address] });
  }

  removeImage(place: number): void {
    this.attached.set({ images: this.attached.state().images.filter((_, other) => other !== place) });
  }

  setUploading(isUploading: boolean): void {
    this.attached.set({ isUploading });
  }
}
