import type { ViewStyle } from 'react-native';

/** A shadow that makes a white card visible on a nearly white page. `elevation` would only work on Android. */
export const raised: ViewStyle = { boxShadow: '0px 1px 3px rgba(0, 0, 0, 0.25)' };
