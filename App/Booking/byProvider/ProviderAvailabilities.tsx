import { type ReactElement, useMemo } from 'react';
import { SectionList, StyleSheet, TouchableHighlight, View } from 'react-native';
import { asToggle } from '../../Components/buttons/asToggle';
import { ArrowGroup } from '../../Components/forms/ArrowGroup';
import { Glyph } from '../../Components/pictures/Glyph';
import { Typography } from '../../Components/texts/Typography';
import { dayjs } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import { useAppSelector } from '../../Store/hooks';
import { Colors, Metrics } from '../../Themes';
import { splitSlotsByDay, timeText } from '../days';
import { calendarText } from '../parts/calendarText';
import { type ProviderAvailability, selectProviderAvailabilities } from '../state/providerBooking';
import { sheetStyles } from './sheetStyles';

type ProviderAvailabilitiesProps = {
  providerId: string | number;
  selectedSlot: ProviderAvailability | null;
  onSelect: (slot: ProviderAvailability | null) => void;
  /** Scrolls with the list. */
  header: ReactElement;
};

const formatTimeslot = (start: string, end: string) =>
  [start, end].map((moment) => timeText(moment, 'hh:mm A')).join(' - ');

/** All times of one practitioner, day by day. */
export function ProviderAvailabilities({ providerId, selectedSlot, onSelect, header }: ProviderAvailabilitiesProps) {
  const availabilities = useAppSelector((state) => selectProviderAvailabilities(state, providerId));
  const sections = useMemo(
    () => [...splitSlotsByDay(availabilities)].map(([day, data]) => ({ day, data })),
    [availabilities],
  );
  return (
    <ArrowGroup style={sheetStyles.body} role="toolbar" aria-label={I18n.t('AppointmentBooking.availabilities')}>
      <SectionList
        contentContainerStyle={styles.content}
        sections={sections}
        initialNumToRender={10}
        stickySectionHeadersEnabled={false}
        keyExtractor={({ start_at }) => start_at}
        extraData={selectedSlot}
        ListHeaderComponent={
          <>
            {header}
            <Typography variant="h4" style={styles.heading}>
              {I18n.t('AppointmentBooking.availabilities')}
            </Typography>
          </>
        }
        renderSectionHeader={({ section }) => (
          <Typography variant="bodyNormalBold" style={styles.day}>
            {calendarText(dayjs(section.day), 'providers_timeslot_section_formats')}
          </Typography>
        )}
        renderItem={({ item }) => {
          const isSelected = item.start_at === selectedSlot?.start_at;
          return (
            <TouchableHighlight
              accessibilityRole="button"
              {...asToggle(isSelected)}
              underlayColor={Colors.multiSelectMsgBg}
              onPress={() => onSelect(isSelected ? null : item)}
              style={[styles.slot, isSelected && styles.selectedSlot]}
            >
              <View style={styles.row}>
                <Glyph
                  name={isSelected ? 'radio-button-checked' : 'radio-button-unchecked'}
                  size={Metrics.icons.small}
                  color={isSelected ? Colors.accent : Colors.buttonSecondaryDisabled}
                />
                <Typography>{formatTimeslot(item.start_at, item.end_at)}</Typography>
              </View>
            </TouchableHighlight>
          );
        }}
      />
    </ArrowGroup>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  content: { padding: baseMargin * 1.8, paddingTop: 0 },
  heading: { marginTop: baseMargin },
  day: { marginTop: baseMargin, marginBottom: baseMargin / 2 },
  slot: {
    minHeight: 48,
    justifyContent: 'center',
    marginBottom: baseMargin / 2,
    paddingHorizontal: baseMargin,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: Colors.elementsBorder,
    backgroundColor: Colors.elementsBg,
  },
  selectedSlot: { borderColor: Colors.accent, backgroundColor: Colors.multiSelectMsgBg },
  row: { flexDirection: 'row', alignItems: 'center', gap: baseMargin / 2 },
});
