type Load = () => Promise<void>;

/** A page's parts that could not be had. Any retry on the page, whichever part it stands in, asks for all of them again. */
export class MissingParts {
  private loads = new Set<Load>();

  /** Takes the load that has failed, or came through. */
  tell(load: Load, isMissing: boolean): void {
    if (isMissing) this.loads.add(load);
    else this.loads.delete(load);
  }

  readonly ask = async (): Promise<void> => {
    const loads = [...this.loads];
    this.loads.clear();
    await Promise.all(loads.map((load) => load()));
  };
}
