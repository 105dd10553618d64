import type { ReaderRules } from './readerRules.types';

export const readerRules: ReaderRules = {
  tabRole: 'tab',
  stepActions: [{ name: 'increment' }, { name: 'decrement' }],
  readsGroupNames: true,
};
