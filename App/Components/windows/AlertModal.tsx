import { type StyleProp, StyleSheet, Text, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { _Analytics } from '../../Core/analytics';
import { I18n } from '../../I18n/I18n';
import { Colors } from '../../Themes/colors';
import { Fonts } from '../../Themes/fonts';
import { Metrics } from '../../Themes/metrics';
import type { ThemeColor } from '../../Themes/tenantThemes';
import { Icon } from '../pictures/Icon';

const { baseMargin, section, statusBarHeight } = Metrics;

/** Added to the analytics events of a banner by the screen that shows it. */
const BANNER = ['banner_context'];

type Props = {
  titleText?: string;
  subtitleText?: string;
  /** An underlined link at the end of the second line. */
  linkText?: string;
  icon?: string;
  iconColor?: ThemeColor;
  style?: StyleProp<ViewStyle>;
  handleDismissModal?: () => void;
  handleLinkAction?: () => void;
};

/** A banner across the top of the screen. */
export function AlertModal(props: Props) {
  const { titleText, subtitleText, linkText, icon, iconColor, style, handleDismissModal, handleLinkAction } = props;

  const dismiss = () => {
    _Analytics.trackEvent('button_click', { button_value: 'Dismiss' }, BANNER);
    handleDismissModal?.();
  };

  const followLink = () => {
    handleLinkAction?.();
    _Analytics.trackEvent('link_text_click', { linkText }, BANNER);
  };

  return (
    <View style={[styles.container, style]}>
      <View style={styles.titleContainer}>
        <Text style={styles.titleText}>
          {icon && (
            <>
              <Icon variant="ionicons" src={icon} color={iconColor} size={Fonts.size.large} testID="icon" />{' '}
            </>
          )}
          {titleText}
        </Text>
      </View>
      <TouchableOpacity
        style={styles.closeButton}
        onPress={dismiss}
        accessibilityRole="button"
        aria-label={I18n.t('AccessibilityIcons.close')}
      >
        <Icon variant="materialIcons" src="close" color="text" size={Fonts.size.large} />
      </TouchableOpacity>
      <View>
        <Text style={styles.secondaryText}>
          {subtitleText}{' '}
          {linkText && (
            <Text style={styles.link} onPress={followLink} role="link">
              {linkText}
            </Text>
          )}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  container: {
    justifyContent: 'flex-start',
    alignItems: 'center',
    backgroundColor: Colors.bannerBg,
    paddingBottom: baseMargin,
    paddingHorizontal: section,
    paddingTop: baseMargin + statusBarHeight,
    width: '100%',
  },
  titleContainer: {
    flexDirection: 'row',
    justifyContent: 'center',
    maxWidth: '85%',
    paddingVertical: baseMargin / 2,
  },
  titleText: {
    ...Fonts.style.h3,
    color: Colors.text,
    textAlign: 'center',
    flex: 1,
    flexShrink: 1,
    paddingTop: baseMargin,
    paddingHorizontal: baseMargin / 2,
  },
  closeButton: { position: 'absolute', top: statusBarHeight, right: 0, padding: baseMargin },
  secondaryText: { ...Fonts.style.subheader, color: Colors.textSecondary, textAlign: 'center', lineHeight: 17.5 },
  link: { ...Fonts.bold, color: Colors.text, textDecorationLine: 'underline' },
});

export default AlertModal;
