import { useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Spinner } from '../Components/motion/Spinner';
import { Typography } from '../Components/texts/Typography';
import { _Analytics } from '../Core/analytics';
import { I18n } from '../I18n/I18n';
import type { ScreenProps } from '../Navigation/screenOptions';
import { errors } from '../Platform/errors';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Colors, Metrics } from '../Themes';
import { AccountLinkingTypes, selectAccountLinking } from './state/accountLinking';
import { LoginTypes, selectLoginState } from './state/login';
import { writeToSupport } from './support';
import { useBack } from './useBack';
import { WelcomeCtaContainer, type WelcomeCtaContainerProps } from './WelcomeCtaContainer';

type Page = 'matchingEmailLogin' | 'nonMatchingEmail' | 'nonMatchingEmailLogin' | 'linkingError' | 'generalError';

/** The names of the pages in analytics. */
const screenNames: Partial<Record<Page, string>> = {
  matchingEmailLogin: 'SSOAccountMatch',
  nonMatchingEmail: 'SSONoAccountMatch',
  nonMatchingEmailLogin: 'SSOAccountLinking',
  linkingError: 'SSOAccountLinkingError',
};

const text = I18n.group('AccountLinkingScreen');

const openSupportEmail = () =>
  writeToSupport((details) =>
    errors.captureMessage(`AccountLinkingScreen. Error opening support email link. ${details}`),
  );

function LoadingView() {
  return (
    <View style={styles.loading}>
      <Typography variant="h2" align="center">
        {text('loading.title')}
      </Typography>
      <Spinner size="large" color="text" />
    </View>
  );
}

/** A text with the member's address in the middle. */
function AroundEmail({ page }: { page: Page }) {
  const { email } = useAppSelector(selectLoginState).customClaims;
  const [before, after] = text(`${page}.subtitle`, { returnObjects: true });
  return (
    <>
      {before}
      <Typography variant="bodyNormalBold">{email}</Typography>
      {after}
    </>
  );
}

/** Asks members who sign in through their employer whether they already have an account, and links the two. */
export function AccountLinkingScreen({ navigation }: Pick<ScreenProps<'accountLinking'>, 'navigation'>) {
  const dispatch = useAppDispatch();
  const { customClaims, fetching } = useAppSelector(selectLoginState);
  const { running, error, errorType } = useAppSelector(selectAccountLinking);
  const { sso } = customClaims;
  const [page, setPage] = useState<Page>('generalError');

  // A layout effect runs before the screen is painted. Otherwise the page "reached by mistake" would appear for a
  // moment.
  useLayoutEffect(() => {
    if (error) setPage('linkingError');
    else if (running || fetching) return;
    else if (sso === 'force-link') setPage('matchingEmailLogin');
    else if (sso === 'ask-link') setPage('nonMatchingEmail');
  }, [sso, running, error, fetching]);

  useEffect(() => {
    const name = screenNames[page];
    if (name) _Analytics.trackScreen(name);
  }, [page]);

  const isLoading = !error && (!sso || running || fetching);
  const returnToQuestion = () => setPage('nonMatchingEmail');

  const followsQuestion = page === 'nonMatchingEmailLogin';
  // On iPhones, a swipe closes the whole screen before the app can return to the question instead.
  useLayoutEffect(() => navigation.setOptions({ gestureEnabled: !followsQuestion }), [navigation, followsQuestion]);
  useBack(navigation, (leaving) => {
    if (followsQuestion && !isLoading) {
      leaving.preventDefault();
      returnToQuestion();
    } else {
      // This leads to the welcome screen, which doesn't show that the member is still signed in.
      dispatch(LoginTypes.logout('Left account linking'));
    }
  });

  if (isLoading) return <LoadingView />;

  const cta = (button: string, name: string, onPress: () => void) => ({
    title: text(`${page}.${button}`),
    analyticsName: `AccountLinkingScreen.${page}.${name}`,
    onPress,
  });
  const logIn = () => dispatch(LoginTypes.accountLinkLoginRequest());
  const createAccount = () => dispatch(AccountLinkingTypes.requestAccountLinking(true));
  const tryAgain = () =>
    errorType === 'linking' ? dispatch(AccountLinkingTypes.requestAccountLinking()) : createAccount();
  const goHome = () => {
    dispatch(AccountLinkingTypes.resetAccountLinking());
    dispatch(LoginTypes.logout('Failed account linking'));
  };

  const pages: Record<Page, Omit<WelcomeCtaContainerProps, 'title'>> = {
    matchingEmailLogin: {
      subtitle: <AroundEmail page={page} />,
      primaryButton: cta('primaryButton', 'login', logIn),
      hintText: text('matchingEmailLogin.hintText'),
      hintCta: { text: text('matchingEmailLogin.hintCta'), onPress: openSupportEmail },
    },
    nonMatchingEmail: {
      subtitle: text('nonMatchingEmail.subtitle'),
      primaryButton: cta('primaryButton', 'yes', () => setPage('nonMatchingEmailLogin')),
      secondaryButton: cta('secondaryButton', 'no', createAccount),
    },
    nonMatchingEmailLogin: {
      subtitle: <AroundEmail page={page} />,
      primaryButton: cta('primaryButton', 'login', logIn),
      onBackButtonPress: returnToQuestion,
    },
    linkingError: {
      subtitle: text('linkingError.subtitle'),
      primaryButton: cta('primaryButton', 'tryAgain', tryAgain),
      tertiaryButton: cta('tertiaryButton', 'takeMeBackHome', goHome),
    },
    generalError: {
      subtitle: text('generalError.subtitle'),
      primaryButton: cta('primaryButton', 'takeMeBackHome', goHome),
    },
  };
  return <WelcomeCtaContainer title={text(`${page}.title`)} {...pages[page]} />;
}

const styles = StyleSheet.create({
  loading: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Metrics.baseMargin,
    padding: Metrics.baseMargin,
    backgroundColor: Colors.appBg,
  },
});

export default AccountLinkingScreen;
