import { type ComponentType, type FunctionComponent, useEffect, useRef } from 'react';
import { toast } from '../Components/windows/toasts';
import { withFeatureEnabled } from '../Core/withFeatureEnabled';
import { useAppSelector } from '../Store/hooks';

/**
 * Activity and challenges stand in two generations, each on a service of its own. The flag says which one a member sees, and
 * may change its mind while they look on. `onChange` then puts right what the screen was opened with: ids of one generation
 * mean nothing to the other.
 */
export function ofGeneration<Props extends object>(
  /** The screen's or the widget's own. */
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
  // biome-ignore lint/correctness/noComponentHookFactories: made once for each screen, when its door loads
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
