import { useEffect } from 'react';
import { appState } from '../Platform/appState';
import { deepLinks } from '../Platform/deepLinks';
import { device } from '../Platform/device';
import { push } from '../Platform/push';
import type { Notification } from '../Platform/push.types';
import { useAppDispatch } from '../Store/hooks';
import { getChannelIdFromNotification, getDeeplinkFromNotification } from './notificationPayload';
import { StartupTypes } from './state/app';
import { DeeplinkTypes } from './state/deeplink';

/**
 * Turns what the push service reports into actions.
 *
 * The token can arrive before the state of the last run is back, which would then replace it by the stored one: it is
 * held until `restored` resolves.
 */
export function usePushNotifications(restored: Promise<void>): void {
  const dispatch = useAppDispatch();
  useEffect(() => {
    function openConversation(channelId: string): void {
      // The slice would lay it over a link that still waits.
      dispatch(DeeplinkTypes.processDeferredDeeplinkSuccess());
      dispatch(DeeplinkTypes.setDeferredDeeplink('conversation', { channelId }));
    }

    function receive(notification: Notification): void {
      const channelId = getChannelIdFromNotification(notification);
      const link = getDeeplinkFromNotification(notification);
      if (link) deepLinks.openUrl(link);
      else if (channelId && notification.userInteraction) {
        openConversation(channelId);
        // The app runs already: no end of the gates will ask for it, unless the member still stands before one.
        dispatch(DeeplinkTypes.processDeferredDeeplink());
      } else if (channelId && device.platform === 'ios' && appState.current() !== 'active') push.setBadgeNumber(1);
      if (device.platform === 'ios') push.finish(notification);
    }

    push.configure({
      onRegister: (token) => {
        if (token) restored.then(() => dispatch(StartupTypes.setPushTokenRequest(token)));
      },
      onNotification: receive,
      onRegistrationError: (error) => {
        dispatch(StartupTypes.setPushTokenFailure(null, `Failed to get device token. Error: ${error}`, 0));
      },
    });
    push.getLaunchNotification().then((notification) => {
      const channelId = getChannelIdFromNotification(notification);
      const link = getDeeplinkFromNotification(notification);
      if (channelId) openConversation(channelId);
      else if (link) deepLinks.openUrl(link);
    });
    if (device.platform === 'android') dispatch(StartupTypes.createNotificationChannels());
  }, [dispatch, restored]);
}
