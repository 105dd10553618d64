import { StyleSheet, TouchableOpacity } from 'react-native';
import { I18n } from '../../I18n/I18n';
import { device } from '../../Platform/device';
import { Metrics } from '../../Themes';
import { Icon } from '../pictures/Icon';

/** Each system has its own icon for sharing. Browsers don't need the button, as members can copy the address. */
const glyph = { ios: 'ios-share', android: 'share', web: undefined }[device.platform];

const SIZE = device.platform === 'ios' ? 28 : 20;
const ROOM_FOR_A_FINGER = 44;

type Props = { onPress: () => void; testID?: string };

export const ButtonShare = ({ onPress, testID }: Props) =>
  glyph && (
    <TouchableOpacity
      accessibilityRole="button"
      aria-label={I18n.t('AccessibilityIcons.share')}
      onPress={onPress}
      testID={testID}
      style={styles.button}
    >
      <Icon variant="materialIcons" src={glyph} size={SIZE} color="text" />
    </TouchableOpacity>
  );

const styles = StyleSheet.create({
  button: {
    minWidth: ROOM_FOR_A_FINGER,
    minHeight: ROOM_FOR_A_FINGER,
    alignItems: 'center',
    justifyContent: 'center',
    // The icon, and not the larger button around it, keeps a margin from the edge.
    marginRight: Metrics.baseMargin - (ROOM_FOR_A_FINGER - SIZE) / 2,
  },
});
