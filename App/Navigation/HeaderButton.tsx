import type { ComponentProps } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, Text, View } from 'react-native';
import { TessarinTouchableOpacity } from '../Components/buttons/TessarinTouchableOpacity';
import { Icon } from '../Components/pictures/Icon';
import { device } from '../Platform/device';
import { Colors, Fonts, Metrics } from '../Themes';

type Props = Omit<ComponentProps<typeof TessarinTouchableOpacity>, 'children' | 'analyticsName'> & {
  image?: ImageSourcePropType;
  /** The name of a glyph. */
  icon?: string;
  title?: string;
};

export function HeaderButton({ image, icon, title, disabled, ...touchable }: Props) {
  return (
    <TessarinTouchableOpacity {...touchable} disabled={disabled} analyticsName={title} style={styles.button}>
      {image && <Image source={image} />}
      {icon && (
        <View style={styles.icon}>
          <Icon variant="ionicons" src={icon} size={Fonts.size.h2} color="text" />
        </View>
      )}
      {title && !icon && <Text style={[styles.title, disabled && styles.disabled]}>{title}</Text>}
    </TessarinTouchableOpacity>
  );
}

const inset = device.platform === 'android' ? Metrics.baseMargin : 0;

const styles = StyleSheet.create({
  button: { paddingRight: inset },
  icon: { height: 22 },
  title: { ...Fonts.style.body, color: Colors.text, paddingLeft: inset },
  disabled: { opacity: 0.5 },
});
