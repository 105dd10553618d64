export type Id = string | number;

export type Bilingual = { en: string; fr: string };

/** The union of an enumeration's values. */
export type ValueOf<Enumeration> = Enumeration[keyof Enumeration];
