import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { PrimaryButton } from '../../Components/buttons/Buttons';
import { Card } from '../../Components/cards/Card';
import { ResponsiveScrollView } from '../../Components/layout/ResponsiveScrollView';
import { Typography } from '../../Components/texts/Typography';
import { InactiveChatInfoCard } from '../../Home/InactiveChatInfoCard';
import { selectHasEligibleServices } from '../../Home/state/coverage';
import { TabScreens } from '../../Home/state/layout';
import { I18n } from '../../I18n/I18n';
import { LateSpinner } from '../../Navigation/lazyScreen';
import { selectHasEpisodes } from '../../Navigation/memberState';
import { ScreenFailure } from '../../Navigation/ScreenBoundary';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { Colors, Images, Metrics } from '../../Themes';
import { Cobranding } from '../Cobranding';
import { PatientHistoryTypes } from '../state/actions';
import { selectHistory } from '../state/history';
import { EpisodeList } from './EpisodeList';

type Props = { goToTabByName?: (name: string) => void };

/** All of the member's conversations with the care team. */
export function InboxScreen({ goToTabByName }: Props) {
  const isEligible = useAppSelector(selectHasEligibleServices);
  const hasEpisodes = useAppSelector(selectHasEpisodes);
  const isKnown = useAppSelector((state) => selectHistory(state).isEpisodesKnown);
  const isLoading = useAppSelector((state) => selectHistory(state).fetchEpisodeRequestRunning);

  if (hasEpisodes) {
    return (
      <View style={styles.page}>
        <Cobranding style={styles.cobranding} />
        <EpisodeList />
      </View>
    );
  }
  if (!isEligible) {
    return (
      <ResponsiveScrollView>
        <InactiveChatInfoCard />
      </ResponsiveScrollView>
    );
  }
  if (isKnown) return <NoEpisodes onGetCare={() => goToTabByName?.(TabScreens.chat.getCare)} />;
  return isLoading ? null : <MissingEpisodes />;
}

export default InboxScreen;

/** Shown when the conversations could not be loaded. The chat also tries again by itself, without showing it here. */
function MissingEpisodes() {
  const dispatch = useAppDispatch();
  const isRefreshing = useAppSelector((state) => selectHistory(state).fetchChannelsRunning);
  const [isAsked, setIsAsked] = useState(false);
  if (isAsked && !isRefreshing) setIsAsked(false);
  if (isAsked) return <LateSpinner />;

  function askAgain() {
    dispatch(PatientHistoryTypes.fetchChannelsRequest());
    setIsAsked(true);
  }
  return <ScreenFailure text={I18n.t('error.generic')} onRetry={askAgain} />;
}

const NoEpisodes = ({ onGetCare }: { onGetCare: () => void }) => (
  <ResponsiveScrollView testID="NO_EPISODES_VIEW">
    <Card style={styles.card}>
      <Image source={Images.homeScreenEmptyIllustration} resizeMode="contain" style={styles.illustration} />
      <Typography variant="h3" align="center">
        {I18n.t('ChatScreen.noEpisodes.title')}
      </Typography>
      <Typography align="center">{I18n.t('ChatScreen.noEpisodes.body')}</Typography>
      <PrimaryButton analyticsName="ChatScreen.noEpisodes.getCare" onPress={onGetCare}>
        {I18n.t('ChatScreen.tabs.getCare')}
      </PrimaryButton>
    </Card>
  </ResponsiveScrollView>
);

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  page: { flex: 1 },
  cobranding: { width: '100%', backgroundColor: Colors.elementsBg },
  card: { margin: baseMargin, gap: baseMargin },
  illustration: { width: '100%', height: 240 },
});
