import { useEffect, useRef, useState } from 'react';
import { _Analytics } from '../../Core/analytics';
import { useAppDispatch } from '../../Store/hooks';
import { ActiveMinutesTypes } from '../state/actions';
import type { WeeklyActiveMinutes } from '../state/records';
import { isGoalReached } from './WeeklyProgress';

const PAUSE_MILLISECONDS = 1000;

/** Whether to show confetti: once, a moment after the member sees that the week's goal is reached. */
export function useCelebration(week?: WeeklyActiveMinutes): boolean {
  const dispatch = useAppDispatch();
  const [isOn, setIsOn] = useState(false);
  const hasBegun = useRef(false);
  const isDue = isGoalReached(week) && week?.confetti_already_shown === false;

  useEffect(() => {
    if (!isDue || hasBegun.current) return;
    hasBegun.current = true;
    setTimeout(() => setIsOn(true), PAUSE_MILLISECONDS);
    _Analytics.trackScreen('Confetti cannon');
    dispatch(ActiveMinutesTypes.setConfettiShown());
  }, [isDue, dispatch]);
  return isOn;
}
