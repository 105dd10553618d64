import {
  ActivityIndicator,
  type ColorValue,
  type GestureResponderEvent,
  Image,
  type ImageResizeMode,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  TouchableHighlight,
  View,
  type ViewStyle,
} from 'react-native';
import { Glyph } from '../Components/pictures/Glyph';
import { _Analytics } from '../Core/analytics';
import { errors } from '../Platform/errors';
import { ApplicationStyles, Colors } from '../Themes';

type Props = {
  /** "image" draws `source`; anything else is the name of a glyph. */
  type: string;
  source?: ImageSourcePropType;
  iconSize?: number;
  color?: ColorValue;
  iconColor?: ColorValue;
  underlayColor?: ColorValue;
  raised?: boolean;
  button?: boolean;
  light?: boolean;
  small?: boolean;
  disabled?: boolean;
  loading?: boolean;
  iconStyle?: StyleProp<ImageStyle>;
  activityIndicatorStyle?: StyleProp<ViewStyle>;
  resizeMode?: ImageResizeMode;
  style?: StyleProp<ViewStyle>;
  analyticsName?: string;
  onPress?: (event: GestureResponderEvent) => void;
  testID?: string;
  'aria-label'?: string;
};

/** A round button with only an icon. */
export function IconButton({
  type,
  source,
  iconSize = 24,
  color,
  iconColor = Colors.accent,
  underlayColor,
  raised = true,
  button = false,
  light = false,
  small,
  disabled = false,
  loading,
  iconStyle,
  activityIndicatorStyle,
  resizeMode = 'cover',
  style,
  analyticsName,
  onPress,
  ...named
}: Props) {
  const isPlain = !button && !light && !raised;
  const diameter = 2 * iconSize + 4;

  const press =
    onPress &&
    ((event: GestureResponderEvent) => {
      if (analyticsName) _Analytics.trackEvent('button_click', { button_value: analyticsName });
      else errors.captureMessage('Unable to send icon button analytics, no analyticsName');
      onPress(event);
    });

  return (
    <TouchableHighlight
      accessibilityRole="button"
      {...named}
      disabled={disabled}
      onPress={press}
      underlayColor={underlayColor ?? (light ? Colors.accent : color)}
      style={[
        styles.button,
        { backgroundColor: light ? Colors.elementsBg : color },
        raised && ApplicationStyles.shadow,
        raised && !button && styles.raised,
        button && styles.withText,
        isPlain && { width: diameter, height: diameter, borderRadius: 2 * iconSize },
        style,
      ]}
    >
      <View style={styles.content}>
        {type === 'image' ? (
          <Image source={source} resizeMode={resizeMode} style={iconStyle} />
        ) : (
          <Glyph name={type} size={iconSize} color={light ? color : iconColor} style={iconStyle as ViewStyle} />
        )}
        {loading && (
          <ActivityIndicator
            size={small ? 'small' : 'large'}
            color={iconColor || Colors.textInverted}
            style={activityIndicatorStyle}
          />
        )}
      </View>
    </TouchableHighlight>
  );
}

const styles = StyleSheet.create({
  button: { margin: 7, borderRadius: 35, alignItems: 'center', justifyContent: 'center' },
  raised: { width: 70, height: 70 },
  withText: { paddingVertical: 14 },
  content: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
});
