import { useEffect } from 'react';
import { toast } from '../../Components/windows/toasts';
import { I18n } from '../../I18n/I18n';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { HabitTypes } from '../state/actions';
import { selectHabits } from '../state/habits';
import type { Habit, NewPrompt } from '../state/records';

/** Sets and removes a habit's cue, and shows a message when that fails. */
export function useHabitPrompt({ identifier }: Habit, selectedDay: string) {
  const dispatch = useAppDispatch();
  const { updateHabitPrompt: update, removeHabitPrompt: removal } = useAppSelector(selectHabits);

  useEffect(() => {
    if (!update.retry && !removal.retry) return;
    toast.show({ text1: I18n.t('Habits.updateOrRemovePrompt.error') });
    if (update.retry) dispatch(HabitTypes.resetUpdateHabitPrompt());
    if (removal.retry) dispatch(HabitTypes.resetRemoveHabitPrompt());
  }, [update.retry, removal.retry, dispatch]);

  return {
    /** The suggested cue that is being saved or removed. */
    submittingPromptId: update.promptId ?? removal.promptId,
    updateHabitPrompt: (prompt: NewPrompt) => {
      dispatch(HabitTypes.updateHabitPrompt(identifier, prompt, selectedDay));
    },
    removeHabitPrompt: (prompt: NewPrompt) => {
      dispatch(HabitTypes.removeHabitPrompt(identifier, prompt, selectedDay));
    },
  };
}
