import { useState } from 'react';
import { View } from 'react-native';
import { SecondaryButton } from '../Components/buttons/Buttons';
import { List } from '../Components/cards/List';
import { ListItem, type ListItemProps } from '../Components/cards/ListItem';
import { Spinner } from '../Components/motion/Spinner';
import { Icon } from '../Components/pictures/Icon';
import { Typography } from '../Components/texts/Typography';
import { NoticeBarContainer } from '../Components/windows/NoticeBarContainer';
import { QRCodeAppModal } from '../Components/windows/QRCodeAppModal';
import { AppConfig } from '../Config/AppConfig';
import { StartupTypes } from '../Core/state/app';
import { selectIsConnected } from '../Core/state/appSession';
import { useServiceFeatures } from '../Home/useServiceFeatures';
import { I18n } from '../I18n/I18n';
import { navigate } from '../Navigation/navigation';
import type { PlainRoute } from '../Navigation/routes';
import { findScreen } from '../Navigation/screens';
import { device } from '../Platform/device';
import { selectFamilyMembers } from '../Session/state/family';
import { LoginTypes, selectLoginState } from '../Session/state/login';
import { selectPatientProfile } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Metrics } from '../Themes';
import { AccountPage } from './AccountPage';
import { benefitsOf } from './benefits';
import { ProfileHeaderCard } from './ProfileHeaderCard';
import { openStore } from './rateApp';

const text = I18n.group('AccountScreen');

/** `name` identifies the item in reports, `id` in tests. */
type Item = { id: string; name: string; title: string; isShown: boolean } & Pick<
  ListItemProps,
  'onPress' | 'iconName' | 'TitleComponent'
>;

/** Items whose screen doesn't exist in this build are hidden. */
const leadingTo = (route: PlainRoute, isShown = true) => ({
  isShown: isShown && Boolean(findScreen(route)),
  onPress: () => navigate(route),
});

const DownloadTitle = () => (
  <View style={{ flexDirection: 'row', alignItems: 'center', gap: Metrics.baseMargin / 4 }}>
    <Icon variant="material" src="qr-code" size={16} color="accent" />
    <Typography variant="subheaderBold">{I18n.t('QRCodeAppModal.title')}</Typography>
  </View>
);

function useItems(showQrCode: () => void): Item[] {
  const dispatch = useAppDispatch();
  const profile = useAppSelector(selectPatientProfile);
  const familySize = Object.keys(useAppSelector(selectFamilyMembers)).length;
  const hasDebugTools = useAppSelector(({ app }) => app.showDebugFab);
  const hasFeature = useServiceFeatures();

  const { creditCard } = profile;
  const isCovered = profile.eligibilityIntervals.length > 0;
  const isPhone = device.platform !== 'web';
  const hasFamily = isCovered && (familySize > 1 || profile.hasFamilyAccess);
  const paysHere = Boolean(creditCard) || (isCovered && hasFeature('payment'));

  const rate = () => {
    dispatch(StartupTypes.rateApp('clickedToRateAppFromProfile'));
    openStore();
  };

  return [
    { id: 'COVERAGE', name: 'coverage', title: I18n.t('CoverageScreen.title'), ...leadingTo('coverage') },
    { id: 'ACCOUNT', name: 'profile', title: text('profile'), ...leadingTo('profile') },
    { id: 'FAMILY', name: 'family', title: text('family'), ...leadingTo('family', hasFamily) },
    {
      id: 'TRACKERS',
      name: 'trackers',
      title: text('trackers'),
      ...leadingTo('healthTrackerSettings', isCovered && hasFeature('fitness_trackers')),
    },
    {
      id: 'PAYMENT',
      name: 'payment',
      title: text('payment'),
      ...leadingTo(creditCard ? 'viewPayment' : 'addPayment', paysHere),
    },
    {
      id: 'NOTIFICATIONS',
      name: 'notifications',
      title: text('notifications'),
      ...leadingTo('notifications', isPhone),
    },
    { id: 'SECURITY', name: 'security', title: text('security'), ...leadingTo('security') },
    {
      id: 'BENEFITS',
      name: 'benefits',
      title: text('benefits'),
      ...leadingTo('benefits', benefitsOf(profile.healthResources).length > 0),
    },
    { id: 'LEGAL', name: 'legal', title: text('legal'), ...leadingTo('legal') },
    {
      id: 'RATING',
      name: 'rating',
      title: text('rating'),
      isShown: isPhone && isCovered,
      onPress: rate,
      iconName: 'exit-to-app',
    },
    {
      id: 'DEBUG',
      name: 'debug',
      title: 'Enable Debug Menu',
      isShown: AppConfig.ENABLE_DEBUG_MENU && !hasDebugTools,
      onPress: () => dispatch(StartupTypes.toggleDebugFab()),
    },
    {
      id: 'QR_CODE_APP_STORE',
      name: 'AccountScreen.qrCodeAppStore',
      title: I18n.t('QRCodeAppModal.title'),
      TitleComponent: DownloadTitle,
      isShown: !isPhone,
      onPress: showQrCode,
    },
  ];
}

/** The menu of the account: profile, family, payment and settings, and signing out. */
export function AccountScreen() {
  const dispatch = useAppDispatch();
  const { email, givenName, preferredName, familyName, pronouns } = useAppSelector(selectPatientProfile);
  const isConnected = useAppSelector(selectIsConnected);
  const { isLoggingOut } = useAppSelector(selectLoginState);
  const [isQrCodeShown, setIsQrCodeShown] = useState(false);
  const items = useItems(() => setIsQrCodeShown(true));

  if (isLoggingOut) {
    return (
      <NoticeBarContainer>
        <Spinner size="large" color="text" style={{ flex: 1 }} />
      </NoticeBarContainer>
    );
  }
  return (
    <AccountPage>
      <ProfileHeaderCard
        givenName={givenName}
        preferredName={preferredName}
        familyName={familyName}
        pronouns={pronouns}
        subTitle={email}
      />
      <List>
        {items.map(
          ({ id, name, isShown, ...item }) =>
            isShown && <ListItem key={id} {...item} analyticsName={name} testID={`ACCOUNT_SCREEN_${id}_MENU_ITEM`} />,
        )}
      </List>
      <SecondaryButton
        style={{ marginTop: Metrics.baseMargin }}
        title={text('signOut')}
        analyticsName="AccountScreen.signOut"
        disabled={!isConnected}
        onPress={() => dispatch(LoginTypes.logout('Logout from profile'))}
      />
      <QRCodeAppModal isVisible={isQrCodeShown} onClose={() => setIsQrCodeShown(false)} />
    </AccountPage>
  );
}

export default AccountScreen;
