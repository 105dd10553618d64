import { StyleSheet, TouchableOpacity } from 'react-native';
import { Icon } from '../Components/pictures/Icon';
import { I18n } from '../I18n/I18n';
import { device } from '../Platform/device';

/** Each system has a sign of its own for it. Browsers have none, and a button for it in the address bar. */
const glyph = { ios: 'ios-share', android: 'share', web: undefined }[device.platform];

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
      <Icon variant="materialIcons" src={glyph} size={device.platform === 'ios' ? 28 : 20} color="text" />
    </TouchableOpacity>
  );

const styles = StyleSheet.create({
  button: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
});
