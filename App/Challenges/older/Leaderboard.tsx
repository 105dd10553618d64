import { useCallback, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ChallengeTeam, LeaderboardRow } from '../../Activity/state/older/records';
import { selectSelectedChallenge, selectSelectedTeam } from '../../Activity/state/older/wellnessCenter';
import { WellnessCenterTypes } from '../../Activity/state/older/wellnessCenterActions';
import { TessarinTouchableOpacity } from '../../Components/buttons/TessarinTouchableOpacity';
import { raised } from '../../Components/cards/raised';
import { NetworkWrapper } from '../../Components/layout/NetworkWrapper';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import { navigate } from '../../Navigation/navigation';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { Colors, Metrics } from '../../Themes';
import { JoinButton } from './JoinButton';
import { MemberRow, TeamRow } from './LeaderboardRow';
import { goalMetric } from './metrics';

type Props = {
  title: string;
  /** Shows the members of this team instead of the whole challenge. */
  viewTeamId?: string | number;
  chooseTeam?: () => void;
};

const isTeam = (row: LeaderboardRow): row is ChallengeTeam => !('user' in row);

/** The places of members, of teams, or of the members of one team. */
export function Leaderboard({ title, viewTeamId, chooseTeam }: Props) {
  const dispatch = useAppDispatch();
  const selected = useAppSelector(selectSelectedChallenge);
  const team = useAppSelector(selectSelectedTeam);
  const { challenge, inChallenge, activeLeaderboardItem: own } = selected;
  const { id, status, metric, type } = challenge;

  const isOfTeam = viewTeamId !== undefined;
  const { participants, additionalParticipants } = isOfTeam ? team : selected;
  const loading = isOfTeam ? team.loading : selected.loadingLeaderboard;
  const retry = isOfTeam ? team.retry : selected.retryLeaderboard;

  const load = useCallback(() => {
    if (!id) return;
    dispatch(
      isOfTeam ? WellnessCenterTypes.getTeamParticipants(id, viewTeamId) : WellnessCenterTypes.getLeaderboard(id),
    );
  }, [dispatch, id, isOfTeam, viewTeamId]);
  useEffect(load, [load]);

  const subtitle = goalMetric(status, metric, true, type === 'team' && !isOfTeam);
  const showSimple = status === 'upcoming';
  const canJoin = status !== 'complete' && !inChallenge && (type === 'individual' || chooseTeam !== undefined);
  return (
    <View>
      <View style={styles.header}>
        <Typography variant="h3" style={styles.title} testID="leaderboardTitle">
          {title}
        </Typography>
        {subtitle && (
          <Typography variant="captionBold" color="secondary" numberOfLines={1} testID="metric">
            {subtitle.toLocaleUpperCase(I18n.baseLocale)}
          </Typography>
        )}
      </View>
      <NetworkWrapper loading={loading} error={retry && !loading} refresh={load} testID="retry">
        {participants.length === 0 ? (
          <View style={styles.empty} testID="noParticipants">
            <Typography variant="h3" align="center">
              {I18n.t('WellnessCenter.challenges.noParticipants.title')}
            </Typography>
            <Typography align="center">{I18n.t('WellnessCenter.challenges.noParticipants.copy')}</Typography>
            {canJoin && <JoinButton chooseTeam={chooseTeam} style={styles.join} />}
          </View>
        ) : (
          <View style={styles.list} testID="participants">
            {participants.map((row) =>
              isTeam(row) ? (
                <PressableTeam key={row.id} team={row} challengeId={id}>
                  <TeamRow team={row} showSimple={showSimple} isHighlighted={row.id === own.team} />
                </PressableTeam>
              ) : (
                <View key={row.user.id} testID="participant">
                  <MemberRow member={row} showSimple={showSimple} isHighlighted={row.user.id === own.user} />
                </View>
              ),
            )}
          </View>
        )}
        {additionalParticipants.length > 0 && (
          <>
            <View style={styles.separator} testID="separator">
              <Icon variant="materialIcons" src="drag-handle" size={Metrics.icons.small} color="dim" />
            </View>
            <View style={styles.list} testID="addtlParticipants">
              {additionalParticipants.map((row) => (
                <MemberRow
                  key={row.user.id}
                  member={row}
                  showSimple={showSimple}
                  isHighlighted={row.user.id === own.user}
                />
              ))}
            </View>
          </>
        )}
      </NetworkWrapper>
    </View>
  );
}

type TeamProps = { team: ChallengeTeam; challengeId?: number; children: React.ReactNode };

function PressableTeam({ team, challengeId, children }: TeamProps) {
  const { id, participants_count: count = 0, content } = team;
  if (count === 0) return <View testID="participant">{children}</View>;
  const open = () =>
    navigate('wcChallengeTeam', {
      challengeId,
      teamId: id,
      count,
      image: content?.image,
      title: `${content?.title} (${count})`,
    });
  return (
    <TessarinTouchableOpacity analyticsName="View challenge team detail" onPress={open} testID="pressable-participant">
      {children}
    </TessarinTouchableOpacity>
  );
}

const { baseMargin } = Metrics;
const inset = baseMargin * 1.9;

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    gap: baseMargin,
    marginVertical: baseMargin,
    marginHorizontal: inset,
  },
  title: { flexShrink: 1 },
  empty: { gap: baseMargin / 2, paddingVertical: baseMargin, paddingHorizontal: inset },
  join: { marginHorizontal: 0 },
  list: { ...raised, backgroundColor: Colors.elementsBg },
  separator: { alignItems: 'center', padding: baseMargin * 0.6 },
});
