import { StyleSheet, View } from 'react-native';
import { Typography, type TypographyVariant } from '../../Components/texts/Typography';
import { Colors, Metrics } from '../../Themes';

type Props = { title: string; rating: string; color: string; variant?: TypographyVariant; tail: 'up' | 'down' };

/** The label of a point in a chart, with its rating. The tail points at that point. */
export const Rating = ({ title, rating, color, variant = 'subheaderBold', tail }: Props) => (
  <View style={styles.box}>
    <Typography variant={variant} numberOfLines={1} maxFontSizeMultiplier={1.3} style={styles.text}>
      {title}
    </Typography>
    <View style={styles.row}>
      <View style={[styles.dot, { backgroundColor: color }]} />
      <Typography variant={variant} numberOfLines={1} maxFontSizeMultiplier={1.3} style={styles.text}>
        {rating}
      </Typography>
    </View>
    <View style={[styles.tail, tail === 'up' ? styles.up : styles.down]} />
  </View>
);

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  box: { alignItems: 'center', padding: baseMargin / 2, borderRadius: 4, backgroundColor: Colors.text },
  text: { color: Colors.textInverted },
  row: { flexDirection: 'row', alignItems: 'center' },
  dot: { width: 8, height: 8, borderRadius: 4, marginRight: baseMargin / 4 },
  tail: {
    position: 'absolute',
    borderLeftWidth: 7,
    borderRightWidth: 7,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
  },
  up: { top: -6, borderBottomWidth: 7, borderBottomColor: Colors.text },
  down: { bottom: -6, borderTopWidth: 7, borderTopColor: Colors.text },
});
