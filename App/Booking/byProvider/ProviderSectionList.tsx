import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../Components/buttons/Button';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import { Metrics } from '../../Themes';
import { type DayParts, PARTS_OF_DAY } from '../days';
import { ProviderButton } from '../parts/ProviderButton';
import type { ProviderAvailability } from '../state/providerBooking';
import { ProviderProfileModal } from './ProviderProfileModal';

type ProviderSectionListProps = {
  slots: DayParts<ProviderAvailability>;
  onConfirm: (availability: ProviderAvailability) => void;
  onQuit: () => void;
};

/** One card for each practitioner, with their first time on the chosen day. */
export function ProviderSectionList({ slots, onConfirm, onQuit }: ProviderSectionListProps) {
  const [chosen, setChosen] = useState<ProviderAvailability | null>(null);
  return (
    <View style={styles.list}>
      {Object.values(PARTS_OF_DAY).map(
        (part) =>
          slots[part].length > 0 && (
            <View key={part} style={styles.section}>
              <Typography variant="bodyNormalBold" align="center">
                {I18n.t(`AppointmentBooking.${part}`)}
              </Typography>
              {slots[part].map((availability) => (
                <ProviderButton
                  key={availability.provider_id}
                  providerId={availability.provider_id}
                  startAt={availability.start_at}
                  endAt={availability.end_at}
                  attributes={availability.provider_matching_attributes}
                  onPress={() => setChosen(availability)}
                />
              ))}
            </View>
          ),
      )}
      <Button
        variant="tertiary"
        widthVariant="full"
        title={I18n.t('AppointmentBooking.none_of_these_work')}
        analyticsName="providerBooking.nonOfTheseWork"
        onPress={onQuit}
      />
      <ProviderProfileModal baseChosenTimeslot={chosen} onConfirm={onConfirm} onClose={() => setChosen(null)} />
    </View>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  list: { gap: baseMargin * 1.5, paddingBottom: baseMargin * 2 },
  section: { gap: baseMargin / 2 },
});
