import { Button } from '../../Components/buttons/Button';
import { AlertText } from '../../Components/texts/AlertText';
import { I18n } from '../../I18n/I18n';

const text = (name: string) => I18n.t(`AppointmentBooking.filterPreferences.retry.${name}`);

/** Says that times could not be loaded. */
export const FailedSearch = ({ onRetry }: { onRetry: () => void }) => (
  <>
    <AlertText align="center">{text('copy')}</AlertText>
    <Button widthVariant="full" title={text('cta')} onPress={onRetry} />
  </>
);
