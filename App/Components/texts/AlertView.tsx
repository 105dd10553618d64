import { View, type ViewProps } from 'react-native';
import { useSpokenAlert } from './useSpokenAlert';

/** Like `AlertText`, for news with more than a text. Phones need to be told what to read out: `spoken`. */
export function AlertView({ spoken, ...props }: ViewProps & { spoken: string | false }) {
  useSpokenAlert(spoken);
  return <View {...props} role="alert" />;
}
