import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { systemLook } from '../Platform/systemLook';
import { AppThemeProvider } from '../Themes/AppThemeProvider';
import { LoadingScreen } from './LoadingScreen';

test.each([
  ['has the logo', {}, true],
  ['hides it if its route says so', { route: { params: { hideLogo: true } } }, false],
  [
    'shows it when its own property says so, whatever the route says',
    { hideLogo: false, route: { params: { hideLogo: true } } },
    true,
  ],
])('the loading screen %s, and removes the splash screen', async (_, props, hasLogo) => {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  const hideSplash = jest.spyOn(systemLook, 'hideSplash').mockClear();
  const page = document.createElement('div');
  await act(async () =>
    createRoot(page).render(
      <AppThemeProvider>
        <LoadingScreen {...props} />
      </AppThemeProvider>,
    ),
  );
  expect(page.querySelector('[data-testid="logo"]') !== null).toBe(hasLogo);
  expect(page.querySelector('[role="progressbar"]')).not.toBeNull();
  expect(hideSplash).toHaveBeenCalledTimes(1);
});
