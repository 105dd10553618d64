import { TrackerName } from '@tessarin/service-clients/wellnessTrackers.types';
import { useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NetworkWrapper } from '../../Components/layout/NetworkWrapper';
import { ResponsiveScrollView } from '../../Components/layout/ResponsiveScrollView';
import { NoticeBarContainer } from '../../Components/windows/NoticeBarContainer';
import { toast } from '../../Components/windows/toasts';
import { _Analytics } from '../../Core/analytics';
import { I18n } from '../../I18n/I18n';
import type { ScreenProps } from '../../Navigation/screenOptions';
import { clock } from '../../Platform/clock';
import { device } from '../../Platform/device';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { Metrics } from '../../Themes';
import type { TrackerCatalogueEntry, TrackerLists, UserTracker } from '../state/older/records';
import { selectSelectedChallenge, selectTrackers } from '../state/older/wellnessCenter';
import { WellnessCenterTypes } from '../state/older/wellnessCenterActions';
import { Help, SectionTitle } from '../trackerSettings/Headings';
import { ProviderIntroModal } from '../trackerSettings/ProviderIntroModal';
import { TrackerSection } from '../trackerSettings/TrackerSection';
import {
  codeOf,
  ErrorCodes,
  Errors,
  type TrackerHandle,
  useAppleHealthKit,
  useFitbit,
  useGarmin,
  useGoogleFit,
  useStrava,
} from './trackerConnections';

type Row = TrackerCatalogueEntry & Partial<UserTracker>;
type SectionKey = keyof TrackerLists;

/** The keys of the trackers' texts and pictures. The phone itself is missing, because it is never listed. */
const providers: Partial<Record<TrackerName, string>> = {
  fitbit: 'FITBIT',
  samsung_health: 'SAMSUNG',
  google_fit: 'GOOGLE',
  apple_healthkit: 'APPLE',
  garmin: 'GARMIN',
  strava: 'STRAVA',
  withings: 'WITHINGS',
};

/** These trackers only work on phones. */
const onPhones: readonly TrackerName[] = [TrackerName.GoogleFit, TrackerName.AppleHealthkit];

const isListed = ({ tracker_name }: Row) =>
  Object.hasOwn(providers, tracker_name) && !(device.platform === 'web' && onPhones.includes(tracker_name));

const cta = (name: string) => `HealthTrackerSettings.ctas.${name}`;

const sections = [
  {
    key: 'user',
    title: 'usersTrackers',
    // `default` is for new trackers, whose makers haven't given access yet.
    ctas: { connected: cta('disconnect'), broken: cta('reconnect'), default: cta('connect') },
  },
  { key: 'supported', title: 'allTrackers', ctas: { default: cta('connect') } },
  { key: 'comingSoon', title: 'comingSoon', ctas: { default: cta('request') } },
] as const;

const record = (name: TrackerName, trigger: string) =>
  _Analytics.trackEvent('button_click', { button_value: name, trigger });

/** The member's fitness trackers at the wellness centre, and those that they can connect. */
export function HealthTrackerSettingsScreen({ navigation, route }: ScreenProps<'healthTrackerSettings'>) {
  const dispatch = useAppDispatch();
  const { loading, retry, modifying, trackers } = useAppSelector(selectTrackers);
  const { activity } = useAppSelector(selectSelectedChallenge).challenge;
  const [introduced, setIntroduced] = useState<TrackerName>();
  const handles: Partial<Record<TrackerName, TrackerHandle>> = {
    apple_healthkit: useAppleHealthKit(),
    google_fit: useGoogleFit(),
    fitbit: useFitbit(),
    strava: useStrava(),
    garmin: useGarmin(),
  };
  useOutcome({ navigation, route }, handles);

  const load = useCallback(() => void dispatch(WellnessCenterTypes.getTrackers()), [dispatch]);
  useEffect(load, [load]);

  const connect = async (name: TrackerName, trigger: string) => {
    record(name, trigger);
    const isConnected = await handles[name]?.connect();
    // Other trackers return to the app with a link that contains the result.
    if (isConnected && name === TrackerName.AppleHealthkit) navigation.setParams({ success: name });
  };

  const handleTrackerPress = (section: SectionKey, { tracker_name: name, status }: Row) => {
    if (modifying.includes(name)) return;
    if (section === 'supported') return setIntroduced(name);
    if (section === 'comingSoon') {
      record(name, 'request_tracker');
      return toast.show({
        text1: I18n.t('HealthTrackerSettings.requestTrackerNotification.title'),
        text2: I18n.t('HealthTrackerSettings.requestTrackerNotification.copy'),
      });
    }
    if (status !== 'connected') return void connect(name, 'reconnect_tracker');
    record(name, 'disconnect_tracker');
    void handles[name]?.disconnect();
  };

  return (
    <NoticeBarContainer>
      <ResponsiveScrollView contentContainerStyle={styles.page} contentContainerInnerStyle={styles.page}>
        <NetworkWrapper loading={loading} error={retry && !loading} refresh={load} testID="retry">
          <Help />
          {sections.map(({ key, title, ctas }) => {
            const rows: Row[] = trackers[key].filter(isListed);
            return (
              <View key={key}>
                {rows.length > 0 && <SectionTitle text={I18n.t(`HealthTrackerSettings.sections.${title}`)} />}
                {rows.map((row) => (
                  <TrackerSection
                    key={row.tracker_name}
                    provider={providers[row.tracker_name] ?? ''}
                    status={row.status}
                    last_synced_at={row.last_sync_time}
                    supported={!row.activities || !activity || row.activities.includes(activity)}
                    modifying={modifying.includes(row.tracker_name)}
                    ctaStatusMap={ctas}
                    onPress={() => handleTrackerPress(key, row)}
                    ctaTestID="trackerCta"
                    modifyingTestID={`${row.tracker_name}-modifying`}
                  />
                ))}
              </View>
            );
          })}
        </NetworkWrapper>
      </ResponsiveScrollView>
      <ProviderIntroModal
        provider={introduced && providers[introduced]}
        onClose={() => setIntroduced(undefined)}
        testID="trackerIntroModal"
        closeTestID="closeHabitProgressModal"
        onConnect={(provider) => {
          const name = Object.values(TrackerName).find((one) => providers[one] === provider);
          if (name) void connect(name, 'connect_tracker');
        }}
      />
    </NoticeBarContainer>
  );
}

export default HealthTrackerSettingsScreen;

/**
 * Shows whether a tracker was connected. The result comes from this screen, or from the link that leads back from the
 * maker's page.
 */
function useOutcome(
  { navigation, route }: ScreenProps<'healthTrackerSettings'>,
  handles: Partial<Record<TrackerName, TrackerHandle>>,
): void {
  const dispatch = useAppDispatch();
  const { success, error } = route.params ?? {};
  const failures = Object.values(handles).map((handle) => handle.error);
  const lastError = useRef(error);
  const appleFailure = handles.apple_healthkit?.error;
  const lastAppleFailure = useRef(appleFailure);

  useEffect(() => {
    const message = `HealthTrackerSettings.trackerConnect_legacy.trackerMessages.${success}`;
    if (!success || !I18n.exists(message)) return;
    dispatch(WellnessCenterTypes.setAnyTrackerLastConnectedTime(new Date(clock.now()).toISOString()));
    dispatch(WellnessCenterTypes.getTrackers());
    toast.show({ text1: I18n.t('HealthTrackerSettings.trackerConnect_legacy.successTitle'), text2: I18n.t(message) });
    _Analytics.trackEvent('banner_view', { banner_name: 'Tracker successful banner' });
    navigation.setParams({ success: undefined });
  }, [success, navigation, dispatch]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: runs once for each failure; the rest is only read
  useEffect(() => {
    // After an error has been shown, it is removed from the route, and that change must not show another message.
    const isTold = lastError.current && !error;
    lastError.current = error;
    if (isTold) return;
    const isAppleFailureNew = appleFailure !== lastAppleFailure.current;
    lastAppleFailure.current = appleFailure;
    // Links contain one text. An error with a code is a list.
    const [name, code = isAppleFailureNew ? codeOf(appleFailure) : undefined] = [error ?? []].flat();
    const has = (message: string) => failures.some((failure) => failure?.message === message);
    const failed =
      (has(Errors.DisconnectError) && 'disconnect') ||
      (name === Errors.AuthorizeError && 'authorize') ||
      (has(Errors.ConnectError) && 'connect');
    if (failed) _Analytics.trackEvent('banner_view', { banner_name: 'Tracker error banner' });
    if (code?.toUpperCase() === ErrorCodes.FORBIDDEN) {
      toast.show({
        type: 'error',
        text1: I18n.t('HealthTrackerSettings.errorTitle'),
        text2: I18n.t('HealthTrackerSettings.error.forbidden'),
        position: 'bottom',
        visibilityTime: Number.POSITIVE_INFINITY,
      });
    } else if (failed) {
      toast.show({ text1: I18n.t(`HealthTrackerSettings.error.${failed}`) });
    }
    if (error) navigation.setParams({ error: undefined });
  }, [error, ...failures]);
}

const styles = StyleSheet.create({ page: { flexGrow: 1, paddingBottom: Metrics.bottomSpace } });
