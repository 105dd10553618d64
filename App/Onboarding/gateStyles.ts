import { StyleSheet } from 'react-native';
import { Colors, Metrics } from '../Themes';

const { baseMargin, statusBarHeight, bottomSpace } = Metrics;

/** Styles for the screens between sign-in and the tabs. */
export const gateStyles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.appBg },
  column: { padding: baseMargin, paddingBottom: baseMargin + bottomSpace, gap: baseMargin },
  /** For screens without a header. Keeps the logo at the same height as on screens with an empty header. */
  belowStatusBar: { paddingTop: 3 * baseMargin + statusBarHeight },
});

/**
 * As wide as the fields above the button. This must be a plain object, because in browsers the button's own margin
 * would override a registered style.
 */
export const wideButton = { marginHorizontal: 0 };
