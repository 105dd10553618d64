import { StyleSheet, View } from 'react-native';
import { Colors, Metrics } from '../Themes';

const { baseMargin } = Metrics;

/** Separates the settings of a page. */
export const Divider = () => <View style={settingsStyles.divider} />;

/** For pages with switches. */
export const settingsStyles = StyleSheet.create({
  column: { paddingHorizontal: baseMargin * 1.5 },
  drawing: { alignItems: 'center', marginVertical: baseMargin },
  section: { gap: 10, marginTop: baseMargin * 1.75 },
  divider: { height: 1, marginTop: baseMargin * 1.75, backgroundColor: Colors.elementsBorder },
});
