import type { CurrentUpdateLabel, WithUpdates } from './updates.types';

/** Browsers load the newest version every time. */
export const withUpdates: WithUpdates = () => (Root) => Root;

export const currentUpdateLabel: CurrentUpdateLabel = async () => null;
