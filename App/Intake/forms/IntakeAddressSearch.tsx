import { useEffect, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ChangingButton, PrimaryButton, SecondaryButton } from '../../Components/buttons/Buttons';
import { SearchField } from '../../Components/forms/SearchField';
import { ProgressBar } from '../../Components/motion/ProgressBar';
import { AlertView } from '../../Components/texts/AlertView';
import { LiveView } from '../../Components/texts/LiveView';
import { Typography } from '../../Components/texts/Typography';
import { IntakeBottomSheet } from '../../Components/windows/IntakeBottomSheet';
import { I18n } from '../../I18n/I18n';
import { transformAnswer } from '../../Messaging/placeAnswers';
import { usePlacesSearch } from '../../Messaging/usePlacesSearch';
import { alert } from '../../Platform/alert';
import { Colors, Metrics } from '../../Themes';
import type { AnswerFormProps } from '../prompt';

export function getErrorMessage(error: unknown): string {
  const { message } = (error ?? {}) as { message?: unknown };
  return typeof message === 'string' && message ? message : JSON.stringify(error);
}

type AddressOptionProps = {
  title: string;
  subtitle?: string;
  disabled?: boolean;
  selected: boolean;
  onSelectPress: () => void;
};

function AddressOption({ title, subtitle, disabled, selected, onSelectPress }: AddressOptionProps) {
  const name = selected ? 'unselectAddress' : 'selectAddress';
  return (
    <View style={styles.option} role="listitem">
      <View style={styles.address}>
        <Typography variant="bodyNormalBold">{title}</Typography>
        <Typography variant="bodySmall">{subtitle}</Typography>
      </View>
      <ChangingButton
        as={selected || disabled ? PrimaryButton : SecondaryButton}
        slim
        title={I18n.t(`AddressSearch.${name}`)}
        // Without the title, screen readers would read the same words for every button.
        aria-label={`${I18n.t(`AddressSearch.${name}`)}, ${title}`}
        analyticsName={`AddressPicker.${name}`}
        disabled={disabled}
        onPress={onSelectPress}
        style={styles.button}
      />
    </View>
  );
}

const ErrorBanner = ({ error }: { error: unknown }) => (
  <AlertView style={styles.error} spoken={I18n.t('AddressSearch.error.title')}>
    <Typography color="darkText" style={styles.address}>
      {I18n.t('AddressSearch.error.title')}
    </Typography>
    <SecondaryButton
      slim
      title={I18n.t('AddressSearch.error.openInfo')}
      analyticsName="AddressPicker.openErrorInfo"
      onPress={() => alert(I18n.t('AddressSearch.error.info.title'), getErrorMessage(error))}
      style={styles.button}
    />
  </AlertView>
);

type Props = AnswerFormProps<[place: Record<string, unknown>]> & { style?: StyleProp<ViewStyle>; inline?: boolean };

/** Finds places by a few words, and sends the selected one with all its details. */
export function IntakeAddressSearch({
  title,
  placeholder_text,
  place_type,
  inline,
  style,
  disabled,
  sendAnswer,
}: Props) {
  const [text, setText] = useState('');
  const [selected, setSelected] = useState<string>();
  const [isLookingUp, setIsLookingUp] = useState(false);
  const isBusy = useRef(false);
  const hasGone = useRef(false);
  const [{ running, results, error }, search, lookUpPlace] = usePlacesSearch({ type: place_type });

  useEffect(
    () => () => {
      hasGone.current = true;
    },
    [],
  );

  useEffect(() => {
    search(text.trim());
    setSelected(undefined);
  }, [text, search]);

  async function submitAddress() {
    // `disabled` only takes effect when the button is drawn again, too late for a quick second press.
    if (disabled || !selected || isBusy.current) return;
    isBusy.current = true;
    setIsLookingUp(true);
    try {
      const place = await lookUpPlace(selected);
      sendAnswer(transformAnswer({ ...place, placeId: selected }));
    } catch (failure) {
      // A member who has left the form couldn't try again.
      if (!hasGone.current) alert(I18n.t('AddressSearch.error.title'), getErrorMessage(failure));
    }
    isBusy.current = false;
    setIsLookingUp(false);
  }

  return (
    <IntakeBottomSheet
      title={title}
      inline={inline}
      style={style}
      contentContainerStyle={styles.page}
      ContentHeaderComponent={
        <View>
          <SearchField
            style={styles.field}
            placeholder={placeholder_text}
            value={text}
            onChange={setText}
            showClearButton={text !== ''}
            onClearButtonPress={() => setText('')}
            disabled={disabled}
          />
          <ProgressBar total={1} current={1} processing show={running} />
          {!!error && <ErrorBanner error={error} />}
        </View>
      }
      ContentBodyComponent={
        <View style={styles.results}>
          <LiveView role="list" spoken={results.map(({ primaryText }) => primaryText).join(', ')}>
            {results.map(({ placeID, primaryText, secondaryText }) => (
              <AddressOption
                key={placeID}
                title={primaryText}
                subtitle={secondaryText}
                selected={placeID === selected}
                disabled={disabled || (selected !== undefined && selected !== placeID)}
                onSelectPress={() => setSelected(placeID === selected ? undefined : placeID)}
              />
            ))}
          </LiveView>
          {/* The terms of the place service require its name next to its results. */}
          {results.length > 0 && (
            <Typography variant="caption" color="dim" align="right" style={styles.source}>
              Google Maps
            </Typography>
          )}
          <PrimaryButton
            title={I18n.t('AddressSearch.confirm')}
            analyticsName="AddressPicker.next"
            disabled={disabled || !selected || isLookingUp}
            showActivityIndicator={isLookingUp}
            onPress={submitAddress}
          />
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: Colors.appBg },
  field: { padding: Metrics.baseMargin },
  results: { paddingBottom: Metrics.bottomSpace + Metrics.baseMargin },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.baseMargin,
    minHeight: 60,
    paddingVertical: Metrics.baseMargin / 2,
    paddingHorizontal: Metrics.baseMargin,
    borderBottomWidth: 1,
    borderBottomColor: Colors.elementsBorder,
  },
  address: { flex: 1 },
  source: { padding: Metrics.baseMargin / 2 },
  button: { marginHorizontal: 0 },
  error: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.baseMargin,
    paddingHorizontal: Metrics.baseMargin,
    backgroundColor: Colors.errorSnackBarBg,
  },
});
