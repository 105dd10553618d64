import type { ComponentType } from 'react';
import { withFeatureEnabled } from '../Core/withFeatureEnabled';

/**
 * Activity and challenges stand in two generations, each on a service of its own, and a flag says which one a member sees.
 * The name is the screen's or the widget's own.
 */
export const ofGeneration = <Props extends object>(
  name: string,
  current: ComponentType<Props>,
  older: ComponentType<Props>,
): ComponentType<Props> =>
  withFeatureEnabled({
    memoizationKey: name,
    featureKey: 'terraDrivenWellness',
    enabled: current,
    default: older,
  });
