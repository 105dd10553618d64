import { List } from '../Components/cards/List';
import { ListItem, type ListItemProps } from '../Components/cards/ListItem';
import { TessarinBranding } from '../Components/pictures/TessarinBranding';
import { toast } from '../Components/windows/toasts';
import { AppConfig } from '../Config/AppConfig';
import {
  aboutUrl,
  consentUrl,
  guardianConsentUrl,
  helpAndSupportUrl,
  privacyUrl,
  supportEmailUrl,
  termsUrl,
} from '../Core/UrlBuilders';
import { dayjs } from '../I18n/dates';
import { I18n } from '../I18n/I18n';
import { navigate } from '../Navigation/navigation';
import { appInfo } from '../Platform/appInfo';
import { clipboard } from '../Platform/clipboard';
import { selectFamilyMembers } from '../Session/state/family';
import { selectPatientProfile } from '../Session/state/patient';
import { useAppSelector } from '../Store/hooks';
import { AccountPage } from './AccountPage';
import { openQuietly } from './openQuietly';

const text = I18n.group('LegalScreen');

const opening = (url: string): Pick<ListItemProps, 'iconName' | 'onPress'> => ({
  iconName: 'exit-to-app',
  onPress: () => openQuietly(url),
});

/** The app's version, the documents that the member has agreed to, and the contact for questions. */
export function LegalScreen() {
  const { givenName, familyName, consentDate } = useAppSelector(selectPatientProfile);
  const children = Object.values(useAppSelector(selectFamilyMembers)).filter(({ type }) => type === 'child');
  const otaVersion = useAppSelector(({ app }) => app.otaLabel) ?? text('otaVersionNotAvailable');
  const version = text('versionCode', { version: appInfo.version, otaVersion });

  async function copyVersion() {
    await clipboard.setText(version);
    toast.show({ text1: I18n.t('Common.copiedToClipboard'), visibilityTime: 1000 });
  }

  return (
    <AccountPage footer={<TessarinBranding />}>
      <List>
        <ListItem title={text('version')} subtitle={version} hideIconComponent onLongPress={copyVersion} />
        <ListItem
          title={text('consent')}
          // The date is only known on the device where the member agreed.
          subtitle={consentDate ? dayjs(consentDate).format(text('dateFormat')) : undefined}
          onPress={() => navigate('consentDocument', { uri: consentUrl() })}
        />
        {children.map((child) => (
          <ListItem
            key={child.id}
            title={text('guardianConsent')}
            subtitle={[child.givenName, child.familyName].filter(Boolean).join(' ')}
            onPress={() =>
              navigate('guardianConsentDocument', {
                uri: guardianConsentUrl(givenName, familyName, child.givenName, child.familyName),
              })
            }
          />
        ))}
        <ListItem title={text('closeAccount')} onPress={() => navigate('closeAccount')} />
        {aboutUrl() && (
          <ListItem title={text('about', { productName: I18n.t('ProductName') })} {...opening(aboutUrl())} />
        )}
        <ListItem title={text('privacy')} {...opening(privacyUrl())} />
        <ListItem title={text('terms')} {...opening(termsUrl())} />
        <ListItem title={text('viewSupport')} {...opening(helpAndSupportUrl())} />
        <ListItem
          title={text('emailSupport')}
          {...(AppConfig.CUSTOM_SUPPORT_PAGE ? { onPress: () => navigate('contactUs') } : opening(supportEmailUrl()))}
        />
      </List>
    </AccountPage>
  );
}

export default LegalScreen;
