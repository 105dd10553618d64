import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { _Analytics } from '../../Core/analytics';
import { AppThemeProvider } from '../../Themes/AppThemeProvider';
import { qelLight } from '../../Themes/tenantThemes';
import { ButtonMoreAction, type ButtonMoreActionProps } from './ButtonMoreAction';
import { type MoreAction, shownActions } from './shownActions';

const page = createRoot(document.body.appendChild(document.createElement('div')));
const happened: unknown[] = [];

const actions: MoreAction[] = [
  { value: 'Hidden', enable: false },
  { value: 'Share', handler: () => happened.push('share') },
  { value: 'Cancel', cancellable: true },
];

const press = (name: string) =>
  act(() => {
    const button = Array.from(document.querySelectorAll<HTMLElement>('[role=button]')).find(
      (it) => it.textContent === name || it.dataset.testid === name,
    );
    if (!button) throw new Error(`There is no "${name}"`);
    button.click();
  });

async function show(props: Partial<ButtonMoreActionProps> = {}) {
  await act(() =>
    page.render(
      <AppThemeProvider theme={qelLight}>
        <ButtonMoreAction actions={actions} analyticsName="menu" {...props} />
      </AppThemeProvider>,
    ),
  );
  await press('moreBtn');
}

beforeEach(() => {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  happened.length = 0;
  jest.spyOn(_Analytics, 'trackEvent').mockImplementation((_name, data) => happened.push(data?.button_value));
});

test.each<[MoreAction['enable'], boolean]>([
  [undefined, true],
  [true, true],
  [false, false],
  [null, false],
  [[], true],
  [[true, undefined], true],
  [[true, [false]], false],
  [() => [true, true], true],
  [() => undefined, true],
  [() => [true, () => null], false],
])('with the condition %j, an action is shown: %s', (enable, isShown) => {
  expect(shownActions([{ value: 'Share', enable }])).toHaveLength(isShown ? 1 : 0);
});

test('a choice is recorded before its action runs', async () => {
  await show();
  await press('Share');
  expect(happened).toEqual(['show action sheet', 'Share', 'share']);
});

test('closing the sheet without a choice does nothing', async () => {
  await show();
  await act(() => {
    const key = { key: 'Escape', bubbles: true };
    document.querySelector('dialog')?.dispatchEvent(new KeyboardEvent('keydown', key));
    document.querySelector('dialog')?.dispatchEvent(new KeyboardEvent('keyup', key));
  });
  expect(document.querySelector('dialog[open]')).toBeNull();
  expect(happened).toEqual(['show action sheet']);
});

test('the caller can handle the press itself', async () => {
  await show({ onPress: ({ preventDefault, options }) => happened.push(options.options) && preventDefault() });
  expect(document.querySelector('dialog[open]')).toBeNull();
  expect(happened).toEqual([['Share', 'Cancel']]);
});

test('the caller can handle the choice itself', async () => {
  await show({
    onPressActionSheetAction: ({ preventDefault, choiceIndex }) => happened.push(choiceIndex) && preventDefault(),
  });
  await press('Share');
  expect(happened).toEqual(['show action sheet', 0]);
});
