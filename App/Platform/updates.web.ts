import type { CurrentUpdateLabel, WithUpdates } from './updates.types';

/** A browser has the newest version at each load. */
export const withUpdates: WithUpdates = () => (Root) => Root;

export const currentUpdateLabel: CurrentUpdateLabel = async () => null;
