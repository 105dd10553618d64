import type { AccessibilityActionEvent } from 'react-native';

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
  /** The value as it is read out. */
  text: string;
  min: number;
  max: number;
  now: number;
};

/**
 * Properties of a view whose value is changed step by step: with the arrow keys in browsers, with the swipes of a screen
 * reader on phones.
 */
export function adjustable({ label, text, min, max, now }: Reading, move: (step: 1 | -1) => void): object {
  const take = (name: string) => {
    const step = STEPS[name];
    if (step) move(step);
    return Boolean(step);
  };
  return {
    accessible: true,
    role: 'slider',
    tabIndex: 0,
    'aria-label': label,
    'aria-valuemin': min,
    'aria-valuemax': max,
    'aria-valuenow': now,
    'aria-valuetext': text,
    accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
    onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) => take(nativeEvent.actionName),
    // The page would scroll along.
    onKeyDown: (event: KeyboardEvent) => take(event.key) && event.preventDefault(),
  };
}
