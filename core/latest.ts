/**
 * For questions of which only the last one's answer counts:
 *
 *   private readonly loads = latest();
 *   …
 *   const isLast = this.loads();
 *   const order = await this.read(…);
 *   if (!isLast()) return;
 */
export function latest(): () => () => boolean {
  let turn = 0;
  return () => {
    const own = ++turn;
    return () => own === turn;
  };
}
