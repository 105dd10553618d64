import { Button } from '../../Components/buttons/Button';
import { AlertText } from '../../Components/texts/AlertText';
import { I18n } from '../../I18n/I18n';

const text = I18n.group('AppointmentBooking.filterPreferences.retry');

/** Says that times could not be loaded. */
export const FailedSearch = ({ onRetry }: { onRetry: () => void }) => (
  <>
    <AlertText align="center">{text('copy')}</AlertText>
    <Button widthVariant="full" title={text('cta')} onPress={onRetry} />
  </>
);
