import { View, type ViewStyle } from 'react-native';

/**
 * For screens without a visible heading. When a screen opens in a browser, its heading gets the focus and is read out.
 */
export const SpokenHeading = ({ children }: { children: string }) => (
  <View role="heading" {...{ 'aria-level': 1 }} aria-label={children} style={unseen} />
);

/** Inline, because the page's outline for focused elements would override the style sheet. */
const unseen: ViewStyle = { position: 'absolute', outlineWidth: 0 };
