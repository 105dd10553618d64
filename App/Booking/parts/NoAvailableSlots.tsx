import { StyleSheet, View, type ViewProps } from 'react-native';
import { Button } from '../../Components/buttons/Button';
import { Glyph } from '../../Components/pictures/Glyph';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import { Colors, Metrics } from '../../Themes';

export const NoAvailableSlots = ({ onQuit, style, ...props }: ViewProps & { onQuit: () => void }) => (
  <View style={[styles.column, style]} {...props}>
    <Glyph name="block" size={Metrics.icons.small} color={Colors.buttonSecondaryDisabled} />
    <Typography align="center">{I18n.t('AppointmentBooking.no_availability')}</Typography>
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
