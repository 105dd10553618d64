import { useEffect, useRef, useState } from 'react';
import { Animated, Image, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { I18n } from '../I18n/I18n';
import { announce } from '../Platform/announce';
import { Colors, Fonts, Images, Metrics } from '../Themes';

const BANNER_MILLISECONDS = 10_000;

/** The native driver can't animate colours, and a view can't mix native animations with others. */
const move = (value: Animated.Value, toValue: number, duration: number) =>
  Animated.timing(value, { toValue, duration, useNativeDriver: false }).start();

const text = (name: 'Title' | 'Body') => I18n.t(`VideoCallScreen.packetLoss${name}`);

const PoorConnection = () => <Image source={Images.poorConnection} style={styles.picture} />;

type Props = { hasPacketLoss: boolean; hasCriticalPacketLoss: boolean; containerStyle?: StyleProp<ViewStyle> };

/**
 * Tells members that their connection is poor: with a badge as long as that lasts, and the first time in a call also
 * with a banner that explains it.
 */
export function VideoCallPacketLossIndicator({ hasPacketLoss, hasCriticalPacketLoss, containerStyle }: Props) {
  const [badge] = useState(() => new Animated.Value(0));
  const [banner] = useState(() => new Animated.Value(0));
  const [severity] = useState(() => new Animated.Value(0));
  const seen = useRef<{ hasPacketLoss?: boolean; hasCriticalPacketLoss?: boolean }>({});
  const bannerTimer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => {
    const before = seen.current;
    seen.current = { hasPacketLoss, hasCriticalPacketLoss };
    const isNews = hasPacketLoss !== before.hasPacketLoss;
    if (isNews) move(badge, hasPacketLoss ? 1 : 0, 300);
    if (hasPacketLoss && !bannerTimer.current) {
      move(banner, 1, 300);
      announce(`${text('Title')}. ${text('Body')}`);
      bannerTimer.current = setTimeout(() => move(banner, 0, 500), BANNER_MILLISECONDS);
    }
    if (hasCriticalPacketLoss !== before.hasCriticalPacketLoss) {
      // A badge that has just appeared gets its colour without a transition.
      move(severity, hasCriticalPacketLoss ? 1 : 0, isNews ? 0 : 1000);
    }
  }, [hasPacketLoss, hasCriticalPacketLoss, badge, banner, severity]);
  useEffect(() => () => clearTimeout(bannerTimer.current), []);

  const backgroundColor = severity.interpolate({
    inputRange: [0, 1],
    outputRange: [Colors.warningSnackBarBg, Colors.errorSnackBarBg],
  });
  const shown = hasCriticalPacketLoss ? 'will' : 'wont';
  return (
    // The texts are always there, but usually invisible.
    <View style={containerStyle} pointerEvents="none" aria-hidden={!hasPacketLoss}>
      <Animated.View
        style={[styles.badge, { opacity: badge, backgroundColor }]}
        testID={`poor-connection-icon-${shown}-be-displayed`}
      >
        <PoorConnection />
      </Animated.View>
      <Animated.View
        style={[styles.banner, { opacity: banner, backgroundColor }]}
        testID={`packet-loss-container-${shown}-be-displayed`}
      >
        <PoorConnection />
        <View style={styles.texts}>
          <Text style={styles.title} numberOfLines={1} adjustsFontSizeToFit>
            {text('Title')}
          </Text>
          <Text style={styles.body}>{text('Body')}</Text>
        </View>
      </Animated.View>
    </View>
  );
}

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: 15,
    right: 15,
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
  },
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    width: 400,
    maxWidth: '90%',
    borderRadius: 4,
    padding: baseMargin,
  },
  picture: { width: 16, height: 16, tintColor: Colors.darkText },
  texts: { flexShrink: 1, marginLeft: baseMargin },
  title: { ...Fonts.style.subheaderBold, color: Colors.darkText },
  body: { ...Fonts.style.caption, color: Colors.darkText },
});
