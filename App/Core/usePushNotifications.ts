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
 * Turns notifications and push tokens into actions. A token can arrive before the stored state is restored, which would
 * replace it with the old one, so it waits for `restored`.
 */
export function usePushNotifications(restored: Promise<void>): void {
  const dispatch = useAppDispatch();
  useEffect(() => {
    function openConversation(channelId: string): void {
      // Removes a link that is still waiting. Otherwise the slice would merge the two.
      dispatch(DeeplinkTypes.processDeferredDeeplinkSuccess());
      dispatch(DeeplinkTypes.setDeferredDeeplink('conversation', { channelId }));
    }

    function receive(notification: Notification): void {
      const channelId = getChannelIdFromNotification(notification);
      const link = getDeeplinkFromNotification(notification);
      if (link) deepLinks.openUrl(link);
      else if (channelId && notification.userInteraction) {
        openConversation(channelId);
        // The app is already running, so open the link now. If the member still has steps to finish, the link waits.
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
