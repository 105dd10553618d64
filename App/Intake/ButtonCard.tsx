import { memo, type ReactNode } from 'react';
import {
  ActivityIndicator,
  type StyleProp,
  StyleSheet,
  Text,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { raised } from '../Components/cards/raised';
import { Glyph } from '../Components/pictures/Glyph';
import { I18n } from '../I18n/I18n';
import { Colors, Fonts, Metrics } from '../Themes';

type ButtonCardProps = {
  title: string;
  description?: string;
  /** Placed before the texts. */
  iconTitle?: ReactNode;
  /** A word or two in the corner. */
  tag?: string;
  /** Opens something outside the app. */
  external?: boolean;
  loading?: boolean;
  disabled?: boolean;
  onPress?: () => void;
  testId?: string;
  style?: StyleProp<ViewStyle>;
};

export const ButtonCard = memo(
  ({
    title,
    description,
    iconTitle,
    tag,
    external = false,
    loading = false,
    disabled,
    onPress,
    testId = 'BUTTON_CARD',
    style,
  }: ButtonCardProps) => (
    <TouchableOpacity
      accessibilityRole="button"
      disabled={disabled}
      onPress={onPress}
      style={[styles.container, style]}
      testID={testId}
    >
      <View style={styles.items}>
        {iconTitle}
        <View style={styles.texts}>
          <Text style={styles.title}>{title}</Text>
          {!!description && <Text style={styles.description}>{description}</Text>}
        </View>
      </View>
      <Glyph name={external ? 'exit-to-app' : 'chevron-right'} size={Fonts.size.h2} color={Colors.accent} />
      {!!tag && (
        <View style={styles.tagWrapper}>
          <Text style={styles.tag}>{tag}</Text>
        </View>
      )}
      {loading && (
        <View style={styles.activity}>
          <ActivityIndicator color={Colors.text} accessibilityLabel={I18n.t('LoadingScreen.title')} />
        </View>
      )}
    </TouchableOpacity>
  ),
);

const styles = StyleSheet.create({
  container: {
    ...raised,
    flexDirection: 'row',
    alignItems: 'center',
    padding: Metrics.baseMargin,
    borderRadius: 16,
    backgroundColor: Colors.elementsBg,
  },
  items: { flexDirection: 'row', alignItems: 'center', gap: Metrics.baseMargin, width: '95%' },
  texts: { flexShrink: 1, gap: Metrics.baseMargin / 2 },
  title: { ...Fonts.style.h4, color: Colors.text },
  description: { ...Fonts.style.body, color: Colors.text },
  tagWrapper: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingVertical: 6,
    paddingHorizontal: 12,
    borderTopRightRadius: 16,
    borderBottomLeftRadius: 16,
    backgroundColor: Colors.tagBg,
  },
  tag: { ...Fonts.style.bodySmallBold, color: Colors.darkText, textTransform: 'uppercase' },
  activity: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'center',
    borderRadius: 16,
    // 80 per cent opaque.
    backgroundColor: `${Colors.elementsBg}CC`,
  },
});
