import { StyleSheet, View, type ViewProps } from 'react-native';
import { Button } from '../../Components/buttons/Button';
import { Glyph } from '../../Components/pictures/Glyph';
import { AlertText } from '../../Components/texts/AlertText';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import { Colors, Metrics } from '../../Themes';

const retryText = (name: string) => I18n.t(`AppointmentBooking.filterPreferences.retry.${name}`);

type NoAvailableSlotsProps = ViewProps & {
  /** If the times could not be loaded. There may be some, so the page must not say that there are none. */
  onRetry?: () => void;
  onQuit: () => void;
};

export const NoAvailableSlots = ({ onRetry, onQuit, style, ...props }: NoAvailableSlotsProps) => (
  <View style={[styles.column, style]} {...props}>
    {onRetry ? (
      <>
        <AlertText align="center">{retryText('copy')}</AlertText>
        <Button widthVariant="full" title={retryText('cta')} onPress={onRetry} />
      </>
    ) : (
      <>
        <Glyph name="block" size={Metrics.icons.small} color={Colors.buttonSecondaryDisabled} />
        <Typography align="center">{I18n.t('AppointmentBooking.no_availability')}</Typography>
      </>
    )}
    <Button
      variant="tertiary"
      widthVariant="full"
      title={I18n.t('AppointmentBooking.close')}
      analyticsName="appointmentBooking.noAvailability.closeButton"
      onPress={onQuit}
    />
  </View>
);

const styles = StyleSheet.create({ column: { alignItems: 'center', gap: Metrics.baseMargin } });
