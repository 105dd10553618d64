import { StyleSheet } from 'react-native';
import { Colors, Metrics } from '../Themes';

const { baseMargin, statusBarHeight, bottomSpace } = Metrics;

/** What the screens between sign-in and the tabs have in common. */
export const gateStyles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.appBg },
  column: { padding: baseMargin, paddingBottom: baseMargin + bottomSpace, gap: baseMargin },
  /** For screens without a header. The logo stands where it does below an empty one, and stays there from gate to gate. */
  belowStatusBar: { paddingTop: 3 * baseMargin + statusBarHeight },
});

/** As wide as the fields above it. A plain object: in a browser the button's own margin would win over a registered style. */
export const wideButton = { marginHorizontal: 0 };
