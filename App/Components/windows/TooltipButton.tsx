import { useState } from 'react';
import { Image, ScrollView, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import styled from 'styled-components/native';
import { I18n } from '../../I18n/I18n';
import { Colors, Fonts, Images, Metrics } from '../../Themes';
import { TessarinTouchableOpacity } from '../buttons/TessarinTouchableOpacity';
import { Icon } from '../pictures/Icon';
import { ModalWindow } from './ModalWindow';

const { baseMargin, screenWidth, tabBarHeight } = Metrics;
const picture = screenWidth <= 420 ? { width: 150, height: 100 } : { width: 300, height: 200 };

/** The glyph is 24 pixels wide, but the area to tap is 44. */
const HelpCircle = styled.View`
  width: 24px;
  height: 24px;
  border-radius: 12px;
  align-items: center;
  justify-content: center;
  background-color: ${({ theme }) => theme.colors.primary};
`;

const styles = StyleSheet.create({
  target: { padding: 10, margin: -10 },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: Colors.appBg },
  popover: {
    flexShrink: 1,
    top: tabBarHeight,
    marginBottom: tabBarHeight,
    margin: baseMargin,
    padding: baseMargin,
    borderRadius: baseMargin,
    backgroundColor: Colors.contrastElementBg,
    elevation: 2,
  },
  close: { alignSelf: 'flex-end', width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  content: { margin: baseMargin },
  frame: {
    margin: baseMargin,
    borderRadius: baseMargin / 2,
    borderWidth: 1,
    overflow: 'hidden',
    width: picture.width + 2,
    alignSelf: 'center',
  },
  title: { ...Fonts.bold, ...Fonts.style.h4, color: Colors.text, textAlign: 'center', marginTop: baseMargin },
  subtitle: { ...Fonts.style.body, color: Colors.text, textAlign: 'center', marginTop: baseMargin },
});

export type TooltipConfig = { img?: string; text?: string; subtitle?: string };

export type TooltipButtonProps = { config: TooltipConfig; style?: StyleProp<ViewStyle> };

/** A help button that explains a field in a popover. */
export function TooltipButton({ config: { img, text, subtitle }, style }: TooltipButtonProps) {
  const [visible, setVisible] = useState(false);
  const close = () => setVisible(false);

  return (
    <View style={style}>
      <TessarinTouchableOpacity
        style={styles.target}
        analyticsName="Tooltip"
        onPress={() => setVisible(true)}
        aria-label={I18n.t('HelpScreen.title')}
        testID="tooltip-button"
      >
        <HelpCircle>
          <Icon variant="material" src="help" color="primaryText" />
        </HelpCircle>
      </TessarinTouchableOpacity>
      <ModalWindow visible={visible} animationType="fade" onRequestClose={close} label={text || subtitle}>
        <TessarinTouchableOpacity
          style={styles.backdrop}
          activeOpacity={1}
          analyticsName="Close popover bg"
          onPress={close}
          focusable={false}
          accessible={false}
          aria-hidden
          testID="close-tooltip-btn"
        />
        <View style={styles.popover}>
          <TessarinTouchableOpacity
            style={styles.close}
            analyticsName="Close"
            onPress={close}
            aria-label={I18n.t('AccessibilityIcons.close')}
          >
            <Icon variant="image" src={Images.closeIcon} color="text" />
          </TessarinTouchableOpacity>
          <ScrollView contentContainerStyle={styles.content}>
            {!!img && (
              <View style={styles.frame}>
                <Image source={{ uri: img }} resizeMode="stretch" style={picture} aria-hidden />
              </View>
            )}
            {!!text && <Text style={styles.title}>{text}</Text>}
            {!!subtitle && <Text style={styles.subtitle}>{subtitle}</Text>}
          </ScrollView>
        </View>
      </ModalWindow>
    </View>
  );
}

export default TooltipButton;
