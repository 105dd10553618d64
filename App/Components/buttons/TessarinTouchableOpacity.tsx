import type { Ref } from 'react';
import { type GestureResponderEvent, TouchableOpacity, type TouchableOpacityProps, type View } from 'react-native';
import { _Analytics } from '../../Core/analytics';

/** The toolkit's touchables lose a `role` on phones, and nobody who listens would know them for buttons. */
export type TessarinTouchableOpacityProps = Omit<TouchableOpacityProps, 'role'> & {
  analyticsName?: string;
  innerRef?: Ref<View>;
};

/** The touchable behind every tracked press. */
export function TessarinTouchableOpacity({
  analyticsName,
  onPress,
  innerRef,
  ...props
}: TessarinTouchableOpacityProps) {
  // First the record: the action may leave the screen, or throw.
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
