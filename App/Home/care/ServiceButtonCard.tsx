import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '../../Components/cards/Card';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { Colors, Metrics } from '../../Themes';

type Props = {
  iconTitle: ReactNode;
  title?: string;
  description?: string;
  /** A short label in the corner. */
  tag?: string | null;
  /** The service is outside the app. */
  external?: boolean;
  disabled?: boolean;
  onPress: () => void;
  testID?: string;
};

/** One service of a care category. */
export function ServiceButtonCard(props: Props) {
  const { iconTitle, title, description, tag, external = false, disabled, onPress, testID = 'BUTTON_CARD' } = props;
  return (
    <Card testID={testID} disabled={disabled} onPress={onPress} style={styles.card}>
      {iconTitle}
      <View style={styles.texts}>
        {!!title && <Typography variant="h4">{title}</Typography>}
        {!!description && <Typography>{description}</Typography>}
      </View>
      <Icon
        variant="material"
        src={external ? 'exit-to-app' : 'chevron-right'}
        size={24}
        color="accent"
        testID="BUTTON_CARD_RIGHT_ICON"
      />
      {!!tag && (
        <Typography variant="bodySmallBold" color="darkText" style={styles.tag}>
          {tag}
        </Typography>
      )}
    </Card>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: baseMargin,
    minHeight: 60 + 2 * baseMargin,
    borderRadius: 16,
  },
  texts: { flex: 1, gap: baseMargin / 4 },
  tag: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingHorizontal: baseMargin / 2,
    paddingVertical: baseMargin / 4,
    borderTopRightRadius: 16,
    borderBottomLeftRadius: 16,
    overflow: 'hidden',
    backgroundColor: Colors.tagBg,
    textTransform: 'uppercase',
  },
});
