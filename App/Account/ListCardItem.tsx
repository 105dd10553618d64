import { StyleSheet, View } from 'react-native';
import { TessarinTouchableOpacity } from '../Components/buttons/TessarinTouchableOpacity';
import { Card } from '../Components/cards/Card';
import { Icon, type IconProps, type IconVariant } from '../Components/pictures/Icon';
import { Typography } from '../Components/texts/Typography';
import { Metrics } from '../Themes';

type Props = {
  onPress: () => void;
  title?: string;
  description?: string;
  leftIconVariant?: IconVariant;
  leftIconName?: IconProps['src'];
  /** The name of a Material Design icon. */
  rightIconName?: string;
  analyticsName?: string;
};

/** A card that leads to another page. */
export function ListCardItem({
  onPress,
  title,
  description,
  leftIconVariant = 'material',
  leftIconName,
  rightIconName,
  analyticsName,
}: Props) {
  return (
    <TessarinTouchableOpacity onPress={onPress} analyticsName={analyticsName}>
      <Card>
        <View style={styles.row}>
          {leftIconName && <Icon variant={leftIconVariant} src={leftIconName} color="accent" />}
          <View style={styles.texts}>
            <Typography variant="h4">{title}</Typography>
            {description && <Typography>{description}</Typography>}
          </View>
          {rightIconName && <Icon variant="material" src={rightIconName} color="accent" />}
        </View>
      </Card>
    </TessarinTouchableOpacity>
  );
}

export default ListCardItem;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.baseMargin },
  texts: { flex: 1, gap: Metrics.baseMargin / 2 },
});
