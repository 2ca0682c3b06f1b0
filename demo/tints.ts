/** The colours that pictures can have, by the number in their names. The first eight go round among goods without a colour of their own. */
export const tints = [
  '#e8590c', '#1971c2', '#2f9e44', '#c2255c', '#5f3dc4', '#0c8599', '#f08c00', '#495057',
  '#e4e9ef', '#ced4da', '#868e96', '#b5523b', '#ecdcb4', '#5c940d', '#4dabf7', '#2b2f36',
] as const;

const ANY = 8;

const named: Readonly<Record<string, number>> = {
  深灰: 7, 白色: 8, 浅灰: 9, 灰色: 10, 中灰: 10, 砖红: 11, 米白: 12, 米黄: 12, 草绿: 13, 绿色: 2, 天蓝: 14, 黑色: 15,
};

/** The number of a colour by its name, else one that goes with the number given. */
export const tintOf = (colour: string | undefined, number: number): number => named[colour ?? ''] ?? number % ANY;
