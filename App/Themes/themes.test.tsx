import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { useTheme } from 'styled-components/native';
import { AppConfig } from '../Config/AppConfig';
import type { ColorScheme } from '../Platform/appearance.types';
import { AppThemeProvider } from './AppThemeProvider';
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

let themes: Theme[] = [];

function Reader() {
  themes.push(useTheme());
  return null;
}

const page = createRoot(document.createElement('div'));

const show = (width = 390) =>
  act(() => {
    Object.defineProperty(document.documentElement, 'clientWidth', { value: width, configurable: true });
    window.dispatchEvent(new Event('resize'));
    page.render(
      <AppThemeProvider>
        <Reader />
      </AppThemeProvider>,
    );
  });

describe('AppThemeProvider', () => {
  beforeEach(() => {
    Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
    themes = [];
  });

  test.each([
    ['qel', 'light', 'Qel Light', '#FFFCFA', '#212020'],
    ['qel', 'dark', 'Qel Dark', '#212020', '#FFEFE2'],
    ['northvale', 'dark', 'Northvale Dark', '#FFFCFA', '#FFEFE2'],
    ['rodevavuv', null, 'Orlenza US Light', '#FFFCFA', '#212020'],
    ['a brand to come', 'dark', 'Qel Dark', '#212020', '#FFEFE2'],
  ] as const)('%s in the scheme "%s" has the theme "%s"', async (brand, scheme, name, background, text) => {
    await AppConfig.overrideKey('BRAND_ID', brand);
    mockScheme = scheme;
    await act(() => page.render(null));
    await show();
    expect(themes.at(-1)).toMatchObject({ name, colors: { background, text } });
  });

  test('distinguishes small and big windows, and gives the same theme until the size changes', async () => {
    const seen = [];
    for (const width of [599, 600, 955, 956]) {
      await show(width);
      seen.push(themes.at(-1));
    }
    expect(seen.map((theme) => [theme?.isSmallScreen, theme?.isBigScreen])).toEqual([
      [true, false],
      [false, false],
      [false, false],
      [false, true],
    ]);
    expect(seen[2]).toBe(seen[1]);
  });
});
