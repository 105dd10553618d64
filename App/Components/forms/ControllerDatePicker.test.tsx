import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { useForm } from 'react-hook-form';
import { clock } from '../../Platform/clock';
import { device } from '../../Platform/device';
import { AppThemeProvider } from '../../Themes/AppThemeProvider';
import { qelLight } from '../../Themes/tenantThemes';
import { ControllerDatePicker } from './ControllerDatePicker';
import DateSheet, { type DateSheetProps } from './DateSheet';

const page = createRoot(document.body.appendChild(document.createElement('div')));
const onSelect = jest.fn();
let written: string;

function BirthdayForm() {
  const { control, setValue, watch } = useForm({ defaultValues: { birthday: '' } });
  written = watch('birthday');
  return (
    <ControllerDatePicker
      control={control}
      name="birthday"
      value={written}
      setValue={setValue}
      onSelect={onSelect}
      isFocused
    />
  );
}

const show = (element: React.ReactNode) =>
  act(() => page.render(<AppThemeProvider theme={qelLight}>{element}</AppThemeProvider>));

const sheet = () => document.querySelector('[data-testid=BASE_DATE_PICKER]') as HTMLInputElement;

/** Like a browser's date field, which has no value until the typed parts form a date. */
const enter = (text: string) =>
  act(() => {
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(sheet(), text);
    sheet().dispatchEvent(new Event('input', { bubbles: true }));
  });

beforeEach(() => {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  jest.spyOn(clock, 'now').mockReturnValue(new Date(2024, 4, 6, 10, 30).getTime());
});

afterEach(() => {
  jest.restoreAllMocks();
  onSelect.mockClear();
});

test('a date typed into the sheet is saved only when it is complete', async () => {
  await show(<BirthdayForm />);
  expect(sheet().value).toBe('1974-05-06');
  for (const [typed, kept] of [
    ['0001-03-05', ''],
    ['0198-03-05', ''],
    ['1984-03-05', '1984-03-05'],
    ['', '1984-03-05'],
    ['2999-03-05', '1984-03-05'],
  ] as const) {
    await enter(typed);
    expect([sheet().value, written]).toEqual([typed, kept]);
  }
});

test.each([
  ['ios', 0],
  ['android', 2],
] as const)('on %s, a pick and a cancel close the sheet %i times', async (platform, times) => {
  jest.replaceProperty(device, 'platform', platform);
  await show(<BirthdayForm />);
  await enter('1984-03-05');
  await enter('');
  expect(onSelect).toHaveBeenCalledTimes(times);
});

test.each<[string, DateSheetProps, string, string]>([
  ['without a limit, up to today', { date: new Date(2001, 1, 2) }, '2001-02-02', '2024-05-06'],
  ['with an empty date, fifty years back', { date: null }, '1974-05-06', '2024-05-06'],
  [
    'with an empty limit, any time',
    { date: new Date(2024, 4, 6, 23, 5), maximumDate: null, mode: 'time' },
    '23:05',
    '',
  ],
])('the sheet opens %s', async (_, props, value, max) => {
  await show(<DateSheet key={value} {...props} />);
  expect([sheet().value, sheet().max]).toEqual([value, max]);
});
