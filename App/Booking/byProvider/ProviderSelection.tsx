import type { Dayjs } from 'dayjs';
import { StyleSheet, View } from 'react-native';
import { AlertText } from '../../Components/texts/AlertText';
import { I18n } from '../../I18n/I18n';
import { useAppSelector } from '../../Store/hooks';
import { Metrics } from '../../Themes';
import { splitSlotsByDayPart } from '../days';
import { FailedSearch } from '../parts/FailedSearch';
import { LoadingIndicator } from '../parts/LoadingIndicator';
import { NoAvailableSlots } from '../parts/NoAvailableSlots';
import { TimeFrameMessage } from '../parts/TimeFrameMessage';
import {
  type Preferences,
  type ProviderAvailability,
  selectAvailabilitiesError,
  selectLoadingAvailabilities,
  selectProviderPerDayAvailabilities,
} from '../state/providerBooking';
import { useRetry } from '../useRetry';
import { DayPicker } from './DayPicker';
import { FilterAvailabilities } from './FilterAvailabilities';
import { ProviderSectionList } from './ProviderSectionList';

type ProviderSelectionProps = {
  dateFrom: Dayjs;
  dateUntil: Dayjs;
  /** The time that the member wanted could not be booked. */
  hasFailed: boolean;
  onGetAvailabilities: (preferences: Preferences) => void;
  /** Repeats the latest search. */
  onRetry: () => void;
  onConfirm: (availability: ProviderAvailability) => void;
  onQuit: () => void;
};

/** The practitioners who have time on the chosen day. */
export function ProviderSelection({ dateFrom, dateUntil, hasFailed, onRetry, ...handlers }: ProviderSelectionProps) {
  const isLoading = useAppSelector(selectLoadingAvailabilities);
  const [retry, pause] = useRetry(onRetry);
  return (
    <>
      <DayPicker dateFrom={dateFrom} dateUntil={dateUntil} />
      {isLoading ? (
        <LoadingIndicator />
      ) : (
        <View style={[styles.block, pause]}>
          {hasFailed ? (
            <AlertText color="error" align="center" style={styles.failure}>
              {I18n.t('AppointmentBooking.book_appointment_error')}
            </AlertText>
          ) : (
            <ProvidersOfTheDay dateFrom={dateFrom} dateUntil={dateUntil} onRetry={retry} {...handlers} />
          )}
        </View>
      )}
    </>
  );
}

function ProvidersOfTheDay({
  dateFrom,
  dateUntil,
  onGetAvailabilities,
  onRetry,
  onConfirm,
  onQuit,
}: Omit<ProviderSelectionProps, 'hasFailed'>) {
  const availabilities = useAppSelector(selectProviderPerDayAvailabilities);
  const hasFailed = Boolean(useAppSelector(selectAvailabilitiesError));
  const [first] = availabilities;
  if (!first) return <NoAvailableSlots onRetry={hasFailed ? onRetry : undefined} onQuit={onQuit} />;
  const matching = first.provider_matching_attributes;
  const isWithoutMatch = matching && !matching.matched_attributes?.length;
  return (
    <View style={styles.list}>
      {/* The list from the search before stays, since the member can still book from it. */}
      {hasFailed && <FailedSearch onRetry={onRetry} />}
      <TimeFrameMessage
        dateFrom={dateFrom}
        dateUntil={dateUntil}
        messageKey={`AppointmentBooking.${isWithoutMatch ? 'no_matched_providers' : 'recommended_timeframe'}`}
      />
      {!matching && <FilterAvailabilities onSubmit={onGetAvailabilities} />}
      <ProviderSectionList slots={splitSlotsByDayPart(availabilities)} onConfirm={onConfirm} onQuit={onQuit} />
    </View>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  block: {
    width: '100%',
    maxWidth: 800,
    alignSelf: 'center',
    paddingTop: baseMargin * 2,
    paddingHorizontal: baseMargin,
  },
  failure: { marginTop: baseMargin },
  list: { gap: baseMargin },
});
