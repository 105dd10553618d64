import { useEffect } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Spinner } from '../Components/motion/Spinner';
import { TessarinBranding } from '../Components/pictures/TessarinBranding';
import { systemLook } from '../Platform/systemLook';
import { Colors, Images } from '../Themes';

type Props = { hideLogo?: boolean; route?: { params?: { hideLogo?: boolean } } };

/** Shown while the app starts or loads the next screen. */
export function LoadingScreen({ route, hideLogo = route?.params?.hideLogo }: Props) {
  const { width } = useWindowDimensions();
  // The system's splash screen stays until this screen is ready.
  useEffect(() => systemLook.hideSplash(), []);
  return (
    <View style={styles.screen} testID="LOADING_SCREEN">
      {!hideLogo && (
        <Image
          testID="logo"
          source={Images.logoLockup}
          resizeMode="contain"
          style={{ width: width * 0.7, height: 160 }}
        />
      )}
      <Spinner size="large" color="text" />
      <View style={styles.branding}>
        <TessarinBranding />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.appBg },
  branding: { position: 'absolute', bottom: 0, left: 0, right: 0, height: '27%' },
});
