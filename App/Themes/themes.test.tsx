import type { ColorScheme } from '../Platform/appearance.types';
import type { Theme } from './tenantThemes';

let mockScheme: ColorScheme = 'light';

jest.mock('../Platform/appearance', () => ({ appearance: { getColorScheme: () => mockScheme } }));

const startIn = (scheme: ColorScheme) => {
  mockScheme = scheme;
  let themes = {} as typeof import('.');
  jest.isolateModules(() => {
    themes = require('.');
  });
  return themes;
};

test.each([
  ['light', { appBg: '#FFFCFA', text: '#212020', accent: '#DD7146', accentLight: '#EC9876', shadow: '#F1F1F1' }],
  [null, { appBg: '#FFFCFA', text: '#212020', accent: '#DD7146' }],
  ['dark', { appBg: '#212020', text: '#FFEFE2', accent: '#EC9876', accentLight: '#EC9876', shadow: '#131313' }],
] as const)('started in the scheme "%s", the roles have its colours', (scheme, colors) => {
  expect(startIn(scheme).Colors).toMatchObject(colors);
});

test('dark mode changes only the pictures that have a dark version', () => {
  const light = startIn('light').Images;
  const dark = startIn('dark').Images;
  expect(dark.logoLockup).not.toEqual(light.logoLockup);
  expect(dark.backIcon).toEqual(light.backIcon);
});

const load = () => ({
  ...(require('react') as typeof import('react')),
  ...(require('react-dom/client') as typeof import('react-dom/client')),
  ...(require('styled-components/native') as typeof import('styled-components/native')),
  ...(require('../Config/AppConfig') as typeof import('../Config/AppConfig')),
  ...(require('./AppThemeProvider') as typeof import('./AppThemeProvider')),
});

/** Starts the app, and returns a function that gives the screen another width and returns its theme. */
async function startApp(brand: string, scheme: ColorScheme) {
  mockScheme = scheme;
  let app = {} as ReturnType<typeof load>;
  jest.isolateModules(() => {
    app = load();
  });
  const { act, createRoot, AppConfig, AppThemeProvider, ThemeConsumer } = app;
  await AppConfig.overrideKey('BRAND_ID', brand);
  const page = createRoot(document.createElement('div'));
  let seen: Theme | undefined;
  return async (width: number) => {
    await act(() => {
      Object.defineProperty(document.documentElement, 'clientWidth', { value: width, configurable: true });
      window.dispatchEvent(new Event('resize'));
      page.render(
        <AppThemeProvider>
          <ThemeConsumer>
            {(theme) => {
              seen = theme;
              return null;
            }}
          </ThemeConsumer>
        </AppThemeProvider>,
      );
    });
    return seen;
  };
}

describe('AppThemeProvider', () => {
  beforeEach(() => {
    Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  });

  test.each([
    ['qel', 'light', 'Qel Light', '#FFFCFA', '#212020'],
    ['qel', 'dark', 'Qel Dark', '#212020', '#FFEFE2'],
    ['northvale', 'dark', 'Northvale Dark', '#FFFCFA', '#FFEFE2'],
    ['rodevavuv', null, 'Orlenza US Light', '#FFFCFA', '#212020'],
    ['a brand to come', 'dark', 'Qel Dark', '#212020', '#FFEFE2'],
  ] as const)('%s in the scheme "%s" has the theme "%s"', async (brand, scheme, name, background, text) => {
    const turnTo = await startApp(brand, scheme);
    expect(await turnTo(390)).toMatchObject({ name, colors: { background, text } });
  });

  test('after sunset, the theme still fits the colours with which the app has started', async () => {
    const turnTo = await startApp('qel', 'light');
    await turnTo(390);
    mockScheme = 'dark';
    expect(await turnTo(844)).toMatchObject({ name: 'Qel Light' });
  });

  test('distinguishes small and big windows, and gives the same theme until the size changes', async () => {
    const turnTo = await startApp('qel', 'light');
    const seen = [];
    for (const width of [599, 600, 955, 956]) seen.push(await turnTo(width));
    expect(seen.map((theme) => [theme?.isSmallScreen, theme?.isBigScreen])).toEqual([
      [true, false],
      [false, false],
      [false, false],
      [false, true],
    ]);
    expect(seen[2]).toBe(seen[1]);
  });
});
