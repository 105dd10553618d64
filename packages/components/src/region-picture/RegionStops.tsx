import { useMemo, useState } from 'react';
import { type AccessibilityActionEvent, Platform, StyleSheet, View } from 'react-native';
import type { RegionStopsProps } from './RegionStops.types';
import { groupStop, stopsOf } from './regions';
import { wordsOf } from './words';

/** iPhones handle these by themselves, and would also offer them in a menu under these English names. */
const standardActions =
  Platform.OS === 'ios' ? [] : [{ name: 'activate' }, { name: 'increment' }, { name: 'decrement' }];

/** Gives screen readers one element for all regions, in which swiping up or down moves from region to region. */
export function RegionStops({ regions, selected, onPress, lang }: RegionStopsProps) {
  const stops = useMemo(() => stopsOf(regions), [regions]);
  const [active, setActive] = useState(0);
  const { regions: label, nextPart } = wordsOf(lang);
  const current = stops[active];
  if (!current) return null;

  function onAccessibilityAction({ nativeEvent }: AccessibilityActionEvent) {
    if (nativeEvent.actionName === 'activate') onPress(current?.code ?? '');
    if (nativeEvent.actionName === 'increment') setActive(Math.min(active + 1, stops.length - 1));
    if (nativeEvent.actionName === 'decrement') setActive(Math.max(active - 1, 0));
    if (nativeEvent.actionName === 'nextPart') setActive(groupStop(stops, active, 1));
  }

  return (
    <View
      style={styles.overPicture}
      accessible
      accessibilityRole="adjustable"
      accessibilityLabel={label}
      accessibilityValue={{ text: current.name }}
      accessibilityState={{ selected: selected.includes(current.code) }}
      accessibilityActions={[...standardActions, { name: 'nextPart', label: nextPart }]}
      onAccessibilityAction={onAccessibilityAction}
      // A double tap on an iPhone. Without this, it would touch the middle of the picture and select what is there.
      onAccessibilityTap={() => onPress(current.code)}
    />
  );
}

const styles = StyleSheet.create({ overPicture: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
