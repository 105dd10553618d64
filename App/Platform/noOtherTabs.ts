import type { Tabs } from './tabs.types';

const lastWork = new Map<string, Promise<unknown>>();

/** For an app that runs only once. Its own pieces of work still wait for each other. */
export const noOtherTabs: Tabs = {
  exclusively(name, work) {
    const earlier = lastWork.get(name) ?? Promise.resolve();
    const result = earlier.then(work, work);
    lastWork.set(name, result);
    return result;
  },
  tell: () => {},
  listen: () => () => {},
};
