import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useEffect, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { Animation } from '../Components/motion/Animation';
import { useToday } from '../Core/today';
import { dayjs } from '../I18n/dates';
import { I18n } from '../I18n/I18n';
import { navigate } from '../Navigation/navigation';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Metrics } from '../Themes';
import { ActiveMinutesTypes } from './state/actions';
import { selectActiveMinutes } from './state/activeMinutes';
import { TrackerStatusWrapper } from './TrackerStatusWrapper';
import { FAQModal } from './target/FAQModal';
import { TargetModals } from './target/TargetModals';
import { type TrackerStatusOptions, type UserTrackerStatus, useConnectedTrackerStatus } from './trackerStatus';
import { DailyProgress } from './week/DailyProgress';
import { LastActivitySync } from './week/LastActivitySync';
import { useCelebration } from './week/useCelebration';
import { WeeklyProgress } from './week/WeeklyProgress';

type Props = { onLayout?: (event: LayoutChangeEvent) => void };

/** This week's active minutes, and the state of the trackers that count them. */
export function ActiveMinutes(props: Props) {
  return <WeeklyActivity {...props} trackerStatus={useConnectedTrackerStatus(useWeekOfTrackers())} />;
}

/** Both generations check the trackers only after the week has been loaded. */
export function useWeekOfTrackers(): TrackerStatusOptions {
  const dispatch = useAppDispatch();
  const { data, retry } = useAppSelector(selectActiveMinutes).activeMinutes;
  return {
    enabled: data !== undefined && !retry,
    isNoData: !data?.weekly_progress?.minutes,
    onSyncFinished: () => void dispatch(ActiveMinutesTypes.getActiveMinutes()),
  };
}

/** The widget of both generations. Only the state of the trackers comes from different services. */
export function WeeklyActivity({ onLayout, trackerStatus }: Props & { trackerStatus?: UserTrackerStatus }) {
  const dispatch = useAppDispatch();
  const { loading, retry, data } = useAppSelector(selectActiveMinutes).activeMinutes;
  const [open, setOpen] = useState<'faq' | 'target'>();
  const isCelebrating = useCelebration(data);

  const refetch = () => void dispatch(ActiveMinutesTypes.getActiveMinutes());
  const isFocused = useIsFocused();
  const monday = dayjs(useToday()).startOf('isoWeek').valueOf();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new week has begun
  useEffect(() => {
    if (isFocused) dispatch(ActiveMinutesTypes.getActiveMinutes());
  }, [isFocused, monday, dispatch]);

  const menuOptions = [
    { value: I18n.t('ActiveMinutes.menu.trackerSettings'), handler: () => navigate('healthTrackerSettings') },
    { value: I18n.t('ActiveMinutes.menu.changeTarget'), handler: () => setOpen('target') },
    { value: I18n.t('ActiveMinutes.menu.faq'), handler: () => setOpen('faq') },
  ];
  const close = () => setOpen(undefined);

  return (
    <>
      <AnimationContainer disabled={!isCelebrating}>
        <View onLayout={onLayout} style={styles.widget} testID="activeMinutes">
          <WeeklyProgress loading={loading} retry={retry} data={data} refetch={refetch} menuOptions={menuOptions} />
          <TrackerStatusWrapper status={trackerStatus} style={styles.banner}>
            {data?.days && !retry && (
              <View style={styles.days}>
                <DailyProgress dailyProgress={data.days} dailyGoal={data.daily_goal} />
                <LastActivitySync lastSync={data.last_update} />
              </View>
            )}
          </TrackerStatusWrapper>
        </View>
      </AnimationContainer>
      <FAQModal isVisible={open === 'faq'} onClose={close} />
      <TargetModals
        isChangeTargetModalOpen={open === 'target'}
        currentTarget={data?.weekly_goal}
        newTarget={data?.suggested_weekly_goal}
        onChangeTargetModalClose={close}
      />
    </>
  );
}

export default ActiveMinutes;

export const AnimationContainer = ({ disabled, children }: { disabled: boolean; children: ReactNode }) => (
  <Animation text="🔥" numberOfElems={25} disabled={disabled} testID="animation">
    <Animation text="💯" numberOfElems={20} disabled={disabled}>
      {children}
    </Animation>
  </Animation>
);

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  widget: { paddingTop: baseMargin },
  // Moves the banner up, under the ring.
  banner: { marginTop: -baseMargin * 1.2, marginHorizontal: baseMargin * 1.5 },
  days: { gap: baseMargin, marginTop: baseMargin, marginHorizontal: baseMargin * 1.5 },
});
