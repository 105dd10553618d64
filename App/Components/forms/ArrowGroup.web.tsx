import { useLayoutEffect, useRef } from 'react';
import { View, type ViewProps } from 'react-native';

const CHOICES = ':is([role=tab], [role=radio], [aria-pressed]):not([aria-disabled=true])';
const CHOSEN = '[aria-selected=true], [aria-checked=true], [aria-pressed=true]';

const STEPS: Record<string, number> = { ArrowDown: 1, ArrowRight: 1, ArrowUp: -1, ArrowLeft: -1 };

const choicesIn = (group: HTMLElement) => Array.from(group.querySelectorAll<HTMLElement>(CHOICES));

/** The Tab key reaches only one item: the focused one, or else the selected one, or else the first. */
function keepOneTabStop(group: HTMLElement): void {
  const choices = choicesIn(group);
  const stop =
    choices.find((choice) => choice === document.activeElement) ??
    choices.find((choice) => choice.matches(CHOSEN)) ??
    choices[0];
  for (const choice of choices) {
    const tabIndex = choice === stop ? 0 : -1;
    if (choice.tabIndex !== tabIndex) choice.tabIndex = tabIndex;
  }
}

/**
 * Holds tabs, radio buttons or toggle buttons. The Tab key stops once in the group, and the arrow keys move between the
 * items. Moving to a radio button also selects it, as in any web page.
 */
export function ArrowGroup(props: ViewProps) {
  const view = useRef<View>(null);
  useLayoutEffect(() => {
    const group = view.current as unknown as HTMLElement;
    const update = () => keepOneTabStop(group);
    const onKeyDown = (event: KeyboardEvent) => {
      const step = STEPS[event.key];
      const choices = choicesIn(group);
      const position = choices.indexOf(event.target as HTMLElement);
      if (!step || position < 0) return;
      event.preventDefault();
      const next = choices.at((position + step) % choices.length);
      next?.focus();
      if (next?.getAttribute('role') === 'radio') next.click();
    };
    update();
    // Long lists add and remove rows without rendering this group.
    const observer = new MutationObserver(update);
    const attributeFilter = ['tabindex', 'aria-selected', 'aria-checked', 'aria-pressed'];
    observer.observe(group, { childList: true, subtree: true, attributeFilter });
    // This effect also runs each time a covered screen is shown again, so the listeners have to be removed in between.
    const stop = new AbortController();
    const { signal } = stop;
    group.addEventListener('keydown', onKeyDown, { signal });
    group.addEventListener('focusin', update, { signal });
    group.addEventListener('focusout', update, { signal });
    return () => {
      observer.disconnect();
      stop.abort();
    };
  }, []);
  return <View ref={view} {...props} />;
}
