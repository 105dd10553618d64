import type { Tabs } from './tabs.types';

const lastWork = new Map<string, Promise<unknown>>();

/** For platforms on which the app runs only once. Its own tasks still wait for each other. */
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
