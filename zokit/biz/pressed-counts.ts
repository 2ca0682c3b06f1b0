import type { Id } from '../../api/client';
import { tipped } from '../../core/page';

/**
 * Counts that were pressed on steppers and are not on the purchase list yet. They are written one after the other, of
 * those of the same goods only the last: overtaking each other, they would leave an old count.
 */
export class PressedCounts {
  readonly #counts = new Map<string, number>();
  #writing: Promise<void> | undefined;

  constructor(private readonly write: (skuId: string, count: number) => Promise<unknown>) {}

  /** What is shown until it is written. */
  of(skuId: Id): number | undefined {
    return this.#counts.get(String(skuId));
  }

  press(skuId: Id, count: number): void {
    this.#counts.set(String(skuId), count);
  }

  /** The count is on the list, or will never be. */
  forget(skuId: Id, count: number): void {
    if (this.of(skuId) === count) this.#counts.delete(String(skuId));
  }

  /** Writes all there are, those pressed meanwhile included. */
  deliver(): Promise<void> {
    this.#writing ??= this.#writeAll().finally(() => {
      this.#writing = undefined;
    });
    return this.#writing;
  }

  async #writeAll(): Promise<void> {
    for (let next; (next = [...this.#counts][0]); ) {
      const [skuId, count] = next;
      await this.write(skuId, count).catch(tipped);
      this.forget(skuId, count);
    }
  }
}
