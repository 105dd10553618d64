import type { UnknownAction } from '@reduxjs/toolkit';
import { act, type ReactElement } from 'react';
import { createRoot, type Root } from 'react-dom/client';
import { Provider } from 'react-redux';
import { AppThemeProvider } from '../Themes/AppThemeProvider';
import { startSession } from './testing';

let shown: Root | undefined;

/** For tests of screens: draws one over a store with the session's slices, and removes the one before. */
export async function showScreen(screen: ReactElement, known?: Parameters<typeof startSession>[0]) {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  const session = startSession(known);
  await act(async () => shown?.unmount());
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  shown = root;
  await act(async () =>
    root.render(
      <AppThemeProvider>
        <Provider store={session as never}>{screen}</Provider>
      </AppThemeProvider>,
    ),
  );
  const find = (selector: string, position = 0) => {
    const element = document.querySelectorAll<HTMLElement>(selector)[position];
    if (!element) throw new Error(`Nothing is drawn for ${selector}`);
    return element;
  };
  return {
    page,
    /** For changes that must happen at the same moment: dispatching here doesn't wait until the screen is drawn. */
    store: session,
    /** All actions that the screen or the test has dispatched. */
    actions: session.actions,
    find,
    dispatch: (action: UnknownAction) => act(async () => void session.dispatch(action)),
    press: (selector: string, position?: number) => act(async () => find(selector, position).click()),
    isDisabled: (selector: string) => find(selector).getAttribute('aria-disabled') === 'true',
    /** The next three act on the text field at that position. */
    type: (text: string, position = 0) =>
      act(async () => {
        const field = find('input', position);
        Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(field, text);
        field.dispatchEvent(new Event('input', { bubbles: true }));
      }),
    leave: (position = 0) =>
      act(async () => void find('input', position).dispatchEvent(new FocusEvent('focusout', { bubbles: true }))),
    hitEnter: (position = 0) =>
      act(async () => {
        find('input', position).dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }));
      }),
  };
}

export const testId = (id: string) => `[data-testid="${id}"]`;
