import { Button } from '../Components/buttons/Button';
import { useScreenView } from '../Components/layout/useScreenView';
import { I18n } from '../I18n/I18n';
import { openEmergencyCare } from '../Navigation/HeaderMentalHealthHelpButton';

/** Leads to help in an emergency. Only big screens have room for a label. */
export function HelpButtonComponent() {
  const { isBigScreen } = useScreenView();
  const title = I18n.t('MindScreen.help');
  return (
    <Button
      variant="tertiary"
      widthVariant="content"
      title={isBigScreen && title}
      aria-label={title}
      icon="warning-outline"
      iconVariant="ionicons"
      analyticsName="mind-emergency"
      onPress={openEmergencyCare}
      testID="TOOLBAR_RIGHT_BUTTON"
    />
  );
}
