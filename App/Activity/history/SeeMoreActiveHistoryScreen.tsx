import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { ResponsiveScrollView } from '../../Components/layout/ResponsiveScrollView';
import { Typography } from '../../Components/texts/Typography';
import { NoticeBarContainer } from '../../Components/windows/NoticeBarContainer';
import { _Analytics } from '../../Core/analytics';
import { I18n } from '../../I18n/I18n';
import { useAppSelector } from '../../Store/hooks';
import { Metrics } from '../../Themes';
import { selectActiveMinutes } from '../state/activeMinutes';
import { HistoricalWeeklySummary } from './HistoricalWeeklySummary';

/** All weeks that the previous screen has loaded. */
export function SeeMoreActiveHistoryScreen() {
  const { data = [] } = useAppSelector(selectActiveMinutes).history;
  useEffect(() => _Analytics.trackScreen('Full history page'), []);
  return (
    <NoticeBarContainer>
      {/* The list has nothing to press, so it must be focusable itself to be scrolled with the keyboard. */}
      <ResponsiveScrollView tabIndex={0} contentContainerInnerStyle={styles.content} testID="history">
        {data.map((week) => (
          <HistoricalWeeklySummary key={week.dateRange ?? week.start} {...week} />
        ))}
        <Typography variant="subheader" align="center" style={styles.limitation} testID="limitation">
          {I18n.t('SeeMoreActiveHistoryScreen.limitation')}
        </Typography>
      </ResponsiveScrollView>
    </NoticeBarContainer>
  );
}

export default SeeMoreActiveHistoryScreen;

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  content: { paddingTop: baseMargin, paddingBottom: bottomSpace + baseMargin },
  limitation: { margin: baseMargin },
});
