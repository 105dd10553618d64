import { UrlBuilders } from '../Core/UrlBuilders';
import { appearance } from '../Platform/appearance';
import { HeaderButton } from './HeaderButton';
import { navigate } from './navigation';

export function openEmergencyCare() {
  const uri = UrlBuilders.cmsConsultUrl('emergencyCare', appearance.getColorScheme());
  navigate('cmsScreen', { uri, screen: 'cms', showShareButton: false });
}

/** Where to turn in an emergency, within reach on every page that it stands on. */
export function HeaderMentalHealthHelpButton() {
  return <HeaderButton icon="warning-outline" testID="mentalHealthHelpBtn" onPress={openEmergencyCare} />;
}
