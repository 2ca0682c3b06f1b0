/** "#" is a section, "##" a part of it, "-" an item, "--" a point of an item, "=" a heading without a number. */
export type Level = '#' | '##' | '-' | '--' | '=' | '';

export interface Paragraph {
  readonly level: Level;
  /** With its number. What stands between braces is highlighted. */
  readonly text: string;
}

const numbered = ['#', '##', '-', '--'] as const;

/** Writes a number from the counts of sections, parts, items and points so far. */
export type Numbering = Readonly<Record<(typeof numbered)[number], (...counts: number[]) => string>>;

/** Reads a legal text that is written one paragraph a line, each with the mark of its level in front, and numbers it. */
export function outline(text: string, numbering: Numbering): Paragraph[] {
  const counts = [0, 0, 0, 0];
  return text
    .trim()
    .split(/\n+/)
    .map((line) => {
      const [, mark = '', words = ''] = /^(#+|-+|=)? *(.*)$/.exec(line)!;
      const level = mark as Level;
      const depth = numbered.findIndex((one) => one === level);
      if (depth < 0) return { level, text: words };
      counts[depth]! += 1;
      counts.fill(0, depth + 1);
      const number = numbering[level as keyof Numbering](...counts);
      return { level, text: words.startsWith('{') ? `{${number}${words.slice(1)}` : number + words };
    });
}
