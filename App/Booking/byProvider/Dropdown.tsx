import { Pressable, StyleSheet, View } from 'react-native';
import { Glyph } from '../../Components/pictures/Glyph';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import { Colors, Metrics } from '../../Themes';
import type { ProviderAttributeOption } from '../state/providerBooking';

type DropdownProps = {
  title: string;
  isOpen: boolean;
  allOptions: readonly ProviderAttributeOption[];
  /** In the order in which they were ticked. */
  selectedOptions: string[];
  handleOpen: () => void;
  setSelectedOptions: (ids: string[]) => void;
};

const labelOf = (option?: ProviderAttributeOption) => option?.[I18n.baseLocale];

/** One group of preferences, of which members can tick several. */
export function Dropdown({
  title,
  isOpen,
  allOptions,
  selectedOptions,
  handleOpen,
  setSelectedOptions,
}: DropdownProps) {
  const toggle = (id: string) =>
    setSelectedOptions(
      selectedOptions.includes(id) ? selectedOptions.filter((other) => other !== id) : [...selectedOptions, id],
    );
  const labels = selectedOptions.map((id) => labelOf(allOptions.find((option) => option.id === id)));
  return (
    <View style={styles.group}>
      <Pressable onPress={handleOpen} role="button" aria-expanded={isOpen} style={styles.title} testID="openDropdown">
        <Typography variant="h4">{title}</Typography>
        <Glyph
          name={isOpen ? 'keyboard-arrow-up' : 'keyboard-arrow-down'}
          size={Metrics.icons.medium}
          color={Colors.text}
        />
      </Pressable>
      {!isOpen && (
        <Typography testID="selectedOptions">
          {labels.join(', ') || I18n.t('AppointmentBooking.filterPreferences.groups.noPreference')}
        </Typography>
      )}
      {isOpen &&
        allOptions.map((option) => {
          const isTicked = selectedOptions.includes(option.id);
          const press = () => toggle(option.id);
          return (
            <Pressable
              key={option.id}
              onPress={press}
              role="checkbox"
              aria-checked={isTicked}
              style={[styles.option, isTicked && styles.ticked]}
              testID="options"
            >
              <View style={[styles.box, isTicked && styles.tickedBox]}>
                <Glyph name="check" size={16} color={isTicked ? Colors.darkText : Colors.elementsBg} />
              </View>
              <Typography color={isTicked ? 'darkText' : 'text'} style={styles.label}>
                {labelOf(option)}
              </Typography>
            </Pressable>
          );
        })}
    </View>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  group: { gap: baseMargin / 2 },
  title: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  option: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: baseMargin,
    padding: baseMargin * 0.75,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: Colors.elementsBorder,
    backgroundColor: Colors.elementsBg,
  },
  ticked: { borderColor: Colors.accent, backgroundColor: Colors.activeTabBackgroundColor },
  box: { padding: 1, borderWidth: 1, borderRadius: 4, borderColor: Colors.textSecondary },
  tickedBox: { borderColor: Colors.accent },
  label: { flexShrink: 1 },
});
