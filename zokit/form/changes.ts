/**
 * What the user has set in a form since its page opened, as a record of its own: shown is what was loaded with it on top, sent
 * what is stored by then with it on top. So what was changed elsewhere meanwhile stays. Fields that only mean something
 * `together`, as the parts of an address, go along with each other:
 *
 *   private readonly changes = ownChanges<Address>(['cityId', 'street']);
 *   …
 *   this.set({ address: this.changes.over(loaded) });
 *   this.set({ address: this.changes.add(this.state().address, { street }) });
 *   const stored = await readStored(() => addresses.findById.ask(id));
 *   if (stored) await this.send(addresses.update.ask(this.changes.over(stored)));
 */
export function ownChanges<T extends object>(...together: readonly (readonly (keyof T)[])[]) {
  let changes: Partial<T> = {};
  let sent = changes;
  return {
    /** Answers the record to show from now on. */
    add(shown: T, change: Partial<T>): T {
      const next = { ...shown, ...change };
      const along = together.filter((fields) => fields.some((field) => field in change)).flat();
      changes = { ...changes, ...change, ...(Object.fromEntries(along.map((field) => [field, next[field]])) as Partial<T>) };
      return next;
    },
    over(record: T): T {
      sent = changes;
      return { ...record, ...changes };
    },
    /**
     * For a page that stays: what `over` answered last is stored, and no change any more, so that it can be changed elsewhere.
     * Where more has been set since, all of it stays a change.
     */
    saved(): void {
      if (changes === sent) changes = {};
    },
  };
}
