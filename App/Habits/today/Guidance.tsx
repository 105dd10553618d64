import { StyleSheet, View } from 'react-native';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { I18n } from '../../I18n/I18n';
import { useAppSelector } from '../../Store/hooks';
import { Colors, Metrics } from '../../Themes';
import { selectHabits } from '../state/habits';

const GOOD_NUMBER = 3;

type Props = {
  /** The number of habits on the selected day. */
  habitCount: number;
  /** Whether the list is today's, and loaded completely. */
  isTodayKnown: boolean;
};

/** Shows at most one piece of advice: when to add another habit, or not to add more. */
export function Guidance({ habitCount, isTodayKnown }: Props) {
  const { notifications } = useAppSelector(selectHabits).allNotificationConfigurations;
  if (habitCount >= GOOD_NUMBER) {
    return (
      <Bar icon="whatshot" testID="tooManyGuidance">
        {I18n.t('Habits.guidance.tooMany')}
      </Bar>
    );
  }
  const [reminder] = notifications;
  if (!isTodayKnown || habitCount !== 1 || notifications.length !== 1 || !reminder?.reminder_time) return null;
  const partOfDay = partOfDayAt(reminder.reminder_time);
  return partOfDay ? (
    <Bar icon="nightlight-round" isTilted testID="timeGuidance" textTestID="timeGuidanceCopy">
      {I18n.t(`Habits.guidance.${partOfDay}`)}
    </Bar>
  ) : null;
}

function partOfDayAt(time: string): 'morning' | 'evening' | undefined {
  if (time < '12:00:00') return 'morning';
  return time > '16:00:00' ? 'evening' : undefined;
}

type BarProps = { icon: string; isTilted?: boolean; testID: string; textTestID?: string; children: string };

const Bar = ({ icon, isTilted, testID, textTestID, children }: BarProps) => (
  <View style={styles.bar} testID={testID}>
    <Icon variant="materialIcons" src={icon} color="darkText" style={isTilted && styles.tilted} />
    <Typography variant="bodySmall" color="darkText" style={styles.text} testID={textTestID}>
      {children}
    </Typography>
  </View>
);

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: baseMargin / 2,
    marginHorizontal: baseMargin,
    padding: baseMargin,
    borderRadius: 12,
    backgroundColor: Colors.tagBg,
  },
  tilted: { transform: [{ rotate: '-25deg' }] },
  text: { flex: 1 },
});
