import { localEntries } from './localEntries';
import type { Storage } from './storage.types';

/** The app for browsers has the same address, so the phone's entries are kept separate. */
export const storage: Storage = localEntries('phone:');
