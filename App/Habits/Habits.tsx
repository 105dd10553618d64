import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NetworkWrapper } from '../Components/layout/NetworkWrapper';
import { ScrollableItemWrapper, useDynamicScrollIntoView } from '../Components/layout/useDynamicScrollIntoView';
import { useOnLayout } from '../Components/layout/useOnLayout';
import { _Analytics } from '../Core/analytics';
import { useToday } from '../Core/today';
import type { HomeWidgetProps } from '../Home/homeWidgets';
import { useWaitingForData } from '../Home/useWaitingForData';
import { I18n } from '../I18n/I18n';
import { lazyScreen } from '../Navigation/lazyScreen';
import { navigate } from '../Navigation/navigation';
import { device } from '../Platform/device';
import { idle } from '../Platform/idle';
import { useAppDispatch, useAppSelector } from '../Store/hooks';
import { Metrics } from '../Themes';
import { Header, NoHabitsCard } from './HabitsComponents';
import type { HabitActionModalProps } from './setUp/HabitActionModal';
import { HabitTypes } from './state/actions';
import { entryOf, selectHabits } from './state/habits';
import type { Habit } from './state/records';
import { Guidance } from './today/Guidance';
import { HabitDailyProgressCalendar } from './today/HabitDailyProgressCalendar';
import { HabitRow } from './today/HabitRow';
import { isDone, onTheDay } from './today/habitRows';
import { useDeferredActions } from './today/useDeferredActions';
import { useMarks } from './today/useMarks';
import { useSteadyRows } from './today/useSteadyRows';

const HabitActionModal = lazyScreen(() => import('./setUp/HabitActionModal'), { isQuiet: true });
const HabitCalendarModal = lazyScreen(() => import('./progress/HabitCalendarModal'), { isQuiet: true });

const trackPress = (operation: string, { identifier, title }: Habit) =>
  _Analytics.trackEvent('button_click', {
    button_value: `${operation}: ${identifier} : ${I18n.serverString(title)}`,
    trigger: 'habitsSection',
  });

const CLOSED = { isVisible: false };
const BELOW_THE_TOP = { align: 'top', insets: { top: Metrics.statusBarHeight + Metrics.baseMargin } } as const;

/** The habits of one day on Today, with everything that members can do with them. */
export function Habits({ style }: HomeWidgetProps) {
  const dispatch = useAppDispatch();
  const today = useToday();
  /** The choice is only valid on the day it was made: after midnight, the list shows the new day. */
  const [picked, setPicked] = useState({ on: today, day: today });
  const selectedDay = picked.on === today ? picked.day : today;
  const selectDay = (day: string) => setPicked({ on: today, day });

  const { habits: list } = useAppSelector(selectHabits);
  const marks = useMarks(selectedDay);
  const [rowProps, scrollTo] = useDynamicScrollIntoView(BELOW_THE_TOP);
  const [progressOf, setProgressOf] = useState<Habit>();
  const [action, setAction] = useState<Pick<HabitActionModalProps, 'isVisible' | 'habitId' | 'action'>>(CLOSED);
  const isSheetOpen = progressOf !== undefined || action.isVisible;
  const listView = useRef<View>(null);
  const [habits, press] = useSteadyRows(onTheDay(list.data), list.dataDate, marks.isSaving || isSheetOpen, listView);
  const isWaiting = list.loading && habits.length === 0;
  /** If the list can't be loaded, the old rows stay, but only if they are from the selected day. */
  const hasRows = !list.loading && habits.length > 0 && (!list.retry || list.dataDate === selectedDay);
  useWaitingForData(isWaiting);
  const days = useRef<{ refresh: () => void }>(null);
  const [openCupboards, setOpenCupboards] = useState<readonly string[]>([]);
  const [{ height }, onLayout] = useOnLayout();

  const fetchHabitList = () => dispatch(HabitTypes.getHabitList(selectedDay));
  useEffect(() => {
    dispatch(HabitTypes.getHabitList(selectedDay));
    _Analytics.trackScreen('habitsSection');
  }, [dispatch, selectedDay]);
  useEffect(() => () => void dispatch(HabitTypes.resetHabitListDeferredActions()), [dispatch]);

  const openActionModal = async (habitId: string, flow?: HabitActionModalProps['action']) => {
    // A sheet that opens while a screen is still sliding away would close with it.
    await idle();
    setAction({ isVisible: true, habitId, action: flow });
    scrollTo(habitId);
  };
  const openCupboard = (habit: Habit) => {
    if (openCupboards.includes(habit.identifier)) return;
    trackPress('viewHabitSupportingContent', habit);
    dispatch(HabitTypes.getHabitContent(habit.identifier));
    setOpenCupboards([...openCupboards, habit.identifier]);
  };
  const toggleCupboard = (habit: Habit) => {
    if (!openCupboards.includes(habit.identifier)) openCupboard(habit);
    else setOpenCupboards(openCupboards.filter((id) => id !== habit.identifier));
  };
  const toggleDone = (habit: Habit) => {
    if (!press(habit.identifier)) return;
    trackPress(isDone(habit) ? 'undoneHabit' : 'doneHabit', habit);
    marks.mark(habit.identifier, selectedDay, !isDone(habit));
  };
  const openProgress = (habit: Habit) => {
    trackPress('viewHabitProgress', habit);
    setProgressOf(habit);
  };
  const navigateToExploreHabits = () => {
    marks.forgetLast();
    navigate('exploreHabitsScreen');
  };

  useDeferredActions({
    today,
    selectedDay,
    selectDay,
    refreshDays: () => days.current?.refresh(),
    open(habit, { showCupboard, showPromptModal, showModifyModal }) {
      if (showCupboard) openCupboard(habit);
      // This sheet sets up reminders, which browsers don't have.
      if (showPromptModal && device.platform !== 'web') openActionModal(habit.identifier, 'ADD_HABIT');
      if (showModifyModal) openActionModal(habit.identifier);
    },
  });

  return (
    <View style={[styles.section, style]} testID="habits">
      <Header onAddHabitPress={navigateToExploreHabits} />
      <Guidance habitCount={habits.length} isTodayKnown={selectedDay === today && !list.loading} />
      <HabitDailyProgressCalendar
        ref={days}
        currentDay={today}
        selectedDay={selectedDay}
        onSelectedDayChange={selectDay}
      />
      {/* Keeps the height while another day loads, or fails to load, so that the widgets below don't move. */}
      <View
        ref={listView}
        style={[styles.list, (list.loading || list.retry) && { minHeight: height }]}
        onLayout={onLayout}
      >
        {hasRows &&
          habits.map((habit) => (
            <ScrollableItemWrapper key={habit.identifier} {...rowProps(habit.identifier)}>
              <HabitRow
                habit={habit}
                day={selectedDay}
                today={today}
                stats={entryOf(list.progressStats, habit.identifier)}
                isMarking={marks.isMarking(habit.identifier, selectedDay)}
                isJustDone={marks.justDone === habit.identifier}
                isCupboardOpen={openCupboards.includes(habit.identifier)}
                onMark={() => toggleDone(habit)}
                onOpenProgress={() => openProgress(habit)}
                onEdit={() => openActionModal(habit.identifier)}
                onToggleCupboard={() => toggleCupboard(habit)}
              />
            </ScrollableItemWrapper>
          ))}
        <NetworkWrapper loading={list.loading} error={list.retry} refresh={fetchHabitList} testID="retry">
          {habits.length === 0 && (
            <NoHabitsCard isToday={selectedDay === today} onAddHabitPress={navigateToExploreHabits} />
          )}
        </NetworkWrapper>
      </View>
      <HabitCalendarModal
        visible={progressOf !== undefined}
        id={progressOf?.identifier}
        fromDate={progressOf?.started_at}
        onClose={() => setProgressOf(undefined)}
      />
      <HabitActionModal
        {...action}
        selectedDay={selectedDay}
        onClose={() => setAction({ ...action, isVisible: false })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: Metrics.baseMargin },
  list: { gap: Metrics.baseMargin },
});
