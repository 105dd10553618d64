import type { ViewStyle } from 'react-native';

/** Lifts a white card from a page that is nearly white. Only Android does so by itself, for what has an elevation. */
export const raised: ViewStyle = { boxShadow: '0px 1px 3px rgba(0, 0, 0, 0.25)' };
