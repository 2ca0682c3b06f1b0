declare global {
  interface Date {
    /** The date by a pattern of runs of y, M, d, h, m, s, q (quarter) and S (milliseconds), as "yyyy-MM-dd". */
    Format(pattern: string): string;
  }
}

function format(this: Date, pattern: string): string {
  const fields = {
    M: this.getMonth() + 1,
    d: this.getDate(),
    h: this.getHours(),
    m: this.getMinutes(),
    s: this.getSeconds(),
    q: Math.floor(this.getMonth() / 3) + 1,
  };
  let text = pattern.replace(/y+/, (run) => String(this.getFullYear()).slice(-run.length));
  for (const [letter, value] of Object.entries(fields)) {
    text = text.replace(new RegExp(`${letter}+`), (run) => String(value).padStart(run.length > 1 ? 2 : 1, '0'));
  }
  return text.replace('S', String(this.getMilliseconds()));
}

Object.defineProperty(Date.prototype, 'Format', { value: format, configurable: true, writable: true });

export {};
