import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { ResponsiveScrollView } from '../../Components/layout/ResponsiveScrollView';
import { LoadingPicture } from '../../Components/pictures/LoadingPicture';
import { NoticeBarContainer } from '../../Components/windows/NoticeBarContainer';
import { I18n } from '../../I18n/I18n';
import type { ScreenProps } from '../../Navigation/screenOptions';
import { Metrics } from '../../Themes';
import { Leaderboard } from './Leaderboard';

/** A team of the challenge whose page is open below this one. */
export function WellnessCenterTeamDetailScreen({ route }: ScreenProps<'wcChallengeTeam'>) {
  const { teamId, count = 0, image } = route.params ?? {};
  const [isLoaded, setIsLoaded] = useState(false);
  return (
    <NoticeBarContainer>
      {/* Nothing here can be pressed, so the list must be focusable itself to be scrolled with the keyboard. */}
      <ResponsiveScrollView tabIndex={0} contentContainerInnerStyle={styles.content}>
        <View style={styles.picture}>
          {!isLoaded && <LoadingPicture />}
          <Image source={{ uri: image }} onLoad={() => setIsLoaded(true)} style={StyleSheet.absoluteFill} />
        </View>
        <View testID="leaderboard">
          <Leaderboard title={`${I18n.t('WellnessCenter.challenges.teamMembers')} (${count})`} viewTeamId={teamId} />
        </View>
      </ResponsiveScrollView>
    </NoticeBarContainer>
  );
}

export default WellnessCenterTeamDetailScreen;

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  content: { paddingBottom: baseMargin + bottomSpace },
  picture: { height: 230, marginBottom: baseMargin * 1.5 },
});
