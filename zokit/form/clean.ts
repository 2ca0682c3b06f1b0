/**
 * For numbers and codes, before they are tested or cut: people copy them with blanks and invisible marks, and some input
 * methods write wide digits and letters.
 */
export const cleanCode = (text: string): string => text.normalize('NFKC').replace(/[\s\p{Cf}]/gu, '');

/** For codes that only know large letters. */
export const cleanCapitals = (text: string): string => cleanCode(text).toUpperCase();

/** Where people write "12,5", a phone's keyboard for numbers has a comma and no point. */
const pointOf = (): string => ((1.5).toLocaleString().includes(',') ? '.' : '');

/** An amount or a count, also as "1,200". */
export const cleanNumber = (text: string): string =>
  cleanCode(text)
    .replace(/,(?=\d{3}(?!\d))/g, '')
    .replace(/,/g, pointOf);

/** A number of a fixed line, also as "(0512) 68000000". */
export const cleanPhone = (text: string): string => cleanCode(text).replace(/^\((\d+)\)/, '$1-');

/** A mobile number without China's own code. That of another country stays, and keeps the number from passing for one. */
export const cleanMobile = (text: string): string =>
  cleanCode(text)
    .replace(/[^\d+]/g, '')
    .replace(/(.)\++/g, '$1')
    .replace(/^(\+|00)?86(?=1)/, '');
