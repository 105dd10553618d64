import { Image, StyleSheet } from 'react-native';
import { Button } from '../Components/buttons/Button';
import { ResponsiveScrollView } from '../Components/layout/ResponsiveScrollView';
import { getImageAspectRatio } from '../Components/pictures/getImageAspectRatio';
import { Typography } from '../Components/texts/Typography';
import { AppConfig } from '../Config/AppConfig';
import { I18n } from '../I18n/I18n';
import { device } from '../Platform/device';
import { errors } from '../Platform/errors';
import { openExternal } from '../Platform/links';
import { Images } from '../Themes';
import { gateStyles } from './gateStyles';

const picture = Images.unsupportedVersionIllustration;

const report = (store: string, url: string) => (error?: Error) =>
  errors.captureMessage(`ProfileScreen. Error opening link to ${store}. message: ${error?.message}, url: ${url}`);

/** Opens the app's page in the store app, or on the store's website if there is no store app. */
async function openStore(): Promise<void> {
  const { APP_STORE, APP_STORE_URL, PLAY_STORE, PLAY_STORE_URL } = AppConfig;
  const [app, website] = device.platform === 'ios' ? [APP_STORE, APP_STORE_URL] : [PLAY_STORE, PLAY_STORE_URL];
  const page = website[I18n.baseLocale] ?? website.en;
  try {
    await openExternal(app);
  } catch (error) {
    report('store', app)(error as Error);
    await openExternal(page).catch(report('HTTPS store', page));
  }
}

/** Shown if the services no longer support this version. Members must update the app. */
export function UnsupportedVersionScreen() {
  return (
    <ResponsiveScrollView
      style={gateStyles.page}
      contentContainerStyle={styles.centred}
      contentContainerInnerStyle={[gateStyles.column, styles.content]}
    >
      <Image source={picture} style={{ width: 200, height: 200 / getImageAspectRatio(picture) }} />
      <Typography variant="h1" align="center">
        {I18n.t('UnsupportedVersion.title')}
      </Typography>
      <Typography align="center">{I18n.t('UnsupportedVersion.message')}</Typography>
      <Button
        widthVariant="full"
        title={I18n.t('UnsupportedVersion.gotoStore')}
        analyticsName="UnsupportedVersion.gotoStore"
        onPress={openStore}
      />
    </ResponsiveScrollView>
  );
}

const styles = StyleSheet.create({
  centred: { flexGrow: 1, justifyContent: 'center' },
  content: { alignItems: 'center' },
});

export default UnsupportedVersionScreen;
