import { lateList } from './lateList';

/** What fetches the tools that features have for testers. */
export const testerTools = lateList<() => Promise<unknown>>();
