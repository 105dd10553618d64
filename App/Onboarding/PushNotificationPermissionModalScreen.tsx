import { Image, StyleSheet, View } from 'react-native';
import { Button } from '../Components/buttons/Button';
import { Typography } from '../Components/texts/Typography';
import { SafeDeviceInfo } from '../Core/SafeDeviceInfo';
import { I18n } from '../I18n/I18n';
import type { ScreenProps } from '../Navigation/screenOptions';
import { permissions } from '../Platform/permissions';
import { Images, Metrics } from '../Themes';

const text = I18n.group('PushNotificationPermissionModalScreen');

/**
 * Shown over a conversation if the member has switched notifications off. Only the system's settings can switch them
 * on.
 */
export function PushNotificationPermissionModalScreen({ navigation }: Pick<ScreenProps, 'navigation'>) {
  const close = () => navigation.goBack();
  const openSettings = () =>
    permissions
      .openNotificationSettings(SafeDeviceInfo.getBundleId())
      .catch(() => {})
      .then(close);

  return (
    <View style={styles.column}>
      <Image source={Images.notificationsExample} resizeMode="contain" style={styles.picture} />
      <Typography variant="h1" align="center">
        {text('title')}
      </Typography>
      <Typography variant="subheader" align="center" style={styles.subheader}>
        {text('subheader')}
      </Typography>
      <Button
        title={text('primaryButton')}
        widthVariant="full"
        testID="allow-button"
        analyticsName="allow-button"
        onPress={openSettings}
      />
      <Button
        title={text('secondaryButton')}
        variant="tertiary"
        widthVariant="full"
        testID="dismiss-button"
        analyticsName="dismiss-button"
        onPress={close}
      />
    </View>
  );
}

export default PushNotificationPermissionModalScreen;

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: Metrics.baseMargin },
  picture: { width: 280, height: 180 },
  // Together with the gap of the column, this makes two margins.
  subheader: { marginBottom: Metrics.baseMargin },
});
