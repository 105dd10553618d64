import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { AppThemeProvider } from '../../Themes/AppThemeProvider';
import { ZoomHint } from './ZoomHint';

test('the hint appears with the picture, and disappears by itself or at a tap', async () => {
  jest.useFakeTimers();
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  const page = document.createElement('div');
  const root = createRoot(page);
  const draw = (ready: boolean) =>
    act(async () =>
      root.render(
        <AppThemeProvider>
          <ZoomHint modal={false} ready={ready} />
        </AppThemeProvider>,
      ),
    );
  const after = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

  await draw(false);
  await after(5000);
  expect(page.textContent).toBe('');
  await draw(true);
  await after(100);
  expect(page.textContent).toBe('Pinch to zoom');
  await after(1300);
  expect(page.textContent).toBe('Pinch to zoom');
  await after(600);
  expect(page.textContent).toBe('');

  await draw(false);
  await draw(true);
  await after(100);
  await act(async () => page.querySelector<HTMLElement>('[role=button]')?.click());
  await after(400);
  expect(page.textContent).toBe('');
});
