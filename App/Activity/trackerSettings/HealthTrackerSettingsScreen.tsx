import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { RefreshControl, StyleSheet, View } from 'react-native';
import { NetworkWrapper } from '../../Components/layout/NetworkWrapper';
import { ResponsiveScrollView } from '../../Components/layout/ResponsiveScrollView';
import { useRefreshControlHandlers } from '../../Components/layout/useRefreshControlHandlers';
import { NoticeBarContainer } from '../../Components/windows/NoticeBarContainer';
import { toast } from '../../Components/windows/toasts';
import { _Analytics } from '../../Core/analytics';
import { I18n } from '../../I18n/I18n';
import type { ScreenProps } from '../../Navigation/screenOptions';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { Metrics } from '../../Themes';
import { ActiveMinutesTypes } from '../state/actions';
import { selectActiveMinutes } from '../state/activeMinutes';
import type { TrackerConnection } from '../state/records';
import { comingSoonTrackers, supportedTrackerActivities, supportedTrackers } from '../trackers';
import { Help, SectionTitle } from './Headings';
import { ProviderIntroModal } from './ProviderIntroModal';
import { TrackerSection } from './TrackerSection';
import { useOutcome } from './useOutcome';

type SectionKey = 'connected' | 'supported' | 'comingSoon';
type Row = Pick<TrackerConnection, 'provider'> & Partial<TrackerConnection>;

const cta = (name: string) => `HealthTrackerSettings.ctas.${name}`;

const sections = [
  {
    key: 'connected',
    title: 'HealthTrackerSettings.sections.usersTrackers',
    ctas: { connected: cta('disconnect'), broken: cta('reconnect'), default: cta('disconnect') },
  },
  { key: 'supported', title: 'HealthTrackerSettings.sections.allTrackers', ctas: { default: cta('connect') } },
  { key: 'comingSoon', title: 'HealthTrackerSettings.sections.comingSoon', ctas: { default: cta('request') } },
] as const;

/** The member's connected trackers, and those that they can connect. */
export function HealthTrackerSettingsScreen({ navigation, route }: ScreenProps<'healthTrackerSettings'>) {
  const dispatch = useAppDispatch();
  const { connectedTrackers, newConnectionRequest, removeConnection } = useAppSelector(selectActiveMinutes);
  const enableGoogleFit = useAppSelector(({ features }) => features.enableGoogleFit);
  const [introduced, setIntroduced] = useState<string>();
  const { data, loading, retry } = connectedTrackers;

  const load = () => void dispatch(ActiveMinutesTypes.getConnectedTrackers());
  const isFocused = useIsFocused();
  // biome-ignore lint/correctness/useExhaustiveDependencies: each time the screen comes into view
  useEffect(() => {
    if (isFocused) load();
  }, [isFocused]);
  useOutcome({ navigation, route });
  const refreshControl = <RefreshControl {...useRefreshControlHandlers(loading, load)} />;

  const shown = data.filter(({ provider }) => supportedTrackers.includes(provider));
  const others = (providers: readonly string[]): Row[] =>
    providers.filter((name) => !shown.some(({ provider }) => provider === name)).map((provider) => ({ provider }));
  const rows: Record<SectionKey, Row[]> = {
    connected: shown,
    supported: others(supportedTrackers),
    comingSoon: others(comingSoonTrackers),
  };

  const running = [newConnectionRequest, removeConnection].filter(({ processing }) => processing);
  const requestedActivity = route.params?.requestedActivity;

  const press = (section: SectionKey, { provider, id }: Row) => {
    if (section === 'supported') return setIntroduced(provider);
    const isRequest = section === 'comingSoon';
    _Analytics.trackEvent('button_click', {
      button_value: provider,
      trigger: isRequest ? 'request_tracker' : 'disconnect_tracker',
    });
    if (!isRequest && id !== undefined) return void dispatch(ActiveMinutesTypes.removeConnection(provider, id));
    toast.show({
      text1: I18n.t('HealthTrackerSettings.connectionResolution.request.title'),
      text2: I18n.t('HealthTrackerSettings.connectionResolution.request.body'),
    });
  };
  const connect = (provider: string) => {
    dispatch(ActiveMinutesTypes.requestNewConnection(provider));
    _Analytics.trackEvent('button_click', { button_value: provider, trigger: 'connect_tracker' });
  };

  return (
    <NoticeBarContainer>
      <ResponsiveScrollView
        contentContainerInnerStyle={styles.content}
        contentContainerStyle={styles.page}
        refreshControl={refreshControl}
        testID="scroll"
      >
        {retry ? (
          <NetworkWrapper error refresh={load} testID="retry" />
        ) : (
          <>
            <Help />
            {sections.map(({ key, title, ctas }) => (
              <View key={key}>
                {rows[key].length > 0 && <SectionTitle text={I18n.t(title)} />}
                {rows[key].map((row) => {
                  const isGoogleOff = row.provider === 'GOOGLE' && !enableGoogleFit && key !== 'connected';
                  const isCompatible =
                    !requestedActivity ||
                    key === 'comingSoon' ||
                    supportedTrackerActivities(row.provider).includes(requestedActivity);
                  return (
                    <TrackerSection
                      key={row.provider}
                      {...row}
                      supported={isCompatible && !isGoogleOff}
                      temporaryDisabled={isGoogleOff}
                      disabled={running.length > 0}
                      modifying={running.some(({ provider }) => provider === row.provider)}
                      ctaStatusMap={ctas}
                      onPress={() => press(key, row)}
                    />
                  );
                })}
              </View>
            ))}
          </>
        )}
      </ResponsiveScrollView>
      <ProviderIntroModal provider={introduced} onClose={() => setIntroduced(undefined)} onConnect={connect} />
    </NoticeBarContainer>
  );
}

export default HealthTrackerSettingsScreen;

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  content: { flexGrow: 1, paddingBottom: baseMargin + bottomSpace },
});
