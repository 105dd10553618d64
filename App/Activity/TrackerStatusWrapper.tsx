import { type ReactNode, useEffect, useLayoutEffect, useRef } from 'react';
import { Animated, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SecondaryButton } from '../Components/buttons/Buttons';
import { useNativeDriver } from '../Components/motion/nativeDriver';
import { useReducedMotion } from '../Components/motion/useReducedMotion';
import { Icon } from '../Components/pictures/Icon';
import { TessarinMarkdown } from '../Components/texts/TessarinMarkdown';
import { Typography } from '../Components/texts/Typography';
import { _Analytics } from '../Core/analytics';
import { I18n } from '../I18n/I18n';
import { navigate } from '../Navigation/navigation';
import { Colors, Metrics } from '../Themes';
import type { UserTrackerStatus } from './trackerStatus';

type Banner = { texts: string; hasTitle?: boolean; isError?: boolean; isSyncing?: boolean; leadsToSettings?: boolean };

const banners: Record<UserTrackerStatus, Banner> = {
  NO_TRACKERS: { texts: 'ActiveMinutes.trackerBanner.noneConnected', hasTitle: true, leadsToSettings: true },
  NO_COMPATIBLE_TRACKERS: { texts: 'WellnessCenter.trackers.noneCompatible', hasTitle: true, leadsToSettings: true },
  BROKEN_TRACKER: {
    texts: 'ActiveMinutes.trackerBanner.trackerBroken',
    hasTitle: true,
    isError: true,
    leadsToSettings: true,
  },
  NO_DATA: { texts: 'ActiveMinutes.trackerBanner.noData', hasTitle: true },
  SYNCING: { texts: 'ActiveMinutes.trackerBanner.syncing', isSyncing: true },
};

type Props = {
  status?: UserTrackerStatus;
  /** The type of activity that a tracker must measure, such as "steps". */
  requestedActivity?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** Shows a problem with the trackers in place of the content. */
export function TrackerStatusWrapper({ status, requestedActivity, style, children = null }: Props) {
  if (!status || !Object.hasOwn(banners, status)) return children;
  return <TrackerBanner status={status} requestedActivity={requestedActivity} style={style} />;
}

function TrackerBanner({ status, requestedActivity, style }: Props & { status: UserTrackerStatus }) {
  const { texts, hasTitle, isError, isSyncing, leadsToSettings } = banners[status];
  useEffect(() => _Analytics.trackEvent('banner_view', { banner_name: status }), [status]);
  return (
    <View style={[styles.banner, style]} testID={`${status}_BANNER`}>
      {hasTitle && (
        <View style={styles.row}>
          {isError && <Icon variant="materialIcons" src="error" size={Metrics.icons.small} color="error" />}
          <Typography variant="h4" style={styles.text}>
            {I18n.t(`${texts}.title`)}
          </Typography>
        </View>
      )}
      <View style={styles.row}>
        {isSyncing && <SyncingLeftElement />}
        <View style={styles.text}>
          <TessarinMarkdown markdown={I18n.t(`${texts}.copy`)} styles={{ p: { marginBottom: 0 } }} />
        </View>
      </View>
      {leadsToSettings && (
        <SecondaryButton
          title={I18n.t('WellnessCenter.trackers.settings')}
          onPress={() => navigate('healthTrackerSettings', { requestedActivity })}
        />
      )}
    </View>
  );
}

const TURN_MILLISECONDS = 1200;

/** An icon that keeps turning. */
export function SyncingLeftElement() {
  const turn = useRef(new Animated.Value(0)).current;
  const isMotionReduced = useReducedMotion();
  // A layout effect, because only those end when another screen covers this one.
  useLayoutEffect(() => {
    if (isMotionReduced) return;
    const turning = Animated.loop(
      Animated.timing(turn, { toValue: 1, duration: TURN_MILLISECONDS, easing: Easing.linear, useNativeDriver }),
    );
    turning.start();
    return () => turning.stop();
  }, [turn, isMotionReduced]);
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '-360deg'] });
  return (
    <Animated.View style={{ transform: [{ rotate }] }}>
      <Icon variant="materialIcons" src="sync" size={Metrics.icons.small} color="text" />
    </Animated.View>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  banner: { gap: baseMargin, padding: baseMargin, borderRadius: baseMargin, backgroundColor: Colors.bannerBg },
  row: { flexDirection: 'row', alignItems: 'center', gap: baseMargin / 2 },
  text: { flexShrink: 1 },
});
