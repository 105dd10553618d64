import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Typography } from '../../Components/texts/Typography';
import { Colors, Metrics } from '../../Themes';

type Props = { iconTitle?: ReactNode; title?: string; description?: string };

/** Important information that members should read before they go on. */
export const BannerCard = ({ iconTitle, title, description }: Props) => (
  <View testID="BUTTON_CARD" style={styles.card}>
    <View style={styles.firstLine}>
      {iconTitle}
      {!!title && (
        <Typography variant="subheaderBold" color="darkText" style={styles.title}>
          {title}
        </Typography>
      )}
    </View>
    {!!description && (
      <Typography color="darkText" style={styles.description}>
        {description}
      </Typography>
    )}
  </View>
);

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  card: { padding: baseMargin, borderRadius: 16, backgroundColor: Colors.tagBg },
  firstLine: { flexDirection: 'row', alignItems: 'center' },
  title: { flexShrink: 1, marginLeft: 13 },
  description: { marginTop: baseMargin / 2, marginLeft: 30 },
});
