import { Button } from '../../Components/buttons/Button';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';

const text = (name: string) => I18n.t(`AppointmentBooking.filterPreferences.retry.${name}`);

/** Says that times could not be loaded. */
export const FailedSearch = ({ onRetry }: { onRetry: () => void }) => (
  <>
    <Typography align="center" role="alert">
      {text('copy')}
    </Typography>
    <Button widthVariant="full" title={text('cta')} onPress={onRetry} />
  </>
);
