import { localEntries } from './localEntries';
import type { Storage } from './storage.types';

/** The page with all components has the same address as the app, so its entries are kept separate. */
export const storage: Storage = localEntries('kit:');
