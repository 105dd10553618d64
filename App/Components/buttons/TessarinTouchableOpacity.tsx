import type { Ref } from 'react';
import { type GestureResponderEvent, TouchableOpacity, type TouchableOpacityProps, type View } from 'react-native';
import { _Analytics } from '../../Core/analytics';

/** React Native drops the `role` of touchables on phones, and screen readers would not announce them as buttons. */
export type TessarinTouchableOpacityProps = Omit<TouchableOpacityProps, 'role'> & {
  analyticsName?: string;
  innerRef?: Ref<View>;
};

/** The base of all buttons whose presses are recorded. */
export function TessarinTouchableOpacity({
  analyticsName,
  onPress,
  innerRef,
  ...props
}: TessarinTouchableOpacityProps) {
  // Record first, because the action may close the screen or throw.
  const onWrappedPress =
    onPress &&
    ((event: GestureResponderEvent) => {
      _Analytics.trackEvent('button_click', analyticsName === undefined ? {} : { button_value: analyticsName });
      onPress(event);
    });

  const asButton = onPress ? ({ accessibilityRole: 'button' } as const) : { focusable: Boolean(props.onLongPress) };
  return <TouchableOpacity ref={innerRef} {...asButton} {...props} onPress={onWrappedPress} />;
}

export default TessarinTouchableOpacity;
