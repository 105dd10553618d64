import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Metrics } from '../../Themes/metrics';
import { Typography } from './Typography';

type Props = {
  children?: ReactNode;
  /** The content, if there are no children. */
  text?: string;
  textStyle?: StyleProp<TextStyle>;
  bulletStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
};

export function BulletListItem({ children, text, textStyle, bulletStyle, containerStyle }: Props) {
  return (
    <View style={[containerStyle, styles.row]} role="listitem">
      <Typography color="accent" style={[styles.bullet, bulletStyle]}>
        •
      </Typography>
      <Typography style={[styles.text, textStyle]}>{children ?? text}</Typography>
    </View>
  );
}

export default BulletListItem;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginBottom: Metrics.baseMargin / 2 },
  bullet: { marginRight: Metrics.baseMargin / 2 },
  text: { flexShrink: 1, marginRight: Metrics.baseMargin },
});
