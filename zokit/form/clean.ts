/**
 * For numbers and codes, before they are tested or cut: people copy them with blanks and invisible marks, and some input
 * methods write wide digits and letters.
 */
export const cleanCode = (text: string): string => text.normalize('NFKC').replace(/[\s\p{Cf}]/gu, '');
