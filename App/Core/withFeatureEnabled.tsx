import type { ComponentType } from 'react';
import { useAppSelector } from '../Store/hooks';
import type { FeatureName } from './state/features';

type Options<Props> = {
  memoizationKey: string;
  featureKey?: FeatureName;
  enabled: ComponentType<Props>;
  default: ComponentType<Props>;
};

const chosen = new Map<string, unknown>();

/**
 * Makes a component that draws `enabled` while a flag is on, and `default` while it is off. The result is cached by
 * `memoizationKey` alone, so that a screen stays the same component. Use each key only once: a second call with the
 * same key returns the first component, whatever its other arguments are.
 */
export function withFeatureEnabled<Props extends object>({
  memoizationKey,
  featureKey,
  enabled: Enabled,
  default: Default,
}: Options<Props>): ComponentType<Props> {
  if (!memoizationKey) throw new Error('withFeatureEnabled: memoizationKey is required');
  const key = String(memoizationKey);

  if (!chosen.has(key)) {
    // biome-ignore lint/correctness/noComponentHookFactories: created once for each key and cached
    const Switched = (props: Props) => {
      const isOn = useAppSelector((state) => Boolean(featureKey && state.features[featureKey]));
      return isOn ? <Enabled {...props} /> : <Default {...props} />;
    };
    chosen.set(key, featureKey ? Switched : Default);
  }
  return chosen.get(key) as ComponentType<Props>;
}
