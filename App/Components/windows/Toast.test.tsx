import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { AppThemeProvider } from '../../Themes/AppThemeProvider';
import { Toast } from './Toast';
import { toast } from './toasts';

const page = document.body.appendChild(document.createElement('div'));
const root = createRoot(page);

const show = (hasSheet: boolean) =>
  act(() =>
    root.render(
      <AppThemeProvider>
        <div id="app">
          <Toast />
        </div>
        {hasSheet && (
          <div id="sheet">
            <Toast />
          </div>
        )}
      </AppThemeProvider>,
    ),
  );
const textIn = (id: string) => page.querySelector(`#${id}`)?.textContent;
const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

beforeEach(() => {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  jest.useFakeTimers();
});

test('the topmost window shows the notice, and the one below shows it after that closes', async () => {
  await show(true);
  await act(() => toast.show({ text1: 'Saved' }));
  await wait(500);
  expect([textIn('app'), textIn('sheet')]).toEqual(['', expect.stringContaining('Saved')]);
  await show(false);
  expect(textIn('app')).toContain('Saved');
  await wait(5000);
  expect(textIn('app')).toBe('');
});

test('a second notice stays for its full time, and one without text is not shown', async () => {
  await show(false);
  await act(() => toast.show({ text1: 'First' }));
  await wait(3000);
  await act(() => toast.show({ type: 'error', text1: 'Second' }));
  await wait(3000);
  expect(textIn('app')).toContain('Second');
  await act(() => toast.show({ type: 'error' }));
  expect(textIn('app')).toBe('');
});
