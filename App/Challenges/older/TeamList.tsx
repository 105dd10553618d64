import { useEffect, useEffectEvent, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import type { ChallengeTeam, LeaderboardRow } from '../../Activity/state/older/records';
import { selectSelectedChallenge } from '../../Activity/state/older/wellnessCenter';
import { WellnessCenterTypes } from '../../Activity/state/older/wellnessCenterActions';
import { Button } from '../../Components/buttons/Button';
import { TessarinTouchableOpacity } from '../../Components/buttons/TessarinTouchableOpacity';
import { raised } from '../../Components/cards/raised';
import { ResponsiveScrollView } from '../../Components/layout/ResponsiveScrollView';
import { Spinner } from '../../Components/motion/Spinner';
import { LoadingPicture } from '../../Components/pictures/LoadingPicture';
import { Typography } from '../../Components/texts/Typography';
import { Toast } from '../../Components/windows/Toast';
import { I18n } from '../../I18n/I18n';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { Colors, Images, Metrics } from '../../Themes';

const isTeam = (row: LeaderboardRow): row is ChallengeTeam => !('user' in row);

const titleOf = ({ content }: ChallengeTeam) => content?.title ?? '';

/** The teams of a challenge. Pressing one joins it. */
export function TeamList({ goBack }: { goBack: () => void }) {
  const dispatch = useAppDispatch();
  const { joining, retry, challenge, participants } = useAppSelector(selectSelectedChallenge);
  const [chosen, setChosen] = useState<ChallengeTeam['id']>();
  const teams = participants.filter(isTeam).sort((one, other) => (titleOf(one) < titleOf(other) ? -1 : 1));

  const leave = useEffectEvent(goBack);
  // While the request runs, `retry` may come from loading the challenge again, and means nothing.
  useEffect(() => {
    if (chosen === undefined || joining) return;
    if (retry) setChosen(undefined);
    else leave();
  }, [chosen, joining, retry]);

  const joinTeam = (id: ChallengeTeam['id']) => {
    if (chosen !== undefined) return;
    dispatch(WellnessCenterTypes.joinTeamChallenge(challenge.id, id));
    setChosen(id);
  };

  return (
    <View style={styles.page}>
      <ResponsiveScrollView contentContainerInnerStyle={styles.content} showsVerticalScrollIndicator={false}>
        <Button
          variant="tertiary"
          widthVariant="circle"
          icon={Images.backIcon}
          iconVariant="image"
          onPress={goBack}
          analyticsName="Back"
          aria-label={I18n.t('AccessibilityIcons.back')}
          testID="backBtn"
        />
        <Typography variant="h1" role="heading" style={styles.title}>
          {I18n.t('WellnessCenter.challenges.joinTeam')}
        </Typography>
        <View style={styles.teams}>
          {teams.map((team) => (
            <TeamTile key={team.id} team={team} isJoining={team.id === chosen} onPress={() => joinTeam(team.id)} />
          ))}
        </View>
      </ResponsiveScrollView>
      <Toast />
    </View>
  );
}

function TeamTile({ team, isJoining, onPress }: { team: ChallengeTeam; isJoining: boolean; onPress: () => void }) {
  const [isLoaded, setIsLoaded] = useState(false);
  return (
    <View style={styles.half}>
      <TessarinTouchableOpacity style={styles.tile} onPress={onPress} aria-busy={isJoining} testID="team">
        <View style={styles.picture}>
          {!isLoaded && <LoadingPicture />}
          <Image
            source={{ uri: team.content?.image }}
            onLoad={() => setIsLoaded(true)}
            style={StyleSheet.absoluteFill}
          />
        </View>
        <Typography variant="h4" style={styles.name}>{`${titleOf(team)} (${team.participants_count ?? 0})`}</Typography>
        {isJoining && (
          <View style={styles.overlay}>
            <Spinner size="large" testID={`loading-team-${team.id}`} />
          </View>
        )}
      </TessarinTouchableOpacity>
    </View>
  );
}

const { baseMargin, statusBarHeight, bottomSpace } = Metrics;
const CORNER = 16;

const styles = StyleSheet.create({
  page: { flex: 1, width: '100%', backgroundColor: Colors.appBg },
  content: { paddingTop: statusBarHeight + baseMargin, paddingHorizontal: baseMargin, paddingBottom: bottomSpace },
  title: { marginVertical: baseMargin, marginHorizontal: baseMargin / 2 },
  teams: { flexDirection: 'row', flexWrap: 'wrap' },
  half: { width: '50%', padding: baseMargin / 2 },
  tile: { ...raised, flexGrow: 1, borderRadius: CORNER, backgroundColor: Colors.elementsBg },
  picture: { height: 98, overflow: 'hidden', borderTopLeftRadius: CORNER, borderTopRightRadius: CORNER },
  name: { padding: baseMargin },
  overlay: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: CORNER,
    backgroundColor: Colors.elementsBg,
    opacity: 0.8,
  },
});
