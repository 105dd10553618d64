import { Platform } from 'react-native';
import { State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { act, create, type ReactTestRenderer } from 'react-test-renderer';
import { BodyPartSelector } from './BodyPartSelector';

test('parts can be selected by touch and with a screen reader', async () => {
  const onChange = jest.fn();
  let page: ReactTestRenderer | undefined;
  await act(async () => {
    page = create(<BodyPartSelector testID="body" zoom maximumZoomScale={8} onChange={onChange} />);
  });
  const layout = { width: 400, height: 560 };
  await act(async () =>
    page?.root
      .findAll(({ props }) => props.testID === 'body' && props.onLayout)
      .at(-1)
      ?.props.onLayout({ nativeEvent: { layout } }),
  );

  // The middle of the left ear in the front view.
  const at = { x: 0.31875 * layout.width, y: (111 / 1120) * layout.height };
  await act(async () =>
    fireGestureHandler(getByGestureTestId('tap'), [
      { state: State.BEGAN, ...at },
      { state: State.ACTIVE, ...at },
      { state: State.END, ...at },
    ]),
  );
  expect(onChange).toHaveBeenLastCalledWith(['ore(G)']);

  const parts = () => page?.root.findAll(({ props }) => props.accessibilityRole === 'adjustable').at(-1)?.props;
  const swipe = (actionName: string) =>
    act(async () => parts()?.onAccessibilityAction({ nativeEvent: { actionName } }));
  for (const action of ['nextPart', 'nextPart', 'increment']) await swipe(action);
  expect(parts()?.accessibilityValue).toEqual({ text: 'lower chest' });
  // iPhones don't report a double tap as an action.
  await (Platform.OS === 'ios' ? act(async () => parts()?.onAccessibilityTap()) : swipe('activate'));
  expect(onChange).toHaveBeenLastCalledWith(['midtho']);
});
