import type { ComponentType } from 'react';

export type UpdatePolicy = {
  checkFrequency: 'ON_APP_RESUME';
  installMode: 'ON_NEXT_RESTART';
  mandatoryInstallMode: 'ON_NEXT_SUSPEND';
  minimumBackgroundDuration: number;
};

/** Updates without an app store: wraps the root component so that it looks for new versions. */
export type WithUpdates = (
  policy: UpdatePolicy,
) => <Props extends object>(Root: ComponentType<Props>) => ComponentType<Props>;

/** The name of the running update, or null if the installed version is running. */
export type CurrentUpdateLabel = () => Promise<string | null>;
