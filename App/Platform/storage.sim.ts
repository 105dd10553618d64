import { localEntries } from './localEntries';
import type { Storage } from './storage.types';

/** The browser's app comes from the same address, so the phone keeps its entries apart. */
export const storage: Storage = localEntries('phone:');
