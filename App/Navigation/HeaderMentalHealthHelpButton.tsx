import { UrlBuilders } from '../Core/UrlBuilders';
import { I18n } from '../I18n/I18n';
import { appearance } from '../Platform/appearance';
import { HeaderButton } from './HeaderButton';
import { navigate } from './navigation';

export function openEmergencyCare() {
  const uri = UrlBuilders.cmsConsultUrl('emergencyCare', appearance.getColorScheme());
  navigate('cmsScreen', { uri, screen: 'cms', showShareButton: false });
}

/** Where to turn in an emergency, within reach on every page that it stands on. */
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
