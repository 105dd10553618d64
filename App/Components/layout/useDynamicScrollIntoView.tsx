import { useLayoutEffect, useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { type Placement, useScrollIntoView } from './ScrollIntoView';

/**
 * Scrolls to an item of a list by its key. Returns the props for each item's `ScrollableItemWrapper`, and the function
 * that scrolls. The surrounding scroll view needs `wrapIntoView`.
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
  const scrollTo = (key: string) => {
    const view = views.get(key);
    if (view) scrollIntoView(view, firstPlacement);
  };
  return [itemProps, scrollTo] as const;
}

type WrapperProps = ViewProps & Partial<ReturnType<ReturnType<typeof useDynamicScrollIntoView>[0]>>;

export function ScrollableItemWrapper({ onUnmount, ...props }: WrapperProps) {
  const [firstOnUnmount] = useState(() => onUnmount);
  // Must be a layout effect: a plain one would run after a new item with the same key was registered, and remove that
  // one.
  useLayoutEffect(() => firstOnUnmount, [firstOnUnmount]);
  return <View collapsable={false} {...props} />;
}

export default useDynamicScrollIntoView;
