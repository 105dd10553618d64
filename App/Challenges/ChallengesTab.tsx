import { useRef, useState } from 'react';
import {
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  StyleSheet,
  View,
} from 'react-native';
import { ActiveMinutes } from '../Activity/ActiveMinutes';
import { ActiveMinutesTypes } from '../Activity/state/actions';
import { selectActiveMinutes } from '../Activity/state/activeMinutes';
import type { ActiveMinutesChallenge } from '../Activity/state/records';
import { PrimaryTextButton } from '../Components/buttons/Buttons';
import { NetworkWrapper } from '../Components/layout/NetworkWrapper';
import { ResponsiveScrollView } from '../Components/layout/ResponsiveScrollView';
import { Typography } from '../Components/texts/Typography';
import { _Analytics } from '../Core/analytics';
import { I18n } from '../I18n/I18n';
import { selectEligibleServices } from '../Navigation/memberState';
import { navigate } from '../Navigation/navigation';
import { useReading } from '../Navigation/useReading';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Metrics } from '../Themes';
import { CARD_SIZE, ChallengeCard } from './ChallengeCard';

/** This week's active minutes, then the member's challenges, and those that they can join. */
export function ChallengesTab() {
  const dispatch = useAppDispatch();
  const { loading, retry, joined, newAndUpcoming } = useAppSelector(selectActiveMinutes).challenges;
  const hasWidget = useAppSelector(({ features }) => features.weeklyActiveMinutes);
  const isEligible = Object.hasOwn(useAppSelector(selectEligibleServices), 'wellness_challenges');
  const widget = useLeavingWidget();

  const load = () => void dispatch(ActiveMinutesTypes.getChallenges());
  useReading(load);

  const request = { loading, retry, onRetry: load };
  return (
    <ResponsiveScrollView {...widget.scrolling} testID="challenges">
      {hasWidget && <ActiveMinutes onLayout={widget.onLayout} />}
      {isEligible && (
        <>
          <SectionHeader of="my" />
          <ChallengeSection {...request} data={joined} empty="my" analyticsName="myChallenges.card" />
          <SectionHeader of="new" />
          <ChallengeSection
            {...request}
            data={newAndUpcoming}
            row
            empty="upcoming"
            analyticsName="newChallenges.card"
          />
        </>
      )}
    </ResponsiveScrollView>
  );
}

export default ChallengesTab;

/**
 * Reports when the member has scrolled past half of the widget. It does so once, and again only if the widget's height
 * changes.
 */
export function useLeavingWidget() {
  const [height, setHeight] = useState<number>();
  const reported = useRef<number>(undefined);
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    if (height === undefined || nativeEvent.contentOffset.y <= height / 2) return;
    reported.current = height;
    setHeight(undefined);
    _Analytics.trackScrollingBehaviour({ label: 'weekly active minutes' });
  };
  return {
    onLayout({ nativeEvent: { layout } }: LayoutChangeEvent) {
      // `onLayout` is called again when the member returns to the tab.
      if (layout.height !== reported.current) setHeight(layout.height);
    },
    scrolling: height === undefined ? {} : { onScroll, scrollEventThrottle: 16 },
  };
}

/** The title above a list of challenges, for both generations. */
export const SectionHeader = ({ of }: { of: 'my' | 'new' }) => (
  <View style={styles.header} testID="challenge_list_header">
    <Typography variant="h3" style={styles.title}>
      {I18n.t(`WellnessCenter.challenges.sections.${of}`)}
    </Typography>
    {of === 'my' && (
      <PrimaryTextButton
        title={I18n.t('WellnessCenter.challenges.sections.completed')}
        onPress={() => navigate('wcCompletedChallenges')}
        style={styles.completed}
      />
    )}
  </View>
);

type SectionProps = {
  loading: boolean;
  retry: boolean;
  onRetry: () => void;
  data?: readonly ActiveMinutesChallenge[];
  /** Shows small cards next to each other. */
  row?: boolean;
  empty: 'my' | 'upcoming';
  analyticsName: string;
};

function ChallengeSection({ loading, retry, onRetry, data, row = false, empty, analyticsName }: SectionProps) {
  return (
    <View style={styles.section}>
      <NetworkWrapper loading={loading && !data} error={retry} refresh={onRetry} testID="retry">
        {data?.length === 0 && <NoChallenges texts={empty} />}
        {data && data.length > 0 && (
          <View style={row && styles.row} testID="challenge-list">
            {data.map((challenge, index) => (
              <ChallengeCard
                key={challenge.id}
                size={row ? CARD_SIZE.SMALL : CARD_SIZE.LARGE}
                challenge={challenge}
                onPress={() => navigate('wcChallenge', { id: challenge.id })}
                analyticsName={`${analyticsName}.${index}`}
              />
            ))}
          </View>
        )}
      </NetworkWrapper>
    </View>
  );
}

/** Shown in place of an empty list, for both generations. */
export const NoChallenges = ({ texts }: { texts: 'my' | 'upcoming' | 'completed' }) => (
  <View style={styles.empty} testID="empty-view">
    <Typography variant="subheaderBold" align="center" testID="empty-title">
      {I18n.t(`WellnessCenter.challenges.emptyList.${texts}.title`)}
    </Typography>
    <Typography align="center" testID="empty-copy">
      {I18n.t(`WellnessCenter.challenges.emptyList.${texts}.copy`)}
    </Typography>
  </View>
);

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: baseMargin * 1.5,
    marginBottom: baseMargin,
    marginLeft: baseMargin * 1.5,
  },
  title: { flex: 1 },
  completed: { marginTop: 0, marginBottom: 0, marginLeft: 0, marginRight: baseMargin / 2 },
  section: { minHeight: 200, paddingHorizontal: baseMargin },
  row: { flexDirection: 'row', flexWrap: 'wrap' },
  empty: { gap: baseMargin * 1.25, marginTop: baseMargin * 5, paddingHorizontal: baseMargin * 2 },
});
