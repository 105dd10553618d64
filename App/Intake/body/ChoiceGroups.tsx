import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { TessarinTouchableOpacity } from '../../Components/buttons/TessarinTouchableOpacity';
import { Icon } from '../../Components/pictures/Icon';
import { Colors, Fonts, Metrics } from '../../Themes';
import type { ChoiceGroup, ImageMapChoice } from './imageMap';

type ChoicesProps = {
  selected: readonly string[];
  onPress: (id: string) => void;
};

/** Lists the regions of a picture by name, in groups that open and close. */
export const ChoiceGroups = ({
  groups,
  ...choices
}: ChoicesProps & { groups: readonly ChoiceGroup<ImageMapChoice>[] }) => (
  <View>
    {groups.map((group, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: groups have no id, and stay where they are
      <Group key={index} group={group} {...choices} />
    ))}
  </View>
);

function Group({ group, ...props }: ChoicesProps & { group: ChoiceGroup<ImageMapChoice> }) {
  const { display, choices = [], children = [] } = group;
  const [isOpen, setIsOpen] = useState(false);
  return (
    <View>
      <TouchableOpacity
        onPress={() => setIsOpen(!isOpen)}
        accessibilityRole="button"
        aria-expanded={isOpen}
        style={styles.header}
      >
        <Text style={styles.title}>{String(display ?? '')}</Text>
        <Icon variant="material" src={isOpen ? 'chevron-up' : 'chevron-down'} size={24} color="accent" />
      </TouchableOpacity>
      {isOpen && (
        <View style={styles.content}>
          {choices.map((choice) => (
            <Choice key={choice.id} {...choice} {...props} />
          ))}
          <ChoiceGroups groups={children} {...props} />
        </View>
      )}
    </View>
  );
}

function Choice({ id, display, selected, onPress }: ImageMapChoice & ChoicesProps) {
  const isSelected = selected.includes(String(id));
  const press = () => onPress(String(id));
  return (
    <TessarinTouchableOpacity
      analyticsName="Choice pressed"
      accessibilityRole="checkbox"
      aria-checked={isSelected}
      onPress={press}
      style={[styles.row, styles.choice]}
    >
      <Icon
        variant="material"
        src={isSelected ? 'check-box' : 'check-box-outline-blank'}
        color={isSelected ? 'text' : 'dim'}
      />
      <Text style={styles.text}>{display}</Text>
    </TessarinTouchableOpacity>
  );
}

const { baseMargin } = Metrics;
const row = {
  minHeight: 48,
  flexDirection: 'row',
  alignItems: 'center',
  borderBottomWidth: 1,
  borderBottomColor: Colors.elementsBorder,
} as const;

const styles = StyleSheet.create({
  row,
  header: { ...row, justifyContent: 'space-between', padding: baseMargin, backgroundColor: Colors.elementsBg },
  title: { ...Fonts.style.subheader, flexShrink: 1, color: Colors.text },
  content: { paddingLeft: 1.5 * baseMargin },
  choice: { gap: baseMargin / 2, paddingVertical: 0.75 * baseMargin },
  text: { ...Fonts.style.body, flexShrink: 1, color: Colors.text },
});
