import { UrlBuilders } from '../Core/UrlBuilders';
import { I18n } from '../I18n/I18n';
import { colorScheme } from '../Themes/colorScheme';
import { HeaderButton } from './HeaderButton';
import { navigate } from './navigation';

export function openEmergencyCare() {
  const uri = UrlBuilders.cmsConsultUrl('emergencyCare', colorScheme);
  navigate('cmsScreen', { uri, screen: 'cms', showShareButton: false });
}

/** Opens the contacts for emergencies. */
export function HeaderMentalHealthHelpButton() {
  return (
    <HeaderButton
      icon="warning-outline"
      accessibilityLabel={I18n.t('MindScreen.help')}
      testID="mentalHealthHelpBtn"
      onPress={openEmergencyCare}
    />
  );
}
