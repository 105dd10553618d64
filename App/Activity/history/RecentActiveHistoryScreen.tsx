import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '../../Components/buttons/Buttons';
import { ResponsiveScrollView } from '../../Components/layout/ResponsiveScrollView';
import { Spinner } from '../../Components/motion/Spinner';
import { Typography } from '../../Components/texts/Typography';
import { NoticeBarContainer } from '../../Components/windows/NoticeBarContainer';
import { _Analytics } from '../../Core/analytics';
import { today } from '../../Core/today';
import { I18n } from '../../I18n/I18n';
import { navigate } from '../../Navigation/navigation';
import type { ScreenProps } from '../../Navigation/screenOptions';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { Metrics } from '../../Themes';
import { RetryBlock } from '../RetryBlock';
import { ActiveMinutesTypes } from '../state/actions';
import { selectActiveMinutes } from '../state/activeMinutes';
import type { ActiveMinutesWeek } from '../state/records';
import { FAQModal } from '../target/FAQModal';
import { HistoricalWeeklySummary } from './HistoricalWeeklySummary';
import { WHOBanner } from './WHOBanner';

const WEEKS = 12;
/** This week and the three before it. */
const SHOWN = 4;

const hasMoreActiveHistory = (weeks: readonly ActiveMinutesWeek[]) => weeks.length > SHOWN;

/** This week and the last three, with a link to all others. */
export function RecentActiveHistoryScreen({ route }: ScreenProps<'recentActiveHistory'>) {
  const dispatch = useAppDispatch();
  const { loading, retry, data = [] } = useAppSelector(selectActiveMinutes).history;
  const [isFaqOpen, setIsFaqOpen] = useState(false);
  const load = () => void dispatch(ActiveMinutesTypes.getHistory(today(), WEEKS));
  // biome-ignore lint/correctness/useExhaustiveDependencies: only when the screen is opened
  useEffect(() => {
    load();
    _Analytics.trackScreen('Mini history page');
  }, []);

  const [thisWeek, ...past] = data.slice(0, SHOWN);
  return (
    <NoticeBarContainer>
      {loading && <Spinner size="large" color="text" style={styles.waiting} testID="loading" />}
      {retry && <RetryBlock texts="RecentActiveHistoryScreen.retry" onRetry={load} />}
      {!loading && !retry && (
        <ResponsiveScrollView contentContainerInnerStyle={styles.content} testID="history">
          <Title of="thisWeek" />
          {thisWeek && <HistoricalWeeklySummary {...thisWeek} />}
          <Title of="past" />
          {past.map((week) => (
            <HistoricalWeeklySummary key={week.dateRange ?? week.start} {...week} />
          ))}
          {past.length === 0 && (
            <View style={styles.empty}>
              <Typography variant="subheaderBold">
                {I18n.t('RecentActiveHistoryScreen.emptyStates.noPastWeeks.title')}
              </Typography>
              <Typography>{I18n.t('RecentActiveHistoryScreen.emptyStates.noPastWeeks.copy')}</Typography>
            </View>
          )}
          {hasMoreActiveHistory(data) && (
            <PrimaryButton
              title={I18n.t('RecentActiveHistoryScreen.seeMoreButton')}
              analyticsName={`${route.name} View all`}
              onPress={() => navigate('seeMoreActiveHistory')}
            />
          )}
          <WHOBanner onCtaPress={() => setIsFaqOpen(true)} />
        </ResponsiveScrollView>
      )}
      <FAQModal isVisible={isFaqOpen} onClose={() => setIsFaqOpen(false)} />
    </NoticeBarContainer>
  );
}

export default RecentActiveHistoryScreen;

const Title = ({ of }: { of: 'thisWeek' | 'past' }) => (
  <Typography variant="h3" style={styles.title}>
    {I18n.t(`RecentActiveHistoryScreen.subtitles.${of}`)}
  </Typography>
);

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  waiting: { flex: 1 },
  content: { paddingBottom: bottomSpace + baseMargin },
  title: { margin: baseMargin },
  empty: { alignItems: 'center', gap: baseMargin * 0.75, marginVertical: baseMargin * 4.5 },
});
