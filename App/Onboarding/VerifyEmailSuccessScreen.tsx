import { Image, StyleSheet } from 'react-native';
import { Button } from '../Components/buttons/Button';
import { ResponsiveScrollView } from '../Components/layout/ResponsiveScrollView';
import { Typography } from '../Components/texts/Typography';
import { I18n } from '../I18n/I18n';
import { pop } from '../Navigation/navigation';
import { Colors, Images } from '../Themes';
import { gateStyles } from './gateStyles';

/** Only links open this screen. */
export function VerifyEmailSuccessScreen() {
  return (
    <ResponsiveScrollView
      style={gateStyles.page}
      contentContainerInnerStyle={[gateStyles.column, gateStyles.belowStatusBar]}
    >
      <Typography variant="h1" align="center">
        {I18n.t('VerifyEmailSuccessScreen.title')}
      </Typography>
      <Typography align="center">{I18n.t('VerifyEmailSuccessScreen.subtitle')}</Typography>
      <Image
        source={Images.emailVerifiedIllustration}
        tintColor={Colors.text}
        resizeMode="contain"
        style={styles.picture}
      />
      <Button
        title={I18n.t('VerifyEmailSuccessScreen.continueButtonLabel')}
        widthVariant="full"
        analyticsName="VerifyEmailSuccessScreen.continueButtonLabel"
        onPress={() => pop()}
      />
    </ResponsiveScrollView>
  );
}

export default VerifyEmailSuccessScreen;

const styles = StyleSheet.create({ picture: { width: 180, height: 140, alignSelf: 'center' } });
