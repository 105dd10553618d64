import type { ReaderRules } from './readerRules.types';

export const readerRules: ReaderRules = {
  // iPhones don't know the role "tab" and would read a tab like any text.
  tabRole: 'button',
  // They take these steps without being told, and would offer them again in a menu, under their English names.
  stepActions: [],
  readsGroupNames: false,
};
