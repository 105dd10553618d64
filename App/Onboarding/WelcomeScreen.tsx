import { useEffect, useRef, useState } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button } from '../Components/buttons/Button';
import { useScreenView } from '../Components/layout/useScreenView';
import { Gradient } from '../Components/pictures/Gradient';
import { TessarinBranding } from '../Components/pictures/TessarinBranding';
import { Typography } from '../Components/texts/Typography';
import { AppConfig } from '../Config/AppConfig';
import { I18n } from '../I18n/I18n';
import { navigate } from '../Navigation/navigation';
import type { ScreenProps } from '../Navigation/screenOptions';
import { alert } from '../Platform/alert';
import { device } from '../Platform/device';
import { signInBrowser } from '../Platform/signInBrowser';
import { LoginTypes, selectLoginState } from '../Session/state/login';
import { selectPatientState } from '../Session/state/patient';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Colors, Images, Metrics } from '../Themes';
import { ConfigPicker, type ConfigPickerHandle } from './ConfigPicker';
import { ScrollPage } from './ScrollPage';
import { useLateWindow } from './useLateWindow';
import { WelcomeHero } from './WelcomeHero';
import { getSlides } from './welcomeSlides';

const TENANT_SWITCHER_MILLISECONDS = 5000;

const requests = { SIGNUP: LoginTypes.signupRequest, SIGNIN: LoginTypes.loginRequest };
type Cta = keyof typeof requests;

/**
 * Allows one request at a time. While the sign-in page is open, both buttons only bring it to the front. If the member
 * has closed it, they open a new one.
 */
function useCta(applyConfigChanges: () => Promise<void> | undefined) {
  const dispatch = useAppDispatch();
  const { fetching } = useAppSelector(selectLoginState);
  const isBusy = useAppSelector(selectPatientState).requestRunning || fetching;
  const [pending, setPending] = useState<Cta>();
  const [isDispatched, setIsDispatched] = useState(false);

  async function press(cta: Cta) {
    if (pending || isBusy) {
      if (signInBrowser.returnToPage() !== 'closed') return;
      // Wait for the closed page's request to end, or its end would be mistaken for the end of the new one.
      await new Promise((resolve) => setTimeout(resolve));
    }
    setPending(cta);
    setIsDispatched(false);
    try {
      await applyConfigChanges();
      dispatch(requests[cta]());
      setIsDispatched(true);
    } catch {
      setPending(undefined);
      alert(I18n.t('WelcomeScreen.errorTitle'), I18n.t('WelcomeScreen.errorSubtitle'));
    }
  }

  // `isBusy` may never have become true if the request failed at once.
  useEffect(() => {
    if (pending && isDispatched && !isBusy) setPending(undefined);
  }, [pending, isDispatched, isBusy]);

  return {
    press,
    isWaiting: Boolean(pending) || isBusy,
    isSpinning: (cta: Cta) => pending === cta && (isDispatched || isBusy),
  };
}

function MobileAppButton() {
  const { isBigScreen } = useScreenView();
  const [isCodeShown, setIsCodeShown] = useState(false);
  const [QRCodeAppModal, fetchModal] = useLateWindow(() => import('../Components/windows/QRCodeAppModal'));
  const showCode = () => {
    fetchModal();
    setIsCodeShown(true);
  };
  return (
    <View testID="view-qr" style={styles.mobileApp}>
      <Button
        variant="tertiary"
        widthVariant={isBigScreen ? 'full' : 'fixed'}
        title={I18n.t('WelcomeScreen.downloadApp')}
        icon="qr-code"
        iconVariant="material"
        iconPosition="right"
        analyticsName="WelcomeScreen.downloadApp"
        testID="qr-code-button"
        onPress={showCode}
        // The French texts don't fit into the fixed width.
        style={!isBigScreen && styles.atLeastFixed}
      />
      {QRCodeAppModal && <QRCodeAppModal isVisible={isCodeShown} onClose={() => setIsCodeShown(false)} />}
    </View>
  );
}

/** The first screen for people who are not signed in. */
export function WelcomeScreen({ route }: ScreenProps<'welcome'>) {
  const dispatch = useAppDispatch();
  const { width, height } = useWindowDimensions();
  const { isBigScreen } = useScreenView();
  const [slideIndex, setSlideIndex] = useState(0);
  const picker = useRef<ConfigPickerHandle>(null);
  const cta = useCta(() => picker.current?.applyConfigChanges());

  // Opening this screen again with new parameters opens the sign-in page again.
  const { params } = route;
  useEffect(() => {
    if (params?.openUniversalLogin) dispatch(LoginTypes.loginRequest());
  }, [params, dispatch]);

  const openTenantSwitcher = () => {
    if (Object.keys(AppConfig.HOST_OVERRIDES ?? {}).length > 0) navigate('tenantSwitcherScreen');
  };

  const slides = getSlides();
  const isStretched = Boolean(AppConfig.WELCOMESCREEN?.SLIDE_IMAGE_STRETCH) && slides.length > 1;
  const color = slides[slideIndex]?.color ?? Colors.appBg;
  const slideColor = { backgroundColor: color };
  const hasTitle = isBigScreen || slides.length === 1;
  const bottom = AppConfig.TESSARIN_BRANDING_ENABLED ? 0 : Math.max(height * 0.05, Metrics.bottomSpace);

  return (
    <ScrollPage
      testID="view-container"
      style={[styles.page, !isBigScreen && slideColor]}
      contentStyle={isBigScreen ? styles.row : styles.atBottom}
    >
      <WelcomeHero
        slides={slides}
        slideIndex={slideIndex}
        onSlide={setSlideIndex}
        width={isBigScreen ? width / 2 : width}
        height={isBigScreen ? height : height * (isStretched ? 0.7 : 0.6)}
        isStretched={isStretched}
        style={[isBigScreen ? slideColor : styles.above]}
      />
      <View
        testID="view-ctas"
        style={[styles.ctas, isBigScreen ? styles.beside : [slideColor, { paddingBottom: bottom }]]}
      >
        {/* On a low window, the texts overlap the picture. */}
        {!isBigScreen && <Gradient direction="to bottom" from={`${color}00`} to={color} style={styles.fade} />}
        <View testID="ctas" style={[styles.column, isBigScreen && styles.columnBeside]}>
          {isBigScreen && (
            <Image source={Images.logoBlue} resizeMode="contain" alt={I18n.t('ProductName')} style={styles.logo} />
          )}
          {hasTitle && (
            <View testID="texts-container" style={styles.texts}>
              <Typography variant="h3" align="center">
                {I18n.t('WelcomeScreen.title')}
              </Typography>
              <Typography align="center">{I18n.t('WelcomeScreen.subtitle')}</Typography>
            </View>
          )}
          <Button
            title={I18n.t('WelcomeScreen.signUp')}
            widthVariant="full"
            analyticsName="WelcomeScreen.signUp"
            isLoading={cta.isSpinning('SIGNUP')}
            onPress={() => cta.press('SIGNUP')}
          />
          <Button
            variant="secondary"
            title={I18n.t('WelcomeScreen.logIn')}
            widthVariant="full"
            analyticsName="WelcomeScreen.logIn"
            isLoading={cta.isSpinning('SIGNIN')}
            onPress={() => cta.press('SIGNIN')}
            onLongPress={openTenantSwitcher}
            delayLongPress={TENANT_SWITCHER_MILLISECONDS}
          />
          <ConfigPicker ref={picker} busy={cta.isWaiting} />
          <TessarinBranding />
        </View>
        {device.platform === 'web' && <MobileAppButton />}
      </View>
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.appBg },
  row: { flexDirection: 'row' },
  atBottom: { justifyContent: 'flex-end' },
  // In landscape, a phone's safe area is narrower than its window.
  above: { position: 'absolute', top: 0, alignSelf: process.env.EXPO_OS === 'web' ? 'auto' : 'center' },
  ctas: { paddingHorizontal: Metrics.baseMargin },
  fade: { position: 'absolute', bottom: '100%', left: 0, right: 0, height: 48 },
  beside: { flex: 1, justifyContent: 'center', alignItems: 'center', paddingHorizontal: 0 },
  column: { width: '100%', maxWidth: 480, alignSelf: 'center', gap: Metrics.baseMargin },
  columnBeside: { width: '80%' },
  logo: { width: 100, height: 40, alignSelf: 'center' },
  texts: { gap: Metrics.baseMargin / 2, marginBottom: Metrics.baseMargin / 2 },
  mobileApp: { alignItems: 'center' },
  atLeastFixed: { width: 'auto', minWidth: 200 },
});

export default WelcomeScreen;
