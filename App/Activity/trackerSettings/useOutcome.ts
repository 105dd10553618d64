import { useEffect } from 'react';
import { toast } from '../../Components/windows/toasts';
import { _Analytics } from '../../Core/analytics';
import { I18n } from '../../I18n/I18n';
import type { ScreenProps } from '../../Navigation/screenOptions';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { ActiveMinutesTypes } from '../state/actions';
import { selectActiveMinutes } from '../state/activeMinutes';

/**
 * Shows once whether a tracker was connected. The result is in the route's parameters: makers' pages return with a link
 * that sets them, and for connections made on the phone, this hook sets them.
 */
export function useOutcome({ navigation, route }: ScreenProps<'healthTrackerSettings'>): void {
  const dispatch = useAppDispatch();
  const {
    connectionCreated,
    error: failure,
    provider: made,
  } = useAppSelector(selectActiveMinutes).newConnectionRequest;
  const { success, error, provider } = route.params ?? {};

  useEffect(() => {
    if (!failure && !connectionCreated) return;
    navigation.setParams(failure ? { error: failure } : { success: true, provider: made });
    dispatch(ActiveMinutesTypes.resetRequestNewConnection());
  }, [failure, connectionCreated, made, navigation, dispatch]);

  useEffect(() => {
    if (!success && !error) return;
    if (success) dispatch(ActiveMinutesTypes.getConnectedTrackers());
    const outcome = `HealthTrackerSettings.connectionResolution.${success ? 'success' : 'error'}`;
    const own = `${outcome}.body.${success ? provider : error}`;
    toast.show({
      text1: I18n.t(`${outcome}.title`),
      text2: I18n.t(I18n.exists(own) ? own : `${outcome}.body.default`),
    });
    _Analytics.trackEvent('banner_view', { banner_name: `Tracker ${success ? 'successful' : 'error'} banner` });
    navigation.setParams({ success: undefined, error: undefined, provider: undefined });
  }, [success, error, provider, navigation, dispatch]);
}
