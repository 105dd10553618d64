import DateTimePicker from '@react-native-community/datetimepicker';
import { DeviceEventEmitter, KeyboardAvoidingView, StyleSheet } from 'react-native';
import { act, create, type ReactTestRenderer } from 'react-test-renderer';
import { device } from '../../Platform/device';
import { DateChooser } from './DateChooser';

const HEIGHT = 800;
const BARS = 72;
const HOUR = 3_600_000;

test('the page ends above the keyboard, and at the bottom of the screen when it closes', async () => {
  let page: ReactTestRenderer | undefined;
  act(() => {
    page = create(<KeyboardAvoidingView behavior="padding" testID="page" />);
  });
  const room = () =>
    StyleSheet.flatten(page?.root.findAllByProps({ testID: 'page' }).at(-1)?.props.style).paddingBottom;
  const tell = (event: string, screenY: number) =>
    act(async () => DeviceEventEmitter.emit(event, { endCoordinates: { screenY } }));
  const moment = device.platform === 'ios' ? 'Will' : 'Did';

  const layout = { x: 0, y: 0, width: 400, height: HEIGHT };
  await act(async () =>
    page?.root
      .findAllByProps({ testID: 'page' })
      .at(-1)
      ?.props.onLayout({ persist() {}, nativeEvent: { layout } }),
  );
  await tell(`keyboard${moment}Show`, 500);
  expect(room()).toBe(300);
  // Until version 0.86, React Native left a gap as high as Android's system bars.
  await tell(`keyboard${moment}Hide`, HEIGHT - BARS);
  expect(room()).toBe(0);
});

test('closing the calendar without a choice gives no date', async () => {
  const onChange = jest.fn();
  let calendar: ReactTestRenderer | undefined;
  await act(async () => {
    calendar = create(<DateChooser value={new Date(1974, 4, 6)} mode="date" display="calendar" onChange={onChange} />);
  });
  // On an iPhone, the calendar is part of the page. Android's dialog has already closed.
  if (device.platform === 'ios') calendar?.root.find(({ props }) => props.onPickerDismiss).props.onPickerDismiss();
  expect(onChange.mock.calls).toEqual([[undefined]]);
});

test('the chosen day is saved, although the phone’s clock may be an hour behind the app’s', async () => {
  const onChange = jest.fn();
  let calendar: ReactTestRenderer | undefined;
  await act(async () => {
    calendar = create(<DateChooser value={new Date(1985, 1, 10)} mode="date" display="calendar" onChange={onChange} />);
  });
  const { value, onValueChange } = calendar?.root.findByType(DateTimePicker).props ?? {};
  // The phone's calendar replaces the day and keeps the time.
  const shown = new Date(value.getTime() - HOUR);
  shown.setDate(12);
  onValueChange({}, new Date(shown.getTime() + HOUR));
  expect(onChange.mock.lastCall[1].toDateString()).toBe('Tue Feb 12 1985');
});
