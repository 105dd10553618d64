import type { ReactNode } from 'react';
import {
  Dimensions,
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { _Analytics } from '../../Core/analytics';
import { selectIsConnected } from '../../Core/state/appSession';
import { I18n } from '../../I18n/I18n';
import { useAppSelector } from '../../Store/hooks';
import { ApplicationStyles } from '../../Themes/applicationStyles';
import { Colors } from '../../Themes/colors';
import { Fonts } from '../../Themes/fonts';
import { Metrics } from '../../Themes/metrics';
import { Glyph } from '../pictures/Glyph';
import { AlertView } from '../texts/AlertView';

export type Notice = {
  title?: string;
  text?: string;
  /** Makes the notice a button. Ignored unless it is a function. */
  onPress?: unknown;
  /** The name of a Font Awesome glyph. */
  iconName?: string;
  /** `RootContainer` has it read out once for all of them. */
  isOnAllScreens?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

export type NoticeBarContainerProps = {
  children?: ReactNode;
  localNotices?: Notice[] | null;
  top?: boolean;
  bottom?: boolean;
  /** Shows the notices on top of the content. */
  float?: boolean;
  /** Shows only the notices, without content. */
  inline?: boolean;
  /** 1 shows all notices, any other value only the first. */
  stackStyle?: number;
  centerText?: boolean;
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  onLayout?: ViewProps['onLayout'];
};

/** Shows a screen's notices and content. When the device is offline, the first notice says so. */
export function NoticeBarContainer(props: NoticeBarContainerProps) {
  const { children, localNotices, top, bottom, float, inline, stackStyle, containerStyle, onLayout } = props;
  const isConnected = useAppSelector(selectIsConnected);

  const notices: Notice[] = [...(isConnected ? [] : [offlineNotice()]), ...(localNotices ?? [])];
  const shown = stackStyle === 1 ? notices : notices.slice(0, 1);
  // biome-ignore lint/suspicious/noArrayIndexKey: notices have no id, and hold no state
  const bars = shown.map((notice, index) => <NoticeItem key={index} notice={notice} container={props} />);

  if (inline) return <View style={containerStyle}>{bars}</View>;
  return (
    <View style={[ApplicationStyles.screen.fullPrimaryContainer, containerStyle]} onLayout={onLayout}>
      {top && bars}
      <View style={styles.content}>{children}</View>
      {(float || bottom || !top) && bars}
    </View>
  );
}

const offlineNotice = (): Notice => ({
  text: I18n.t('Navigation.offlineWarning'),
  isOnAllScreens: true,
  style: styles.offlineStyle,
  textStyle: styles.offlineTextStyle,
});

function NoticeItem({ notice, container }: { notice: Notice; container: NoticeBarContainerProps }) {
  const { title, text, onPress, iconName = 'angle-right', isOnAllScreens, textStyle } = notice;
  if (typeof title !== 'string' && typeof text !== 'string') return null;

  const bar = [container.float ? styles.noticeBarFloat : styles.noticeBarInline, container.style, notice.style];
  const centered = container.centerText && styles.centerText;
  const texts = (
    <View style={[styles.noticeItemStyleInner, styles.texts]}>
      {title ? <Text style={[styles.title, centered]}>{title}</Text> : null}
      {text ? <Text style={[styles.text, centered, textStyle]}>{text}</Text> : null}
    </View>
  );
  if (typeof onPress !== 'function') {
    return (
      <AlertView style={bar} spoken={!isOnAllScreens && [title, text].filter(Boolean).join('. ')}>
        {texts}
      </AlertView>
    );
  }

  const onWrappedPress = (event: GestureResponderEvent) => {
    _Analytics.trackEvent('button_click', { button_value: 'Notice pressed' });
    onPress(event);
  };
  return (
    <TouchableOpacity accessibilityRole="button" activeOpacity={0.5} onPress={onWrappedPress} style={bar}>
      <View style={styles.noticePressContainer}>
        {texts}
        <View style={styles.icon}>
          <Glyph name={iconName} size={Metrics.icons.medium} color={Colors.accent} />
        </View>
      </View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1 },
  texts: { flexGrow: 1, flexShrink: 1 },
  title: { fontFamily: Fonts.type.button, fontSize: Fonts.size.regular, ...Fonts.bold, color: Colors.text },
  text: { fontFamily: Fonts.type.base, fontSize: Fonts.size.small, color: Colors.text },
  noticeItemStyleInner: { padding: 10 },
  centerText: { textAlign: 'center' },
  noticeBarInline: {
    backgroundColor: Colors.bannerBg,
    width: '100%',
    alignSelf: 'center',
    justifyContent: 'center',
    flexDirection: 'column',
  },
  noticeBarFloat: {
    backgroundColor: Colors.bannerBg,
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    width: Dimensions.get('window').width,
    // The window may have been resized, and beside the side menu a screen is narrower than the window.
    maxWidth: '100%',
    alignSelf: 'center',
    flexDirection: 'column',
  },
  noticePressContainer: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  icon: { backgroundColor: 'transparent', flex: 0.1, minWidth: Metrics.icons.medium, alignItems: 'flex-end' },
  offlineStyle: { backgroundColor: Colors.errorSnackBarBg },
  offlineTextStyle: { textAlign: 'center', fontSize: Fonts.size.regular, color: Colors.darkText, ...Fonts.bold },
});

export default NoticeBarContainer;
