import { useState } from 'react';
import { Dimensions, ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { TessarinTouchableOpacity } from '../../Components/buttons/TessarinTouchableOpacity';
import { device } from '../../Platform/device';
import { Colors, Fonts, Metrics } from '../../Themes';
import type { IntakeChoice } from '../prompt';
import { Arrow } from './Arrow';
import type { ChoiceGroup } from './choiceGroups';

type GroupedChoicePickerProps = {
  groups: readonly ChoiceGroup[];
  /** The groups to open whenever the list changes. If missing, the groups at the same positions stay open. */
  expandGroupIndeciesOnUpdate?: readonly number[];
  disabled?: boolean;
  onChoicePress?: (choice: IntakeChoice) => void;
  arrowColor?: string;
};

/** Choices in groups that open and close. */
export function GroupedChoicePicker({
  groups,
  expandGroupIndeciesOnUpdate,
  disabled,
  onChoicePress,
  arrowColor = Colors.accent,
}: GroupedChoicePickerProps) {
  const [open, setOpen] = useState<readonly number[]>(expandGroupIndeciesOnUpdate ?? []);
  const [shown, setShown] = useState(groups);
  if (shown !== groups) {
    setShown(groups);
    if (expandGroupIndeciesOnUpdate) setOpen(expandGroupIndeciesOnUpdate);
  }
  const toggle = (index: number) =>
    setOpen(open.includes(index) ? open.filter((other) => other !== index) : [...open, index]);

  const sections = groups.map(({ display, choices }, index) => {
    const isOpen = open.includes(index);
    return (
      // biome-ignore lint/suspicious/noArrayIndexKey: open groups are also remembered by index
      <View key={index}>
        <TouchableOpacity
          style={styles.header}
          activeOpacity={0.8}
          onPress={() => toggle(index)}
          accessibilityRole="button"
          aria-expanded={isOpen}
        >
          <Text style={styles.title}>{String(display ?? '')}</Text>
          <Arrow isActive={isOpen} color={arrowColor} />
        </TouchableOpacity>
        {isOpen &&
          choices.map((choice) => (
            <TessarinTouchableOpacity
              key={choice.id}
              analyticsName="Choice pressed"
              style={styles.choice}
              disabled={disabled}
              onPress={() => onChoicePress?.(choice)}
            >
              <Text style={styles.text}>{choice.display}</Text>
            </TessarinTouchableOpacity>
          ))}
      </View>
    );
  });

  // On phones, the sheet around this list scrolls.
  if (device.platform !== 'web') return <View>{sections}</View>;
  return <ScrollView style={styles.list}>{sections}</ScrollView>;
}

const row = { minHeight: 48, borderBottomWidth: 1, borderBottomColor: Colors.shadow } as const;

const styles = StyleSheet.create({
  list: { height: 0.7 * Dimensions.get('window').height },
  header: {
    ...row,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: Metrics.baseMargin,
    padding: Metrics.baseMargin,
    backgroundColor: Colors.elementsBg,
  },
  title: { ...Fonts.style.subheader, flexShrink: 1, color: Colors.text },
  choice: { ...row, justifyContent: 'center', paddingVertical: 12, paddingLeft: 2.5 * Metrics.baseMargin },
  text: { ...Fonts.style.body, color: Colors.text },
});
