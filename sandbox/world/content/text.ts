export type Language = 'en' | 'fr';

/** What members read, in both languages. */
export type Text = Record<Language, string>;

/** French puts blanks before some marks, which must not begin a line. */
export const holdMarks = (text: string) => text.replace(/ (?=[:»%$])|(?<=«) /g, '\u00a0');

/** The content service names its entries with 22 letters and digits; ours can still be read. */
export const entryId = (name: string) =>
  name
    .replace(/[^A-Za-z0-9]/g, '')
    .padEnd(22, '0')
    .slice(-22);
