import { type ComponentType, type FunctionComponent, useEffect, useRef } from 'react';
import { toast } from '../Components/windows/toasts';
import { withFeatureEnabled } from '../Core/withFeatureEnabled';
import { useAppSelector } from '../Store/hooks';

/**
 * Activity and challenges exist in two generations, which use different services. A feature flag chooses one, and can
 * change while the app is open. `onChange` then corrects the route, because the ids of one generation don't exist in
 * the other.
 */
export function ofGeneration<Props extends object>(
  /** The name of the screen or widget. */
  name: string,
  current: ComponentType<Props>,
  older: ComponentType<Props> = current,
  onChange?: (props: Props) => void,
): FunctionComponent<Props> {
  const Chosen = withFeatureEnabled({
    memoizationKey: name,
    featureKey: 'terraDrivenWellness',
    enabled: current,
    default: older,
  });
  // biome-ignore lint/correctness/noComponentHookFactories: called once for each screen, when its code is loaded
  return function OfGeneration(props: Props) {
    const isCurrent = useAppSelector(({ features }) => features.terraDrivenWellness);
    const drawn = useRef(isCurrent);
    useEffect(() => {
      if (drawn.current === isCurrent) return;
      drawn.current = isCurrent;
      toast.hide();
      onChange?.(props);
    }, [isCurrent, props]);
    return <Chosen {...props} />;
  };
}
