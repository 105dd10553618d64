import { Text } from 'react-native';
import { openLink } from '../../Core/openLink';
import type { LinkTextProps } from './LinkText.types';

/** A link within a text. */
export function LinkText({ address, open = openLink, ...props }: LinkTextProps) {
  return <Text role="link" {...props} onPress={() => open(address)} />;
}
