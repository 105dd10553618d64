import { Image, type ImageSourcePropType, type ImageStyle, type StyleProp } from 'react-native';
import { AppConfig } from '../Config/AppConfig';
import { I18n } from '../I18n/I18n';
import { Colors, Images } from '../Themes';
import { MattermostAvatar } from './inbox/MattermostAvatar';

export type NamedPractitioner = { title?: string | null; givenName?: string | null; familyName?: string | null };

/** `picture` is an address, or a picture that comes with the app. */
type PicturedPractitioner = { picture?: string | ImageSourcePropType | null };

/** Joins the known parts of the name; null if there are none. */
export function getPractitionerName(practitioner?: NamedPractitioner | null): string | null {
  const { title, givenName, familyName } = practitioner ?? {};
  return [title, givenName, familyName].filter(Boolean).join(' ') || null;
}

/** Texts to show if a practitioner's name is missing. */
export function getEmptyPractitioner(locale = 'en', context?: 'carePlanList') {
  const name = I18n.t('CarePlanScreen.emptyPractitioner.name');
  // In the French list, the name is in the middle of a sentence.
  const isInSentence = context === 'carePlanList' && locale === 'fr';
  return {
    name: isInSentence ? name.toLowerCase() : name,
    mainSpecialization: I18n.t('CarePlanScreen.emptyPractitioner.mainSpecialization'),
  };
}

/** Editions with a single colour also use it for the pictures that replace a missing photo. */
export const standInTint = () => (AppConfig.FEATURES.PRIMARY_COLOR_TINT ? Colors.accent : undefined);

export function getImage(practitioner?: PicturedPractitioner | null, style?: StyleProp<ImageStyle>) {
  if (!practitioner) return <Image source={Images.logoBlue} style={style} />;
  const { picture } = practitioner;
  if (typeof picture === 'string' && picture) return <MattermostAvatar picture={picture} style={style} />;
  if (picture) return <Image source={picture as ImageSourcePropType} style={style} />;
  return <Image source={Images.logoNurse} tintColor={standInTint()} style={style} />;
}
