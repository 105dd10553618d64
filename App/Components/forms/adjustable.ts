import type { AccessibilityActionEvent } from 'react-native';
import { readerRules } from '../../Platform/readerRules';

const STEPS: Readonly<Record<string, 1 | -1>> = {
  ArrowRight: 1,
  ArrowUp: 1,
  ArrowLeft: -1,
  ArrowDown: -1,
  increment: 1,
  decrement: -1,
};

type Reading = {
  label: string;
  /** The value as screen readers announce it. */
  text: string;
  min: number;
  max: number;
  now: number;
};

/**
 * Props for a view whose value changes in steps: with the arrow keys in browsers, and by swiping with a screen reader
 * on phones.
 */
export function adjustable({ label, text, min, max, now }: Reading, move: (step: 1 | -1) => void): object {
  const take = (name: string) => {
    const step = STEPS[name];
    if (step) move(step);
    return Boolean(step);
  };
  return {
    accessible: true,
    // Unlike "slider", all systems know this role.
    accessibilityRole: 'adjustable',
    tabIndex: 0,
    'aria-label': label,
    'aria-valuemin': min,
    'aria-valuemax': max,
    'aria-valuenow': now,
    'aria-valuetext': text,
    accessibilityActions: readerRules.stepActions,
    onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) => take(nativeEvent.actionName),
    // Otherwise the page would scroll, too.
    onKeyDown: (event: KeyboardEvent) => take(event.key) && event.preventDefault(),
  };
}
