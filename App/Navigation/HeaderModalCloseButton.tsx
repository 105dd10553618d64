import { useNavigation } from '@react-navigation/native';
import type { ComponentProps } from 'react';
import { Image, StyleSheet } from 'react-native';
import { TessarinTouchableOpacity } from '../Components/buttons/TessarinTouchableOpacity';
import { I18n } from '../I18n/I18n';
import { device } from '../Platform/device';
import { Colors, Images, Metrics } from '../Themes';

type Props = Partial<ComponentProps<typeof TessarinTouchableOpacity>> & { onClose?: () => void };

export function HeaderModalCloseButton({ onClose, ...touchable }: Props) {
  const navigation = useNavigation();
  const close = () => {
    onClose?.();
    navigation.goBack();
  };
  return (
    <TessarinTouchableOpacity
      analyticsName="Back"
      testID="backBtn"
      accessibilityLabel={I18n.t('AccessibilityIcons.close')}
      style={styles.button}
      onPress={close}
      {...touchable}
    >
      <Image source={Images.closeIcon} style={styles.icon} />
    </TessarinTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  button: { marginTop: 2, zIndex: 2, paddingLeft: device.platform === 'android' ? Metrics.baseMargin : 0 },
  icon: { tintColor: Colors.text },
});
