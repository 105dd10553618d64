import { useEffect } from 'react';
import { ScrollView, StyleSheet, TouchableOpacity } from 'react-native';
import { ListItem } from '../../Components/cards/ListItem';
import { Spinner } from '../../Components/motion/Spinner';
import { Typography } from '../../Components/texts/Typography';
import { toast } from '../../Components/windows/toasts';
import { _Analytics } from '../../Core/analytics';
import { I18n } from '../../I18n/I18n';
import { device } from '../../Platform/device';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { Colors, Metrics } from '../../Themes';
import { HabitTypes } from '../state/actions';
import { selectHabits, selectNotificationConfiguration } from '../state/habits';
import type { HabitNotificationConfiguration } from '../state/records';
import { promptText } from '../today/habitRows';
import type { SubViewProps } from './HabitActionModal';
import { clockText } from './reminderForm';

const EVERY_DAY = [1, 2, 3, 4, 5, 6, 7] as const;

function reminderText(reminder?: HabitNotificationConfiguration): string {
  if (!reminder?.enabled || !reminder.reminder_time) return I18n.t('Habits.editHabit.noReminders');
  const weekdays = (reminder.week_days ?? EVERY_DAY).map((day) => I18n.t(`Habits.editHabit.weekdaysShort.${day}`));
  return I18n.t('Habits.editHabit.reminders', {
    weekdaysShort: weekdays.join(', '),
    reminderTime: clockText(reminder.reminder_time),
  });
}

/** The menu for changing a habit. */
export function HabitEdit({ habit, selectedDay, processing, analyticsName, testID, ...to }: SubViewProps) {
  const dispatch = useAppDispatch();
  const { identifier } = habit;
  const hasReminders = useAppSelector((state) => state.features.habitNotifications) && device.platform !== 'web';
  const reminder = useAppSelector((state) => selectNotificationConfiguration(state, identifier));
  useEffect(() => void dispatch(HabitTypes.getNotificationConfigurations(identifier)), [dispatch, identifier]);

  const remove = () => {
    const title = I18n.serverString(habit.title);
    _Analytics.trackEvent('button_click', {
      button_value: `removeHabit: ${identifier} : ${title}`,
      trigger: analyticsName,
    });
    dispatch(HabitTypes.removeHabit(identifier, selectedDay));
  };

  return (
    <ScrollView contentContainerStyle={styles.menu} testID={testID}>
      <ListItem
        title={I18n.t('Habits.editHabit.goToHabit')}
        onPress={to.navigateToHabit}
        disabled={processing}
        testID="navigateToHabit"
      />
      <ListItem
        title={I18n.t('Habits.updateOrRemovePrompt.title')}
        titleVariant="bodySmall"
        subtitle={promptText(habit) || I18n.t('Habits.editHabit.noPrompt')}
        subtitleVariant="subheaderBold"
        subtitleTestID="promptEditCtaCopy"
        onPress={to.goToHabitPrompt}
        disabled={processing}
        testID="promptEditCta"
      />
      {hasReminders && (
        <ListItem
          title={I18n.t('Habits.editReminder.title')}
          titleVariant="bodySmall"
          subtitle={reminderText(reminder?.data)}
          subtitleVariant="subheaderBold"
          SubtitleComponent={reminder?.loading ? ReminderSpinner : undefined}
          onPress={to.goToHabitReminder}
          disabled={processing}
          testID="notificationEditCta"
        />
      )}
      <Remove processing={processing} onRemoveHabit={remove} />
    </ScrollView>
  );
}

const ReminderSpinner = () => <Spinner style={styles.spinner} testID="notificationEditCtaLoading" />;

/** Removes the habit without asking, because its progress is kept and it can be added again. */
function Remove({ processing, onRemoveHabit }: { processing: boolean; onRemoveHabit: () => void }) {
  const dispatch = useAppDispatch();
  const { loading, retry } = useAppSelector(selectHabits).removeHabit;
  useEffect(() => {
    if (!retry) return;
    toast.show({ text1: I18n.t('Habits.removeHabit.error') });
    dispatch(HabitTypes.resetRemoveHabit());
  }, [retry, dispatch]);
  return (
    <TouchableOpacity
      onPress={onRemoveHabit}
      disabled={processing}
      accessibilityRole="button"
      style={styles.remove}
      testID="explicitlyRemoveHabit"
    >
      {loading ? (
        <Spinner style={styles.spinner} />
      ) : (
        <Typography variant="subheaderBold" style={styles.warning}>
          {I18n.t('Habits.removeHabit.cta')}
        </Typography>
      )}
      <Typography variant="bodySmall">{I18n.t('Habits.removeHabit.copy')}</Typography>
    </TouchableOpacity>
  );
}

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  menu: { paddingBottom: bottomSpace },
  spinner: { alignSelf: 'flex-start' },
  warning: { color: Colors.errorText },
  remove: { minHeight: 44, gap: 4, paddingVertical: baseMargin, paddingHorizontal: baseMargin * 1.5 },
});
