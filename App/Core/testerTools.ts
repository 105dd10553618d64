import { lateList } from './lateList';

/** Functions that load the features' tools for testers. */
export const testerTools = lateList<() => Promise<unknown>>();
