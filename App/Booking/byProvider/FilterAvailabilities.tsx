import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '../../Components/buttons/Button';
import { TessarinTouchableOpacity } from '../../Components/buttons/TessarinTouchableOpacity';
import { Glyph } from '../../Components/pictures/Glyph';
import { AlertText } from '../../Components/texts/AlertText';
import { Typography } from '../../Components/texts/Typography';
import { BottomSheetModal } from '../../Components/windows/BottomSheetModal';
import { _Analytics } from '../../Core/analytics';
import { I18n } from '../../I18n/I18n';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { Colors, Metrics } from '../../Themes';
import { LoadingIndicator } from '../parts/LoadingIndicator';
import {
  type AttributeGroups,
  type Preferences,
  providerBookingActions,
  selectProvidersAttributes,
  selectProvidersAttributesError,
  selectProvidersAttributesLoading,
} from '../state/providerBooking';
import { useRetry } from '../useRetry';
import { Dropdown } from './Dropdown';
import { sheetStyles } from './sheetStyles';

export const Attributes = {
  GENDERS: 'genders',
  CULTURAL_BACKGROUNDS: 'cultural_backgrounds',
  ADDITIONAL_INTERESTS: 'additional_interests',
} as const;
type Attribute = (typeof Attributes)[keyof typeof Attributes];

/** The names of each group in a search, in the state and in the texts. */
const groups: readonly { name: Attribute; options: keyof AttributeGroups; title: string }[] = [
  { name: 'genders', options: 'genders', title: 'gender' },
  { name: 'cultural_backgrounds', options: 'culturalBackgrounds', title: 'culturalBackground' },
  { name: 'additional_interests', options: 'additionalInterests', title: 'additionalInterests' },
];

const text = I18n.group('AppointmentBooking.filterPreferences');
const track = (name: string) =>
  _Analytics.trackEvent('button_click', { button_value: `providerBooking.${name}AdditionalPreferences` });

/** Lets the member say what kind of practitioner they prefer. */
export function FilterAvailabilities({ onSubmit }: { onSubmit: (preferences: Preferences) => void }) {
  const dispatch = useAppDispatch();
  const isLoading = useAppSelector(selectProvidersAttributesLoading);
  const hasFailed = Boolean(useAppSelector(selectProvidersAttributesError));
  const attributes = useAppSelector(selectProvidersAttributes);
  const [isOpen, setIsOpen] = useState(false);
  const [expanded, setExpanded] = useState<Attribute | undefined>(Attributes.GENDERS);
  const [selection, setSelection] = useState<Preferences>({
    genders: [],
    cultural_backgrounds: [],
    additional_interests: [],
  });

  const [retry, pause] = useRetry(() => dispatch(providerBookingActions.getProvidersAttributes()));
  useEffect(() => void dispatch(providerBookingActions.getProvidersAttributes()), [dispatch]);

  function handleOpenPress() {
    track('select');
    setIsOpen(true);
  }

  function handleCancelPress() {
    track('cancel');
    setIsOpen(false);
  }

  function handleSubmitPress() {
    track('apply');
    onSubmit(selection);
    // The care team reads the preferences in English.
    const labels = groups.map(({ name, options }) => [
      name,
      selection[name].map((id) => attributes?.[options].find((option) => option.id === id)?.en ?? id),
    ]);
    dispatch(
      providerBookingActions.updateSelectedPreferences({
        selectedPreferences: Object.fromEntries(labels) as Preferences,
      }),
    );
    setIsOpen(false);
  }

  const isEmpty = Object.values(selection).every((ids) => ids.length === 0);
  return (
    <>
      <TessarinTouchableOpacity onPress={handleOpenPress} style={styles.entry} testID="openFilterModal">
        <Typography variant="bodyNormalBold">{text('buttonOpenModal')}</Typography>
        <Glyph name="chevron-right" size={Metrics.icons.small} color={Colors.accent} />
      </TessarinTouchableOpacity>
      <BottomSheetModal
        isVisible={isOpen}
        title={text('title')}
        onClose={handleCancelPress}
        style={sheetStyles.sheet}
        containerStyle={sheetStyles.container}
        testID="filterModal"
      >
        <ScrollView style={sheetStyles.body} contentContainerStyle={styles.content}>
          {isLoading && <LoadingIndicator />}
          {!isLoading && hasFailed && <AlertText>{text('retry.copy')}</AlertText>}
          {!isLoading && attributes && (
            <>
              <Typography>{text('copy')}</Typography>
              {groups.map(({ name, options, title }) => (
                <Dropdown
                  key={name}
                  title={text(`groups.${title}`)}
                  isOpen={expanded === name}
                  allOptions={attributes[options]}
                  selectedOptions={selection[name]}
                  handleOpen={() => setExpanded(expanded === name ? undefined : name)}
                  setSelectedOptions={(ids) => setSelection({ ...selection, [name]: ids })}
                />
              ))}
            </>
          )}
        </ScrollView>
        <View style={[styles.buttons, pause]}>
          {!isLoading && hasFailed && <Button widthVariant="full" title={text('retry.cta')} onPress={retry} />}
          {!isLoading && attributes && (
            <>
              <Button
                widthVariant="full"
                title={text('buttonConfirm')}
                disabled={isEmpty}
                onPress={handleSubmitPress}
                testID="confirmFilters"
              />
              <Button
                variant="secondary"
                widthVariant="full"
                title={text('buttonCancel')}
                onPress={handleCancelPress}
                testID="cancelFilters"
              />
            </>
          )}
        </View>
      </BottomSheetModal>
    </>
  );
}

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  entry: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  content: { flexGrow: 1, gap: baseMargin, padding: baseMargin * 1.8, paddingTop: 0 },
  buttons: { gap: 8, padding: baseMargin, paddingBottom: baseMargin + bottomSpace },
});
