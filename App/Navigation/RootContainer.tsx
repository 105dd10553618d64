import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Boundary } from '../Components/layout/Boundary';
import { useSpokenAlert } from '../Components/texts/useSpokenAlert';
import { Toast } from '../Components/windows/Toast';
import { AppConfig } from '../Config/AppConfig';
import { AlertRoot } from '../Core/AlertRoot';
import { overlays } from '../Core/overlays';
import { useDeviceEvents } from '../Core/useDeviceEvents';
import { usePushNotifications } from '../Core/usePushNotifications';
import { I18n } from '../I18n/I18n';
import { device } from '../Platform/device';
import { systemLook } from '../Platform/systemLook';
import { useAppSelector } from '../Store/hooks';
import { restored } from '../Store/store';
import { Colors } from '../Themes';
import { lazyScreen } from './lazyScreen';
import { NavigationRoot } from './RootStack';
import { useRestartWhenOutdated } from './useRestartWhenOutdated';

const DebugTools = lazyScreen(() => import('./testerTools'), { preload: false });

/** The frame around every screen. It also reports device events to the store. */
export function RootContainer() {
  const wantsDebugTools = useAppSelector((state) => state.app.showDebugFab);
  const isOffline = useAppSelector((state) => state.appSession.isConnected === false);
  // Read out here and only once, because every open screen shows this notice.
  useSpokenAlert(isOffline && I18n.t('Navigation.offlineWarning'));
  usePushNotifications(restored);
  useDeviceEvents();
  useRestartWhenOutdated();
  useEffect(() => {
    if (device.platform !== 'ios') systemLook.setRootBackgroundColor(Colors.appBg);
  }, []);

  return (
    <View style={[styles.applicationView, systemLook.useSidePadding()]}>
      <NavigationRoot />
      {overlays.use().map(([name, Overlay]) => (
        <Boundary key={name} name={name}>
          <Overlay />
        </Boundary>
      ))}
      {AppConfig.ENABLE_DEBUG_MENU && wantsDebugTools && <DebugTools />}
      <Toast />
      <AlertRoot />
    </View>
  );
}

const styles = StyleSheet.create({
  applicationView: { flex: 1, flexGrow: 1, backgroundColor: Colors.elementsBg },
});
