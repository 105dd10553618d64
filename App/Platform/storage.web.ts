import { localEntries } from './localEntries';
import type { Storage } from './storage.types';

export const storage: Storage = localEntries('');
