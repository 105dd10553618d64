import type { ComponentType } from 'react';

export type UpdatePolicy = {
  checkFrequency: 'ON_APP_RESUME';
  installMode: 'ON_NEXT_RESTART';
  mandatoryInstallMode: 'ON_NEXT_SUSPEND';
  minimumBackgroundDuration: number;
};

/** Over-the-air updates: wraps the root component so that it looks for new versions. */
export type WithUpdates = (
  policy: UpdatePolicy,
) => <Props extends object>(Root: ComponentType<Props>) => ComponentType<Props>;

/** Names the update that runs; null while the app is as it was installed. */
export type CurrentUpdateLabel = () => Promise<string | null>;
