import { StyleSheet } from 'react-native';

/** Sheets with a page of their own. The kit keeps them from growing wider than one reads. */
export const sheetStyles = StyleSheet.create({
  container: { height: '95%' },
  sheet: { height: '100%' },
  body: { flex: 1 },
});
