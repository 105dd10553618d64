import {
  ActivityIndicator,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  Text,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { I18n } from '../../I18n/I18n';
import { Colors, Fonts, Metrics } from '../../Themes';
import { PrimaryButton } from '../buttons/Buttons';
import { Icon } from '../pictures/Icon';
import { raised } from './raised';

export type ActionCardProps = {
  title?: string;
  subtitle?: string;
  icon?: ImageSourcePropType;
  /** The name of a Material Design Icons glyph. */
  iconName?: string;
  /** Makes the whole card a button. */
  onPress?: () => void;
  isLoading?: boolean;
  /** The title of a separate button below the texts; it also needs `ctaOnPress`. */
  ctaTitle?: string;
  ctaOnPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
};

/** An action that a message offers, or a short piece of information if there is no action. */
export function ActionCard({
  title,
  subtitle,
  icon,
  iconName,
  onPress,
  isLoading,
  ctaTitle,
  ctaOnPress,
  containerStyle,
}: ActionCardProps) {
  const card = [styles.card, !onPress && !ctaOnPress && styles.information, containerStyle];
  const content = (
    <>
      <View style={styles.row}>
        {icon && <Icon variant="image" src={icon} size={20} color="accent" />}
        {iconName && <Icon variant="material" src={iconName} size={20} color="accent" />}
        {isLoading ? (
          <View style={styles.loading}>
            <ActivityIndicator size="large" color={Colors.text} accessibilityLabel={I18n.t('LoadingScreen.title')} />
          </View>
        ) : (
          <View style={styles.texts}>
            <Text maxFontSizeMultiplier={1.3} style={[subtitle ? Fonts.style.h4 : Fonts.style.button, styles.text]}>
              {title}
            </Text>
            {!!subtitle && <Text style={[Fonts.style.body, styles.text]}>{subtitle}</Text>}
          </View>
        )}
        {onPress && (
          <View style={styles.chevron}>
            <Icon variant="material" src="chevron-right" size={20} color="accent" />
          </View>
        )}
      </View>
      {ctaTitle && ctaOnPress && (
        <PrimaryButton title={ctaTitle} onPress={ctaOnPress} analyticsName="ctaTitle" style={styles.cta} />
      )}
    </>
  );

  if (!onPress) {
    return (
      <View style={card} testID="actionCard">
        {content}
      </View>
    );
  }
  return (
    <TouchableOpacity
      style={card}
      onPress={onPress}
      accessibilityRole="button"
      // Not only while loading: Android would go on saying what it said then.
      aria-label={[title, subtitle].filter(Boolean).join(', ')}
      aria-busy={isLoading}
      testID="actionCard"
    >
      {content}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  card: {
    ...raised,
    backgroundColor: Colors.elementsBg,
    borderRadius: Metrics.radius.medium,
    padding: Metrics.baseMargin,
    marginBottom: 6,
    minHeight: 48,
    maxWidth: '100%',
    // Beside a picture, the card takes only the remaining width.
    flexShrink: 1,
    justifyContent: 'center',
  },
  information: { backgroundColor: Colors.contrastElementBg, boxShadow: undefined },
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.baseMargin * 0.75 },
  texts: { flexShrink: 1, maxWidth: 225, gap: 4 },
  text: { color: Colors.text },
  loading: { width: 150 },
  chevron: { marginLeft: 'auto' },
  cta: { margin: 0, marginHorizontal: 0, marginTop: Metrics.baseMargin * 0.75 },
});

export default ActionCard;
