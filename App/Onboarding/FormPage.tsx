import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ResponsiveScrollView } from '../Components/layout/ResponsiveScrollView';
import { gateStyles } from './gateStyles';

/** A page with its content at the top and its buttons at the bottom. It scrolls if the window is too low for both. */
export function FormPage({ children, footer }: { children: ReactNode; footer: ReactNode }) {
  return (
    <ResponsiveScrollView
      style={gateStyles.page}
      contentContainerStyle={styles.fill}
      contentContainerInnerStyle={[gateStyles.column, styles.fill, styles.apart]}
      keyboardShouldPersistTaps="handled"
    >
      <View>{children}</View>
      <View style={styles.footer}>{footer}</View>
    </ResponsiveScrollView>
  );
}

const styles = StyleSheet.create({
  fill: { flexGrow: 1 },
  apart: { justifyContent: 'space-between' },
  footer: { gap: 8 },
});
