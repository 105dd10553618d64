import { useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import type { ChallengeParticipant, ChallengeTeam } from '../../Activity/state/older/records';
import { selectSelectedChallenge, selectTrackers } from '../../Activity/state/older/wellnessCenter';
import { Icon } from '../../Components/pictures/Icon';
import { LoadingPicture } from '../../Components/pictures/LoadingPicture';
import { Typography } from '../../Components/texts/Typography';
import { timeAgo } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import { errors } from '../../Platform/errors';
import { selectPatientProfile } from '../../Session/state/patient';
import { useAppSelector } from '../../Store/hooks';
import { Colors, Metrics } from '../../Themes';
import { cleanupMetric } from './metrics';

type Look = {
  /** Hides places and results, for a challenge that hasn't begun yet. */
  showSimple: boolean;
  /** This is the member's own row, or their team's. */
  isHighlighted: boolean;
};

export function TeamRow({ team, ...look }: Look & { team: ChallengeTeam }) {
  const { content, participants_count: count = 0, rank, team_value, metric } = team;
  const [isLoaded, setIsLoaded] = useState(false);
  return (
    <Row
      {...look}
      rank={rank}
      avatar={
        <View style={styles.avatar}>
          {!isLoaded && <LoadingPicture />}
          <Image source={{ uri: content?.image }} style={styles.picture} onLoad={() => setIsLoaded(true)} />
        </View>
      }
      name={content?.title}
      value={cleanupMetric(team_value?.avg ?? 0, metric)}
    >
      <Subtext
        text={`${count}\u00a0${I18n.t(`WellnessCenter.challenges.${count === 1 ? 'member' : 'members'}`)}`}
        isHighlighted={look.isHighlighted}
        testID="teamParticipantNumber"
      />
    </Row>
  );
}

export function MemberRow({ member, ...look }: Look & { member: ChallengeParticipant }) {
  const { user, rank, total_value = 0, metric } = member;
  const name = user.display_name;
  useMissingNameReport(look.isHighlighted && !name);
  return (
    <Row
      {...look}
      rank={rank}
      avatar={
        <View style={[styles.avatar, styles.initial]} aria-hidden>
          <Typography variant="subheaderBold" color="background">
            {[...(name ?? '')][0]?.toLocaleUpperCase(I18n.baseLocale)}
          </Typography>
        </View>
      }
      name={name}
      value={cleanupMetric(total_value, metric)}
    >
      <TrackerTexts member={member} isOwn={look.isHighlighted} />
    </Row>
  );
}

type RowProps = Look & {
  rank?: number;
  avatar: React.ReactNode;
  name?: string;
  value: string;
  children: React.ReactNode;
};

function Row({ showSimple, isHighlighted, rank, avatar, name, value, children }: RowProps) {
  // The highlight is a light colour even in dark mode.
  const color = isHighlighted ? 'darkText' : 'text';
  return (
    <View style={[styles.row, showSimple && styles.simple, isHighlighted && styles.highlighted]}>
      {!showSimple && (
        <Typography variant="h2" align="center" color={color} style={styles.rank} testID="rank">
          {rank}
        </Typography>
      )}
      {avatar}
      <View style={styles.body}>
        <Typography variant="bodyLargeBold" color={color} testID="participantName">
          {name}
        </Typography>
        {!showSimple && <View testID="rowSubtext">{children}</View>}
      </View>
      {!showSimple && (
        <Typography variant="subheaderBold" align="right" color={color} testID="goalValue">
          {value}
        </Typography>
      )}
    </View>
  );
}

type SubtextProps = { text: string; isHighlighted?: boolean; isError?: boolean; testID: string };

const Subtext = ({ text, isHighlighted, isError, testID }: SubtextProps) => (
  <View style={styles.subtext}>
    {isError && <Icon variant="materialIcons" src="error" size={12} color="error" />}
    <Typography
      variant="bodySmall"
      color={isError ? 'error' : isHighlighted ? 'darkText' : 'text'}
      style={styles.subtextWords}
      testID={testID}
    >
      {text}
    </Typography>
  </View>
);

/**
 * When the member's tracker was synced, or what is wrong with it. Problems are only known for the member's own
 * trackers.
 */
function TrackerTexts({ member, isOwn }: { member: ChallengeParticipant; isOwn: boolean }) {
  const { userHasNoCompatibleTrackers } = useAppSelector(selectSelectedChallenge);
  const { user: own } = useAppSelector(selectTrackers).trackers;
  const hasTracker = own.some(({ status }) => status === 'connected');
  const isBroken = own.some((one) => one.tracker_name === member.tracker_name && one.status === 'broken');

  const problems = isOwn
    ? [
        !hasTracker && !isBroken && { text: 'notConnected', testID: 'noTrackersConnected' },
        userHasNoCompatibleTrackers && { text: 'noneCompatible.title', testID: 'noCompatibleTrackersConnected' },
        isBroken && { text: 'connectionIssue', testID: 'trackerConnectionIssue' },
      ].filter((problem) => problem !== false)
    : [];
  if (problems.length > 0) {
    return problems.map(({ text, testID }) => (
      <Subtext key={testID} text={I18n.t(`WellnessCenter.trackers.${text}`)} isError testID={testID} />
    ));
  }
  return member.last_sync_time ? (
    <Subtext text={syncedText(member.last_sync_time)} isHighlighted={isOwn} testID="lastSyncAt" />
  ) : (
    <Subtext text={I18n.t('WellnessCenter.trackers.notSynced')} isHighlighted={isOwn} testID="trackerNotSynced" />
  );
}

/** Such as "Synced 3 hours ago" or "Synchronisé il y a 3 heures". */
function syncedText(moment: string): string {
  const [synced, ago] = [I18n.t('WellnessCenter.trackers.synced'), I18n.t('WellnessCenter.trackers.ago')];
  const duration = timeAgo(moment, true);
  return I18n.baseLocale === 'fr' ? `${synced}\u00a0${ago} ${duration}` : `${synced}\u00a0${duration}\u00a0${ago}`;
}

/** Without a name, colleagues see an empty row, so this is reported. */
function useMissingNameReport(isMissing: boolean): void {
  const { givenName, preferredName, familyName } = useAppSelector(selectPatientProfile);
  const isKnown = Boolean(givenName || preferredName || familyName);
  useEffect(() => {
    if (!isMissing) return;
    errors.captureMessage(
      `Wellness Center: Member has no name in leaderboard: Name is ${isKnown ? 'in' : 'NOT in'} core profile`,
    );
  }, [isMissing, isKnown]);
}

const { baseMargin } = Metrics;
const AVATAR = 30;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: baseMargin,
    paddingRight: baseMargin,
    borderBottomWidth: 1,
    borderBottomColor: Colors.elementsBorder,
  },
  simple: { paddingLeft: baseMargin },
  highlighted: { backgroundColor: Colors.selected },
  rank: { width: 54 },
  avatar: { width: AVATAR, height: AVATAR, marginLeft: baseMargin / 4, borderRadius: AVATAR / 2, overflow: 'hidden' },
  picture: { position: 'absolute', width: AVATAR, height: AVATAR, resizeMode: 'cover' },
  initial: { alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.accentLight },
  body: { flex: 1, marginHorizontal: baseMargin },
  subtext: { flexDirection: 'row', alignItems: 'center', gap: 5, marginTop: baseMargin / 4 },
  subtextWords: { flexShrink: 1 },
});
