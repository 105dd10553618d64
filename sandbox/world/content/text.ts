export type Language = 'en' | 'fr';

/** A text for members, in both languages. */
export type Text = Record<Language, string>;

/** In French, some punctuation has a space before it. A non-breaking space keeps both on the same line. */
export const holdMarks = (text: string) => text.replace(/ (?=[:»%$])|(?<=«) /g, '\u00a0');

/** Ids in the content service have 22 letters and digits. Ours contain the name, so that they are readable. */
export const entryId = (name: string) =>
  name
    .replace(/[^A-Za-z0-9]/g, '')
    .padEnd(22, '0')
    .slice(-22);
