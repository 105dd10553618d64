import { StyleSheet } from 'react-native';

/** For sheets that are almost as high as the screen. The sheet component itself limits their width. */
export const sheetStyles = StyleSheet.create({
  container: { height: '95%' },
  sheet: { height: '100%' },
  body: { flex: 1 },
});
