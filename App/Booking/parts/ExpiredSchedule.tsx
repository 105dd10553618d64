import { StyleSheet, View } from 'react-native';
import { Button } from '../../Components/buttons/Button';
import { raised } from '../../Components/cards/raised';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import { Colors, Metrics } from '../../Themes';

/** Shown when the period for booking is over. */
export const ExpiredSchedule = ({ quitScheduling }: { quitScheduling: () => void }) => (
  <View style={styles.column}>
    <View style={styles.band}>
      <Typography variant="bodyNormalBold" color="darkText" align="center">
        {I18n.t('AppointmentBooking.expired_error')}
      </Typography>
    </View>
    <Button
      variant="tertiary"
      widthVariant="full"
      title={I18n.t('AppointmentBooking.close')}
      analyticsName="appointmentBooking.expired.closeButton"
      onPress={quitScheduling}
    />
  </View>
);

const styles = StyleSheet.create({
  column: { minHeight: '100%', backgroundColor: Colors.elementsBg },
  band: {
    ...raised,
    padding: Metrics.baseMargin,
    marginBottom: Metrics.baseMargin,
    backgroundColor: Colors.errorSnackBarBg,
  },
});
