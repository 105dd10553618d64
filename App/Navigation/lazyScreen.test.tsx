import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { AppThemeProvider } from '../Themes/AppThemeProvider';
import { lazyScreen } from './lazyScreen';

const Greeting = { default: ({ name }: { name: string }) => `Hello ${name}` };

test('a screen that failed to load can be retried, and is loaded only once after that', async () => {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  const load = jest.fn().mockRejectedValueOnce(new Error('no connection')).mockResolvedValue(Greeting);
  const Screen = lazyScreen<{ name: string }>(load);
  const page = document.body.appendChild(document.createElement('div'));
  const draw = (name: string) =>
    act(async () =>
      createRoot(page).render(
        <AppThemeProvider>
          <Screen name={name} />
        </AppThemeProvider>,
      ),
    );

  await draw('Ada');
  expect(page.textContent).toContain('check your internet connection');
  await act(async () => page.querySelector<HTMLElement>('[data-testid="loadScreenAgain"]')?.click());
  expect(page.textContent).toBe('Hello Ada');
  expect(load).toHaveBeenCalledTimes(2);
});

test('a quiet part retries by itself', async () => {
  jest.useFakeTimers();
  const load = jest.fn().mockRejectedValueOnce(new Error('no connection')).mockResolvedValue(Greeting);
  const Sheet = lazyScreen<{ name: string }>(load, { isQuiet: true });
  const page = document.createElement('div');
  await act(async () => createRoot(page).render(<Sheet name="Ada" />));
  expect(page.textContent).toBe('');
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expect(page.textContent).toBe('Hello Ada');
});
