import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Typography } from '../App/Components/texts/Typography';

type SectionProps = { id: string; title: string; children: ReactNode };

export function Section({ id, title, children }: SectionProps) {
  return (
    <View id={id} role="region" aria-label={title} style={styles.section}>
      <Typography variant="h2">{title}</Typography>
      {children}
    </View>
  );
}

type ExampleProps = { name: string; children: ReactNode; style?: StyleProp<ViewStyle> };

/** One component in all its states, below its name. */
export function Example({ name, children, style }: ExampleProps) {
  return (
    <View style={styles.example}>
      <Typography variant="bodySmallBold">{name}</Typography>
      <View style={[styles.states, style]}>{children}</View>
    </View>
  );
}

/** Columns on a wide window, for components that fill the available width. */
export const Columns = ({ children }: { children: ReactNode }) => <View style={styles.columns}>{children}</View>;
export const Column = ({ children, style }: Pick<ExampleProps, 'children' | 'style'>) => (
  <View style={[styles.column, style]}>{children}</View>
);

const styles = StyleSheet.create({
  section: { gap: 24, paddingVertical: 32 },
  example: { gap: 8 },
  states: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  columns: { flexDirection: 'row', flexWrap: 'wrap', gap: 32 },
  column: { flexGrow: 1, flexBasis: 320, maxWidth: 560, minWidth: 0, gap: 24 },
});
