import { Image, StyleSheet, View } from 'react-native';
import { selectActiveMinutes } from '../../Activity/state/activeMinutes';
import type { ActiveMinutesChallenge } from '../../Activity/state/records';
import { TrackerStatusWrapper } from '../../Activity/TrackerStatusWrapper';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { dayjs } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import { useAppSelector } from '../../Store/hooks';
import { Colors, Images, Metrics } from '../../Themes';
import { activityName, CHALLENGE_TYPE_ICONS, iconOf } from '../activities';
import { Tag } from '../ChallengeTile';
import { timeUntil } from '../timeUntil';
import { JoinButton } from './JoinButton';
import { useCountdown } from './useCountdown';

/** The description of a challenge, its dates, and the button to join. */
export function ChallengeContent({ challenge }: { challenge: ActiveMinutesChallenge }) {
  const { image, activity, title, description, brought_by } = challenge;
  const { supportedActivities } = useAppSelector(selectActiveMinutes).connectedTrackers;
  const picture = I18n.serverString(image);
  const isMeasured = activity !== undefined && supportedActivities.includes(activity);
  return (
    <>
      <Image source={picture ? { uri: picture } : Images.contentLoading} style={styles.picture} />
      <View style={styles.body}>
        {activity && (
          <View style={styles.tags}>
            <Tag icon={iconOf(activity)} text={activityName(activity)} testID="activityTag" />
            <Tag
              icon={iconOf('individual', CHALLENGE_TYPE_ICONS)}
              text={I18n.t('WellnessCenter.challenges.type.individual')}
              testID="typeTag"
            />
          </View>
        )}
        <Typography variant="h1" style={styles.title} testID="title">
          {I18n.serverString(title)}
        </Typography>
        <Timing challenge={challenge} />
        <View style={styles.description}>
          <Typography style={styles.text} testID="description">
            {I18n.serverString(description)}
          </Typography>
          {brought_by && (
            <Typography style={styles.organisation} testID="org">
              {`${I18n.t('WellnessCenter.challenges.broughtBy')} ${I18n.serverString(brought_by)}`}
            </Typography>
          )}
        </View>
        <JoinButton challenge={challenge} />
        {!isMeasured && <TrackerStatusWrapper status="NO_COMPATIBLE_TRACKERS" requestedActivity={activity} />}
      </View>
    </>
  );
}

function Timing({ challenge }: { challenge: ActiveMinutesChallenge }) {
  const { status, starts_at, ends_at } = challenge;
  const texts = 'WellnessCenter.challenges.countdown';
  const range = () => [starts_at, ends_at].map((day) => dayjs(day).format('MMMM D, YYYY')).join(' - ');
  const copy = {
    upcoming: () => I18n.t(`${texts}.fullUpcoming`),
    ongoing: () => I18n.t(`${texts}.fullOngoing`),
    completed: range,
  }[status];
  return (
    <View style={styles.timing}>
      <Icon variant="materialIcons" src="schedule" size={Metrics.icons.small} color="accent" />
      <Typography testID="timeCopy">{copy()}</Typography>
      {status === 'upcoming' && (
        <Typography variant="subheaderBold" testID="timeValue">
          {timeUntil(dayjs(starts_at))}
        </Typography>
      )}
      {status === 'ongoing' && <Countdown challenge={challenge} />}
    </View>
  );
}

/** A separate component, so that only this text is drawn again each second. */
export const Countdown = ({ challenge }: { challenge: ActiveMinutesChallenge }) => (
  <Typography variant="subheaderBold" testID="timeValue">
    {useCountdown(challenge)}
  </Typography>
);

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  picture: { width: '100%', height: 238, resizeMode: 'cover' },
  body: {
    paddingHorizontal: baseMargin * 1.4,
    paddingBottom: baseMargin * 1.5,
    backgroundColor: Colors.appBg,
  },
  tags: { flexDirection: 'row', gap: baseMargin / 2, marginTop: -baseMargin },
  title: { marginTop: baseMargin * 0.65, marginBottom: baseMargin * 1.75 },
  timing: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: baseMargin / 2,
    marginBottom: baseMargin * 0.9,
  },
  description: { marginBottom: baseMargin * 1.5 },
  text: { lineHeight: 20 },
  organisation: { marginTop: baseMargin },
});
