import { act, useState } from 'react';
import { AccessibilityInfo, Animated, Text } from 'react-native';
import { showScreen } from '../Store/testingScreens';
import { IntakeTransition } from './IntakeTransition';
import { androidWrapper } from './motion';

/** An animation that ends when the test says so. */
function heldMotion() {
  const start = jest.fn<void, [Animated.EndCallback?]>();
  return { start, stop: jest.fn(), end: (finished: boolean) => start.mock.lastCall?.[0]?.({ finished }) };
}

test('a moving view stays rendered as a picture until its animation finishes', () => {
  const setNativeProps = jest.fn();
  const motion = heldMotion();
  const told = jest.fn();
  androidWrapper(motion, { setNativeProps } as never).start(told);
  motion.end(false);
  expect(setNativeProps.mock.calls).toEqual([[{ renderToHardwareTextureAndroid: true }]]);
  motion.end(true);
  expect(setNativeProps).toHaveBeenLastCalledWith({ renderToHardwareTextureAndroid: false });
  expect(told.mock.calls).toEqual([[{ finished: false }], [{ finished: true }]]);
});

function Page() {
  const [isAsking, setIsAsking] = useState(true);
  return (
    <IntakeTransition animatedKey="intake">
      {isAsking && (
        <Text key="intake" role="button" onPress={() => setIsAsking(false)}>
          Question
        </Text>
      )}
      <Text key="chat">Chat</Text>
    </IntakeTransition>
  );
}

test('content that leaves is drawn until it is out of sight', async () => {
  jest.spyOn(AccessibilityInfo, 'isReduceMotionEnabled').mockResolvedValue(false);
  const spring = heldMotion();
  jest.spyOn(Animated, 'spring').mockReturnValue(spring as never);
  const { page, press } = await showScreen(<Page />);
  expect(spring.start).not.toHaveBeenCalled();
  await press('[role=button]');
  expect(page.textContent).toBe('ChatQuestion');
  await act(async () => spring.end(true));
  expect(page.textContent).toBe('Chat');
});
