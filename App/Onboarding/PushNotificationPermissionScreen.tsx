import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { PrimaryButton } from '../Components/buttons/Buttons';
import { ResponsiveScrollView } from '../Components/layout/ResponsiveScrollView';
import { SignupLogoHeader } from '../Components/layout/SignupLogoHeader';
import { BulletListItem } from '../Components/texts/BulletListItem';
import { Typography } from '../Components/texts/Typography';
import { StartupTypes } from '../Core/state/app';
import { I18n } from '../I18n/I18n';
import { NotificationsDrawing } from '../Images/NotificationsDrawing';
import { device } from '../Platform/device';
import { errors } from '../Platform/errors';
import { push } from '../Platform/push';
import { createChannels } from '../Session/routines/pushDevice';
import { PatientTypes } from '../Session/state/patient';
import { useAppDispatch } from '../Store/hooks';
import { Colors, Metrics } from '../Themes';
import { gateStyles, wideButton } from './gateStyles';
import { useDevShortcut } from './useDevShortcut';

const texts = (key: 'bodyAllow' | 'bodyNotifyBulletPoints') =>
  I18n.t(`PushNotificationPermissionScreen.${key}`, { returnObjects: true }).slice(0, 2);

/**
 * The first Android version (13) that asks for this permission. It asks when the app creates its notification channels.
 */
const ASKS_SINCE = 33;

/**
 * Explains why notifications are useful before the system asks for the permission. Members continue with either answer.
 */
export function PushNotificationPermissionScreen() {
  const dispatch = useAppDispatch();
  const { width } = useWindowDimensions();
  const [allow, what] = texts('bodyAllow');

  const accept = (isAccepted: boolean) => dispatch(StartupTypes.setNotificationPermissionAccepted(isAccepted));
  async function ask() {
    if (device.platform === 'android' && Number(device.systemVersion) >= ASKS_SINCE) {
      await createChannels().catch(errors.captureException);
      dispatch(PatientTypes.postNotificationsRequest());
    } else if (device.platform === 'ios') {
      const { alert } = await push.requestPermissions().catch(() => ({ alert: 0 }));
      accept(alert === 1);
    }
  }
  useDevShortcut('Allow', () => accept(true));

  return (
    <ResponsiveScrollView
      style={gateStyles.page}
      contentContainerInnerStyle={[gateStyles.column, gateStyles.belowStatusBar]}
    >
      <SignupLogoHeader
        title={I18n.t('PushNotificationPermissionScreen.title')}
        subtitle={
          <Text>
            {allow} <Typography variant="bodyNormalBold">{what}</Typography>
          </Text>
        }
      />
      <Typography variant="bodyNormalBold">{I18n.t('PushNotificationPermissionScreen.bodyNotify')}</Typography>
      <View role="list">
        {texts('bodyNotifyBulletPoints').map((bullet) => (
          <BulletListItem key={bullet}>{bullet}</BulletListItem>
        ))}
      </View>
      <View style={styles.drawing}>
        <NotificationsDrawing
          width={Math.min(width, 600) - Metrics.baseMargin}
          fillLine={Colors.text}
          fillLineInverted={Colors.textInverted}
        />
      </View>
      <PrimaryButton
        style={wideButton}
        title={I18n.t('PushNotificationPermissionScreen.cta')}
        analyticsName="PushNotificationPermissionScreen.allowNotifications"
        onPress={ask}
      />
    </ResponsiveScrollView>
  );
}

export default PushNotificationPermissionScreen;

const styles = StyleSheet.create({ drawing: { alignItems: 'center', marginVertical: 25 } });
