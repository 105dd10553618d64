import { localEntries } from './localEntries';
import type { Storage } from './storage.types';

/** The app comes from the same address, and must not meet the settings of the page that shows the kit. */
export const storage: Storage = localEntries('kit:');
