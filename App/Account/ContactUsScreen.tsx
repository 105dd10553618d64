import { Image, View } from 'react-native';
import { PrimaryButton } from '../Components/buttons/Buttons';
import { BulletListItem } from '../Components/texts/BulletListItem';
import { TessarinAutolink } from '../Components/texts/TessarinAutolink';
import { Typography } from '../Components/texts/Typography';
import { AppConfig } from '../Config/AppConfig';
import { openLink } from '../Core/openLink';
import { I18n } from '../I18n/I18n';
import { Images } from '../Themes';
import { AccountPage, accountStyles, wideButton } from './AccountPage';

/**
 * The support page, for deployments that have one. In others a link can still open it, and it then shows the support
 * address.
 */
export function ContactUsScreen() {
  const language = I18n.baseLocale;
  const {
    title,
    body,
    bulletPoints = [],
    buttons = [],
  } = AppConfig.CUSTOM_SUPPORT_PAGE ?? {
    title: { [language]: I18n.t('Common.contactUs') },
    body: AppConfig.SUPPORT_EMAIL,
  };
  return (
    <AccountPage style={accountStyles.column}>
      <Image
        source={Images.logoBlue}
        alt={I18n.t('ProductName')}
        resizeMode="contain"
        style={{ width: 56, height: 56 }}
      />
      <Typography variant="h4" style={{ fontWeight: 'normal' }}>
        {title[language]}
      </Typography>
      <TessarinAutolink text={body[language]} />
      <View role="list">
        {bulletPoints.map((point) => (
          <BulletListItem key={point[language]} text={point[language]} />
        ))}
      </View>
      {buttons.map(
        ({ label, url }) =>
          label &&
          url && (
            <PrimaryButton
              key={url[language]}
              style={wideButton}
              title={label[language]}
              analyticsName="ContactUs"
              onPress={() => openLink(url[language])}
            />
          ),
      )}
    </AccountPage>
  );
}

export default ContactUsScreen;
