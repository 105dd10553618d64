import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { _Analytics } from '../../Core/analytics';
import { AppThemeProvider } from '../../Themes/AppThemeProvider';
import { qelLight, type ThemeColor } from '../../Themes/tenantThemes';
import { Button, type ButtonProps } from './Button';

const root = document.body.appendChild(document.createElement('div'));
const page = createRoot(root);

async function show(props: ButtonProps) {
  await act(() =>
    page.render(
      <AppThemeProvider theme={qelLight}>
        <Button title="Next" {...props} />
      </AppThemeProvider>,
    ),
  );
  const button = root.querySelector<HTMLElement>('[role=button]');
  if (!button) throw new Error('Found no button');
  return button;
}

const hex = (rgb: string) => {
  const [red = 0, green = 0, blue = 0, alpha = 1] = (rgb.match(/[\d.]+/g) ?? []).map(Number);
  const digits = [red, green, blue].map((part) => part.toString(16).padStart(2, '0')).join('');
  return alpha ? `#${digits}`.toUpperCase() : 'transparent';
};

const textIn = (button: HTMLElement) =>
  Array.from(button.querySelectorAll('*')).find((part) => part.textContent && !part.children.length);

beforeEach(() => {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
});

afterEach(() => jest.restoreAllMocks());

test.each<[ButtonProps, ThemeColor | 'transparent', ThemeColor]>([
  [{}, 'primary', 'primaryText'],
  [{ disabled: true }, 'disabled', 'primaryTextDisabled'],
  [{ variant: 'secondary' }, 'transparent', 'secondary'],
  [{ variant: 'secondary', disabled: true }, 'transparent', 'disabled'],
  [{ variant: 'tertiaryAlert', textColor: 'error' }, 'transparent', 'error'],
  [{ variant: 'success', disabled: true }, 'success', 'white'],
  [{ variant: 'oomph' }, 'transparent', 'darkText'],
  [{ variant: 'oomph', disabled: true }, 'disabled', 'primaryTextDisabled'],
])('%j has the background "%s" and the text colour "%s"', async (props, background, text) => {
  const button = await show(props);
  const { colors } = qelLight;
  expect(hex(getComputedStyle(button).backgroundColor)).toBe(
    background === 'transparent' ? background : colors[background].toUpperCase(),
  );
  expect(hex(getComputedStyle(textIn(button) as Element).color)).toBe(colors[text].toUpperCase());
});

test('a press is recorded before its action, which may close the screen', async () => {
  const order: unknown[] = [];
  jest.spyOn(_Analytics, 'trackEvent').mockImplementation((...event) => order.push(event));
  const button = await show({ analyticsName: 'Next page', onPress: () => order.push('action') });
  await act(() => button.click());
  expect(order).toEqual([['button_click', { button_value: 'Next page' }], 'action']);
});

test('a busy button keeps its name, and can be pressed unless it is disabled', async () => {
  const onPress = jest.fn();
  const button = await show({ isLoading: true, onPress });
  expect(button.textContent).toBe('');
  expect(button.getAttribute('aria-label')).toBe('Next');
  await act(() => button.click());
  expect(onPress).toHaveBeenCalledTimes(1);

  await show({ isLoading: true, disabled: true, onPress });
  await act(() => button.click());
  expect(onPress).toHaveBeenCalledTimes(1);
});
