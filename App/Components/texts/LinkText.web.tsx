import { type GestureResponderEvent, Text } from 'react-native';
import { openLink } from '../../Core/openLink';
import type { LinkTextProps } from './LinkText.types';

/**
 * A link within a text. It is a real link, so that keyboards, screen readers and the browser's context menu support it.
 */
export function LinkText({ address, open = openLink, ...props }: LinkTextProps) {
  const anchor: object = { href: address, hrefAttrs: { target: 'blank', rel: 'noopener noreferrer' } };
  const onPress = (event: GestureResponderEvent) => {
    event.preventDefault();
    open(address);
  };
  return <Text {...props} {...anchor} onPress={onPress} />;
}
