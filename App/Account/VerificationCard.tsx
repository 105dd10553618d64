import type { ReactNode } from 'react';
import { Image, KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '../Components/buttons/Button';
import { StartupTypes } from '../Core/state/app';
import { I18n } from '../I18n/I18n';
import type { ScreenNavigation } from '../Navigation/screenOptions';
import { useAppDispatch } from '../Store/hooks';
import { Colors, Images, Metrics } from '../Themes';

type Props = {
  children: ReactNode;
  navigation: ScreenNavigation;
  /** False where the page has a better button to leave it. */
  isClosable?: boolean;
};

/**
 * The frame of the pages that confirm a new email address. They have no header, and a link may open them as the only
 * screen.
 */
export function VerificationCard({ children, navigation, isClosable = true }: Props) {
  const dispatch = useAppDispatch();
  const leave = () => {
    if (navigation.canGoBack()) navigation.goBack();
    else dispatch(StartupTypes.startup());
  };
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.page}>
      <ScrollView contentContainerStyle={styles.middle} keyboardShouldPersistTaps="handled">
        <View style={styles.card}>
          <Image source={Images.logoBlue} alt={I18n.t('ProductName')} resizeMode="contain" style={styles.logo} />
          {children}
        </View>
      </ScrollView>
      {isClosable && (
        <View style={styles.close}>
          <Button
            variant="tertiary"
            widthVariant="circle"
            icon="close"
            iconVariant="material"
            analyticsName="Close"
            aria-label={I18n.t('AccessibilityIcons.close')}
            onPress={leave}
          />
        </View>
      )}
    </KeyboardAvoidingView>
  );
}

const { baseMargin, statusBarHeight, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.appBg },
  middle: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingTop: statusBarHeight,
    paddingBottom: bottomSpace,
  },
  card: { width: '100%', maxWidth: 550, padding: baseMargin * 1.5, gap: baseMargin },
  logo: { width: 200, height: 50, alignSelf: 'center' },
  close: { position: 'absolute', top: statusBarHeight + baseMargin / 2, right: baseMargin / 2 },
});
