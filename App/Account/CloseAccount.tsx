import { View } from 'react-native';
import { PrimaryButton } from '../Components/buttons/Buttons';
import { BulletListItem } from '../Components/texts/BulletListItem';
import { LinkText } from '../Components/texts/LinkText';
import { Typography } from '../Components/texts/Typography';
import { AppConfig } from '../Config/AppConfig';
import { getBrandConfig } from '../Core/brandConfig';
import { privacyEmailUrl, privacyUrl, termsUrl } from '../Core/UrlBuilders';
import { I18n } from '../I18n/I18n';
import { selectPatientProfile } from '../Session/state/patient';
import { useAppSelector } from '../Store/hooks';
import { Colors, Fonts } from '../Themes';
import { AccountPage, accountStyles, wideButton } from './AccountPage';
import { openQuietly } from './openQuietly';

const text = I18n.group('CloseAccountScreen');

/** A text in three parts; the middle one is bold. */
type Emphasised = readonly [before: string, strong: string, after: string];

const emphasised = ([before, strong, after]: Emphasised) => [
  `${before} `,
  <Typography key="strong" variant="bodyNormalBold">
    {strong}
  </Typography>,
  ` ${after}`,
];

const linkStyle = { ...Fonts.bold, color: Colors.accent, textDecorationLine: 'underline' } as const;

const Link = ({ address, children, testID }: { address: string; children: string; testID: string }) => (
  <LinkText address={address} open={openQuietly} style={linkStyle} testID={testID}>
    {children}
  </LinkText>
);

/** A link that opens an e-mail to the support team, with the request to close the account. */
function closureRequestUrl(supportEmail: string, loginEmail = ''): string {
  const { productName } = getBrandConfig(AppConfig.BRAND_ID, I18n.baseLocale);
  const subject = encodeURIComponent(text('cta.subject', { productName }));
  const body = encodeURIComponent(text('cta.body', { productName, loginEmail }));
  return `mailto:${supportEmail}?subject=${subject}&body=${body}`;
}

/** Explains what closing the account means, and how to ask for it. */
export function CloseAccount() {
  const { email } = useAppSelector(selectPatientProfile);
  const supportEmail = AppConfig.SUPPORT_EMAIL[I18n.baseLocale];
  const [noteTitle, ...notes] = text('note', { returnObjects: true });
  const [toLearn, policy, and, terms, toWrite] = text('privacy', { returnObjects: true });
  const [beforeSupport, afterSupport] = text('support', { returnObjects: true });

  return (
    <AccountPage style={[accountStyles.column, { paddingHorizontal: 32 }]}>
      <Typography variant="h2">{text('title')}</Typography>
      <Typography>{emphasised(text('permanent', { returnObjects: true }))}</Typography>
      <Typography variant="bodyNormalBold">{noteTitle}</Typography>
      <View role="list">
        {notes.map((note) => (
          <BulletListItem key={note[1]} bulletStyle={{ color: Colors.text }}>
            {emphasised(note)}
          </BulletListItem>
        ))}
      </View>
      <Typography>
        {toLearn}{' '}
        <Link address={privacyUrl()} testID="PRIVACY_POLICY_LINK">
          {policy}
        </Link>{' '}
        {and}{' '}
        <Link address={termsUrl()} testID="TERMS_OF_USE_LINK">
          {terms}
        </Link>{' '}
        {toWrite}
        <Link address={privacyEmailUrl()} testID="PRIVACY_EMAIL_LINK">
          {AppConfig.PRIVACY_EMAIL[I18n.baseLocale]}
        </Link>
        .
      </Typography>
      <Typography>
        {beforeSupport}
        <Link address={`mailto:${supportEmail}`} testID="SUPPORT_EMAIL_LINK">
          {supportEmail}
        </Link>
        {afterSupport}
      </Typography>
      <PrimaryButton
        style={wideButton}
        title={text('cta.button')}
        analyticsName="CloseAccountScreen.button"
        onPress={() => openQuietly(closureRequestUrl(supportEmail, email))}
      />
    </AccountPage>
  );
}

export default CloseAccount;
