import { StyleSheet } from 'react-native';

const column = { width: '100%', maxWidth: 800 } as const;

export const responsive = StyleSheet.create({
  centredContent: { alignItems: 'center' },
  column,
  capped: { ...column, alignSelf: 'center' },
  webView: { height: 700 },
});
