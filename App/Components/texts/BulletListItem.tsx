import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { Metrics } from '../../Themes/metrics';
import { Typography } from './Typography';

export function BulletListItem({ children, bulletStyle }: { children: ReactNode; bulletStyle?: StyleProp<TextStyle> }) {
  return (
    <View style={styles.row} role="listitem">
      <Typography color="accent" style={[styles.bullet, bulletStyle]}>
        •
      </Typography>
      <Typography style={styles.text}>{children}</Typography>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginBottom: Metrics.baseMargin / 2 },
  bullet: { marginRight: Metrics.baseMargin / 2 },
  text: { flexShrink: 1, marginRight: Metrics.baseMargin },
});
