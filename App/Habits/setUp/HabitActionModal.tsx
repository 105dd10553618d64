import { type ComponentType, useEffect, useEffectEvent, useRef, useState } from 'react';
import { BottomSheetModal } from '../../Components/windows/BottomSheetModal';
import { I18n } from '../../I18n/I18n';
import type { TextKey } from '../../I18n/textKeys';
import { navigate } from '../../Navigation/navigation';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { HabitTypes } from '../state/actions';
import { selectHabitById, selectHabits } from '../state/habits';
import type { Habit } from '../state/records';
import { useAfterClosing } from '../useAfterClosing';
import { HabitCustomPrompt } from './HabitCustomPrompt';
import { HabitEdit } from './HabitEdit';
import { HabitPrompt } from './HabitPrompt';
import { HabitReminder } from './HabitReminder';

type SubView = 'EDIT' | 'PROMPT' | 'CUSTOM_PROMPT' | 'REMINDER';

/** The props of each step in the sheet. */
export type SubViewProps = {
  habit: Habit;
  selectedDay: string;
  /** A change of the habit is being sent, so no other may begin. */
  processing: boolean;
  analyticsName: string;
  showGuidance: boolean;
  testID: string;
  goToHabitPrompt: () => void;
  goToHabitCustomPrompt: () => void;
  goToHabitReminder: () => void;
  navigateToHabit: () => void;
};

type Step = {
  Component: ComponentType<SubViewProps>;
  title: TextKey;
  testID: string;
  /** The step that follows a successful change. Without one, the sheet closes. */
  next?: SubView;
  previous?: SubView;
};

type Flow = {
  analyticsName: string;
  first: SubView;
  subtitle?: TextKey;
  showGuidance: boolean;
  steps: Partial<Record<SubView, Step>>;
};

const prompt: Step = { Component: HabitPrompt, title: 'Habits.updateOrRemovePrompt.title', testID: 'promptView' };
const customPrompt: Step = {
  Component: HabitCustomPrompt,
  title: 'Habits.updateCustomPrompt.title',
  testID: 'customPromptView',
};
const reminder = { Component: HabitReminder, testID: 'reminderView' };

/** A new habit is set up step by step; an existing one has a menu. */
const HABIT_ACTION_CONFIG = {
  ADD_HABIT: {
    analyticsName: 'addHabitActionsModal',
    first: 'PROMPT',
    subtitle: 'Habits.setupHabit.title',
    showGuidance: true,
    steps: {
      PROMPT: { ...prompt, next: 'REMINDER' },
      CUSTOM_PROMPT: { ...customPrompt, next: 'REMINDER' },
      REMINDER: { ...reminder, title: 'Habits.editReminder.addTitle' },
    },
  },
  MODIFY_HABIT: {
    analyticsName: 'editHabitActionsModal',
    first: 'EDIT',
    showGuidance: false,
    steps: {
      EDIT: { Component: HabitEdit, title: 'Habits.editHabit.title', testID: 'editView' },
      PROMPT: { ...prompt, previous: 'EDIT' },
      CUSTOM_PROMPT: { ...customPrompt, previous: 'EDIT' },
      REMINDER: { ...reminder, title: 'Habits.editReminder.title', previous: 'EDIT' },
    },
  },
} as const satisfies Record<string, Flow>;

export type HabitActionModalProps = {
  isVisible: boolean;
  action?: keyof typeof HABIT_ACTION_CONFIG;
  habitId?: string;
  selectedDay: string;
  onClose: () => void;
};

const HABIT_PAGE_MILLISECONDS = 500;

/** The sheet for setting up a habit, and for changing or removing it later. */
export function HabitActionModal({
  isVisible,
  action = 'MODIFY_HABIT',
  habitId,
  selectedDay,
  onClose,
}: HabitActionModalProps) {
  const dispatch = useAppDispatch();
  const afterClosing = useAfterClosing();
  const flow: Flow = HABIT_ACTION_CONFIG[action];
  const habit = useAppSelector((state) => selectHabitById(state, habitId));
  const hasReminders = useAppSelector((state) => state.features.habitNotifications);
  const { removeHabit, updateHabitPrompt, removeHabitPrompt, updateNotificationConfiguration } =
    useAppSelector(selectHabits);
  const processing = [removeHabit, updateHabitPrompt, removeHabitPrompt, updateNotificationConfiguration].some(
    ({ loading }) => loading,
  );
  const isShown = isVisible && habit !== undefined;

  const [current, setCurrent] = useState<SubView>(flow.first);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each opening starts with the first step
  useEffect(() => {
    if (isShown) setCurrent(flow.first);
  }, [isShown, habitId, flow]);
  const step = flow.steps[current] ?? flow.steps[flow.first];

  /** The habit being changed. By the time the answer arrives, the sheet may be closed, or open for another habit. */
  const changing = useRef<string>(undefined);
  const noteHabit = useEffectEvent(() => {
    changing.current = habitId;
  });
  useEffect(() => {
    if (processing) noteHabit();
  }, [processing]);

  const { removed } = removeHabit;
  const { updated: isPromptUpdated } = updateHabitPrompt;
  const { updated: isReminderUpdated } = updateNotificationConfiguration;
  const goOn = useEffectEvent(() => {
    const isStillOpen = isVisible && changing.current === habitId;
    if (isStillOpen && step?.next && (step.next !== 'REMINDER' || hasReminders)) setCurrent(step.next);
    else if (isStillOpen) onClose();
    if (removed) dispatch(HabitTypes.resetRemoveHabit());
    if (isPromptUpdated) dispatch(HabitTypes.resetUpdateHabitPrompt());
    if (isReminderUpdated) dispatch(HabitTypes.resetUpdateNotificationConfiguration());
  });
  useEffect(() => {
    if (removed || isPromptUpdated || isReminderUpdated) goOn();
  }, [removed, isPromptUpdated, isReminderUpdated]);

  const goTo = (next: SubView) => () => {
    if (!processing) setCurrent(next);
  };
  const navigateToHabit = () => {
    if (processing || !habitId) return;
    onClose();
    afterClosing(HABIT_PAGE_MILLISECONDS, () => navigate('habitDetailScreen', { id: habitId, hideCTAs: true }));
  };

  return (
    <BottomSheetModal
      isVisible={isShown}
      onClose={onClose}
      goBack={step?.previous && goTo(step.previous)}
      title={step && I18n.t(step.title)}
      subtitle={flow.subtitle && I18n.t(flow.subtitle)}
      testID={flow.analyticsName}
    >
      {habit && step && (
        <step.Component
          habit={habit}
          selectedDay={selectedDay}
          processing={processing}
          analyticsName={flow.analyticsName}
          showGuidance={flow.showGuidance}
          testID={step.testID}
          goToHabitPrompt={goTo('PROMPT')}
          goToHabitCustomPrompt={goTo('CUSTOM_PROMPT')}
          goToHabitReminder={goTo('REMINDER')}
          navigateToHabit={navigateToHabit}
        />
      )}
    </BottomSheetModal>
  );
}

export default HabitActionModal;
