import type { Id } from '../../api/client';
import { tipped } from '../../core/page';

/**
 * Counts that were pressed on steppers and are not on the purchase list yet. They are written one after the other, of
 * those of the same goods only the last: overtaking each other, they would leave an old count.
 */
export class PressedCounts {
  readonly #counts = new Map<string, number>();
  #writing: Promise<void> | undefined;

  /** `write` answers false if the outcome is not known: the count then waits for the next `deliver`. */
  constructor(private readonly write: (skuId: string, count: number) => Promise<unknown>) {}

  /** What is shown until it is written. */
  of(skuId: Id): number | undefined {
    return this.#counts.get(String(skuId));
  }

  get isEmpty(): boolean {
    return !this.#counts.size;
  }

  press(skuId: Id, count: number): void {
    this.#counts.set(String(skuId), count);
  }

  /** The count is on the list, or will never be. */
  forget(skuId: Id, count: number): void {
    if (this.of(skuId) === count) this.#counts.delete(String(skuId));
  }

  /** Of goods that are gone, or all: of a list that is somebody else's by now. */
  drop(skuIds: readonly Id[] = [...this.#counts.keys()]): void {
    for (const skuId of skuIds) this.#counts.delete(String(skuId));
  }

  /** Writes all there are, those pressed meanwhile included. Answers whether none is left. */
  async deliver(): Promise<boolean> {
    this.#writing ??= this.#writeAll().finally(() => {
      this.#writing = undefined;
    });
    await this.#writing;
    return this.isEmpty;
  }

  async #writeAll(): Promise<void> {
    const tried = new Map<string, number>();
    for (let next; (next = [...this.#counts].find(([skuId, count]) => tried.get(skuId) !== count)); ) {
      const [skuId, count] = next;
      tried.set(skuId, count);
      if ((await this.write(skuId, count).catch(tipped)) === false) continue;
      this.forget(skuId, count);
      // The same number may be pressed once more.
      tried.delete(skuId);
    }
  }
}
