import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Button } from '../../Components/buttons/Button';
import { PrimaryTextButton } from '../../Components/buttons/Buttons';
import { Card } from '../../Components/cards/Card';
import { ResponsiveFlatList } from '../../Components/layout/ResponsiveFlatList';
import { Typography } from '../../Components/texts/Typography';
import { selectLayoutState } from '../../Home/state/content';
import { TabScreens } from '../../Home/state/layout';
import { useWaitingForData } from '../../Home/useWaitingForData';
import { I18n } from '../../I18n/I18n';
import { LateSpinner } from '../../Navigation/lazyScreen';
import { navigate } from '../../Navigation/navigation';
import { useAppSelector } from '../../Store/hooks';
import { Metrics } from '../../Themes';
import { selectHistory } from '../state/history';
import { CarePlanListItem } from './CarePlanListItem';
import { useMinute } from './useMinute';

const SHOWN_ON_TODAY = 3;

type Props = {
  style?: StyleProp<ViewStyle>;
  /** Shows all care plans, for the sub-tab that has only these. */
  fromChatScreen?: boolean;
  goToTabByName?: (name: string) => void;
};

const { getCare, carePlans } = TabScreens.chat;
const goToChatTab = (tabName: string) => navigate('chatTab', { tabName });

/** The care plans, newest first. */
export function RecentCarePlans({ style, fromChatScreen = false, goToTabByName }: Props) {
  const completedCarePlans = useAppSelector((state) => selectHistory(state).completedCarePlans);
  const episodes = useAppSelector((state) => selectHistory(state).episodes);
  const shown = fromChatScreen ? completedCarePlans : completedCarePlans.slice(0, SHOWN_ON_TODAY);
  const minute = useMinute();
  // While the plans are loading, the list would say that there are none, and then Today would move when they appear.
  const isComing = useAppSelector((state) => !selectHistory(state).isCarePlansKnown);
  useWaitingForData(isComing);
  if (isComing) return fromChatScreen ? <LateSpinner /> : null;
  return (
    <ResponsiveFlatList
      style={style}
      data={shown}
      extraData={minute}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => <CarePlanListItem carePlan={item} episode={episodes[String(item.episode_id)]} />}
      ListHeaderComponent={fromChatScreen ? null : <Header hasCarePlans={shown.length > 0} />}
      ListEmptyComponent={<NoCarePlans onGetCare={() => (fromChatScreen ? goToTabByName : goToChatTab)?.(getCare)} />}
      // Today scrolls as a whole.
      scrollEnabled={fromChatScreen}
    />
  );
}

function Header({ hasCarePlans }: { hasCarePlans: boolean }) {
  // In one edition, the chat has no sub-tab for care plans.
  const hasOwnTab = useAppSelector((state) =>
    selectLayoutState(state)?.screens?.some(({ tabs }) => tabs?.some(({ name }) => name === carePlans)),
  );
  return (
    <View style={styles.header} testID="RECENT_CARE_PLANS_HEADER">
      <Typography variant="h3" style={styles.title}>
        {I18n.t('RecentCarePlans.header')}
      </Typography>
      {hasCarePlans && hasOwnTab && (
        <PrimaryTextButton
          title={I18n.t('RecentCarePlans.headerButton')}
          analyticsName="RecentCarePlans.seeAll"
          onPress={() => goToChatTab(carePlans)}
          style={styles.seeAll}
        />
      )}
    </View>
  );
}

const NoCarePlans = ({ onGetCare }: { onGetCare: () => void }) => (
  <Card style={styles.card}>
    <Typography align="center">{I18n.t('RecentCarePlans.noCarePlansBody')}</Typography>
    <Button
      variant="oomph"
      title={I18n.t('RecentCarePlans.noCarePlansButton')}
      analyticsName="RecentCarePlans.getCare"
      onPress={onGetCare}
    />
  </Card>
);

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: Metrics.buttons.height,
    // The button on the right has its own margin.
    marginLeft: baseMargin,
  },
  // A long title or large letters wrap, so that the button keeps its space.
  title: { flexShrink: 1 },
  seeAll: { marginTop: 0, marginBottom: 0, marginHorizontal: 0 },
  card: { alignItems: 'center', gap: baseMargin, margin: baseMargin },
});
