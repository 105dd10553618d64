import { useLayoutEffect, useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { type Placement, useScrollIntoView } from './ScrollIntoView';

/**
 * Brings an item of a list into sight by its key. Gives what each item's `ScrollableItemWrapper` needs, and the function
 * that scrolls. The scroll view around has to offer it (`wrapIntoView`).
 */
export function useDynamicScrollIntoView(defaultPlacement?: Placement) {
  const scrollIntoView = useScrollIntoView();
  const [views] = useState(() => new Map<string, View>());
  const [firstPlacement] = useState(defaultPlacement);

  const itemProps = (key: string) => ({
    ref: (view: View | null) => {
      if (view) views.set(key, view);
    },
    onUnmount: () => {
      views.delete(key);
    },
  });
  const scrollTo = (key: string, placement: Placement | undefined = firstPlacement) => {
    const view = views.get(key);
    if (view) scrollIntoView(view, placement);
  };
  return [itemProps, scrollTo] as const;
}

type WrapperProps = ViewProps & Partial<ReturnType<ReturnType<typeof useDynamicScrollIntoView>[0]>>;

export function ScrollableItemWrapper({ onUnmount, ...props }: WrapperProps) {
  const [firstOnUnmount] = useState(() => onUnmount);
  // A layout effect ends before another item of the same key registers itself; a plain one would forget that item.
  useLayoutEffect(() => firstOnUnmount, [firstOnUnmount]);
  return <View collapsable={false} {...props} />;
}

export default useDynamicScrollIntoView;
