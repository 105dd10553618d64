export type Id = string | number;

export type Bilingual = { en: string; fr: string };

/** The texts that an enumeration stands for. */
export type ValueOf<Enumeration> = Enumeration[keyof Enumeration];
