import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PrimaryButton } from '../../Components/buttons/Buttons';
import { Card } from '../../Components/cards/Card';
import DateSheet from '../../Components/forms/DateSheet';
import TessarinDatePicker from '../../Components/forms/TessarinDatePicker';
import { ToggleSwitch } from '../../Components/forms/ToggleSwitch';
import { NetworkWrapper } from '../../Components/layout/NetworkWrapper';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { toast } from '../../Components/windows/toasts';
import { dayjs } from '../../I18n/dates';
import { I18n } from '../../I18n/I18n';
import { clock } from '../../Platform/clock';
import { device } from '../../Platform/device';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { Metrics } from '../../Themes';
import { HabitTypes } from '../state/actions';
import { selectHabits, selectNotificationConfiguration } from '../state/habits';
import type { HabitNotificationConfiguration } from '../state/records';
import type { SubViewProps } from './HabitActionModal';
import { type HabitReminderFormValues, mapDataToFormValues, mapFormValuesToData, timeOf } from './reminderForm';
import { WeekDayPicker } from './WeekDayPicker';

const areSame = (one: HabitReminderFormValues, other: HabitReminderFormValues) =>
  JSON.stringify(one) === JSON.stringify(other);

/** The form for a habit's reminder on this phone. */
export function HabitReminder({ habit, processing, testID }: SubViewProps) {
  const dispatch = useAppDispatch();
  const { identifier } = habit;
  const configuration = useAppSelector((state) => selectNotificationConfiguration(state, identifier));
  const { loading: isSaving, retry: hasFailed } = useAppSelector(selectHabits).updateNotificationConfiguration;
  const reminder = configuration?.data;
  const [values, setValues] = useState(() => mapDataToFormValues(reminder));
  const [isTimeOpen, setIsTimeOpen] = useState(false);

  const load = () => void dispatch(HabitTypes.getNotificationConfigurations(identifier));
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each habit
  useEffect(load, [identifier]);
  useEffect(() => setValues(mapDataToFormValues(reminder)), [reminder]);
  useEffect(() => {
    if (!hasFailed) return;
    toast.show({ text1: I18n.t('Habits.editReminder.error') });
    dispatch(HabitTypes.resetUpdateNotificationConfiguration());
  }, [hasFailed, dispatch]);

  const loaded = mapDataToFormValues(reminder);
  const isChanged = !areSame(values, loaded);
  const isValid = values.weekDays.some(Boolean) && (loaded.enabled || (values.enabled && values.reminderTime !== null));
  const isDisabled = !configuration || configuration.loading || configuration.retry || isSaving || processing;

  const change = (part: Partial<HabitReminderFormValues>) => {
    const next = { ...values, ...part };
    // The first change switches the reminder on. If the member then switches it off, it stays off.
    const isFirstChange = !isChanged && !areSame(next, loaded);
    setValues(isFirstChange && !loaded.enabled ? { ...next, enabled: true } : next);
  };
  const chooseTime = (_event: unknown, date?: Date) => {
    if (date) change({ reminderTime: dayjs(date).format('HH:mm') });
    // On Android, the system's window has already closed.
    if (device.platform === 'android') setIsTimeOpen(false);
  };
  const save = () => {
    setIsTimeOpen(false);
    dispatch(HabitTypes.updateNotificationConfiguration(identifier, reminder?.type, mapFormValuesToData(values)));
  };

  const timeLabel = I18n.t('Habits.editReminder.timePickerLabel');
  return (
    <ScrollView testID={testID} contentContainerStyle={styles.form}>
      <View style={styles.toggle}>
        <Typography variant="subheaderBold" style={styles.label}>
          {I18n.t('Habits.editReminder.enableToggleLabel')}
        </Typography>
        <ToggleSwitch
          label={I18n.t('Habits.editReminder.enableToggleLabel')}
          checked={values.enabled}
          onValueChange={(enabled) => change({ enabled })}
          disabled={isDisabled}
          testID="enableToggle"
        />
      </View>
      <Preview reminder={reminder} />
      <Typography variant="subheaderBold">{I18n.t('Habits.editReminder.weekDayPickerLabel')}</Typography>
      <WeekDayPicker value={values.weekDays} onChange={(weekDays) => change({ weekDays })} disabled={isDisabled} />
      <TessarinDatePicker
        value={values.reminderTime && timeOf(values.reminderTime)}
        format="LT"
        label={timeLabel}
        placeholder={timeLabel}
        isFocused={isTimeOpen}
        disabled={isDisabled}
        onPress={() => setIsTimeOpen(!isTimeOpen)}
        inputContainerStyle={styles.time}
        testID="timePicker"
        analyticsName="reminders.timePicker"
      />
      {isTimeOpen && (
        <DateSheet
          mode="time"
          display={device.platform === 'ios' ? 'spinner' : 'default'}
          date={values.reminderTime ? timeOf(values.reminderTime) : new Date(clock.now())}
          maximumDate={null}
          aria-label={timeLabel}
          onChange={chooseTime}
        />
      )}
      <PrimaryButton
        title={I18n.t('Habits.editReminder.save')}
        analyticsName="HabitNotifications.save"
        onPress={save}
        disabled={isDisabled || !isChanged || !isValid}
        showActivityIndicator={isSaving}
      />
      {(configuration?.loading || configuration?.retry) && (
        <View style={StyleSheet.absoluteFill}>
          <NetworkWrapper loading={configuration.loading} error={configuration.retry} refresh={load} testID="retry" />
        </View>
      )}
    </ScrollView>
  );
}

/** Shows what the reminder will look like on the phone. */
const Preview = ({ reminder }: { reminder?: HabitNotificationConfiguration }) => (
  <Card style={styles.preview}>
    <View style={styles.heading}>
      <Icon variant="material" src="bell-badge" size={Metrics.icons.tiny} color="text" />
      <Typography variant="bodySmall">{I18n.t('Habits.notification.title')}</Typography>
    </View>
    <View style={!reminder && styles.unseen} aria-hidden={!reminder}>
      <Typography variant="bodyNormalBold" numberOfLines={1}>
        {I18n.serverString(reminder?.habit.title) || ' '}
      </Typography>
      <Typography numberOfLines={1}>
        {I18n.serverString(reminder?.instruction) || I18n.t('Habits.notification.defaultInstruction')}
      </Typography>
    </View>
  </Card>
);

const { baseMargin, bottomSpace } = Metrics;

const styles = StyleSheet.create({
  form: { gap: baseMargin, paddingHorizontal: baseMargin * 1.5, paddingBottom: baseMargin + bottomSpace },
  toggle: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  label: { flexShrink: 1 },
  preview: { gap: 4, borderRadius: 12 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  unseen: { opacity: 0 },
  time: { marginHorizontal: 0, marginTop: 0 },
});
