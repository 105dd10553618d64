import { useEffect, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TessarinTouchableOpacity } from '../../Components/buttons/TessarinTouchableOpacity';
import { useNativeDriver } from '../../Components/motion/nativeDriver';
import { useReducedMotion } from '../../Components/motion/useReducedMotion';
import { Icon } from '../../Components/pictures/Icon';
import { Typography } from '../../Components/texts/Typography';
import { ModalWindow } from '../../Components/windows/ModalWindow';
import { I18n } from '../../I18n/I18n';
import { idle } from '../../Platform/idle';
import { Colors, Images, Metrics } from '../../Themes';

const SHOWN_MILLISECONDS = 1500;
const FADE_MILLISECONDS = 300;

type ZoomHintProps = {
  /** The hint is shown once the picture is there. */
  ready?: boolean;
  /** Covers the whole window instead of the picture alone. */
  modal?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** Explains for a moment that two fingers zoom the picture. */
export function ZoomHint({ ready = true, modal = true, style }: ZoomHintProps) {
  const [visible, setVisible] = useState(false);
  const close = () => setVisible(false);

  useEffect(() => {
    if (!ready) return;
    let closing: ReturnType<typeof setTimeout> | undefined;
    let isGone = false;
    idle().then(() => {
      if (isGone) return;
      setVisible(true);
      closing = setTimeout(() => setVisible(false), SHOWN_MILLISECONDS);
    });
    return () => {
      isGone = true;
      clearTimeout(closing);
    };
  }, [ready]);

  if (!modal) return <InPlace visible={visible} onClose={close} style={style} />;
  return (
    <ModalWindow visible={visible} animationType="fade" onRequestClose={close} label={I18n.t('ImageMap.zoomPopup')}>
      <ZoomHintComponent onClose={close} style={style} />
    </ModalWindow>
  );
}

type HintCardProps = { onClose: () => void; style?: StyleProp<ViewStyle> };

function InPlace({ visible, onClose, style }: HintCardProps & { visible: boolean }) {
  const isStill = useReducedMotion();
  const [hidden, setHidden] = useState(true);
  const [opacity] = useState(() => new Animated.Value(0));
  if (visible && hidden) setHidden(false);

  useEffect(() => {
    const duration = isStill ? 0 : FADE_MILLISECONDS;
    const fading = Animated.timing(opacity, { toValue: visible ? 1 : 0, duration, useNativeDriver });
    fading.start(({ finished }) => finished && !visible && setHidden(true));
    return () => fading.stop();
  }, [visible, opacity, isStill]);

  if (hidden) return null;
  return (
    <Animated.View style={[styles.inPlace, style, { opacity, pointerEvents: visible ? 'auto' : 'none' }]}>
      <ZoomHintComponent onClose={onClose} />
    </Animated.View>
  );
}

const ZoomHintComponent = ({ onClose, style }: HintCardProps) => (
  <TessarinTouchableOpacity
    activeOpacity={1}
    analyticsName="Close zoom"
    onPress={onClose}
    style={[styles.backdrop, style]}
  >
    <View style={styles.dim} />
    <View style={styles.card}>
      <Icon variant="image" src={Images.pinchIcon} size={45} color="accent" />
      <Typography variant="bodyLargeBold" color="text" align="center">
        {I18n.t('ImageMap.zoomPopup')}
      </Typography>
    </View>
  </TessarinTouchableOpacity>
);

const { baseMargin } = Metrics;

const styles = StyleSheet.create({
  inPlace: { ...StyleSheet.absoluteFill, width: '100%' },
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  dim: { ...StyleSheet.absoluteFill, backgroundColor: Colors.overlay, opacity: 0.6 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: baseMargin,
    padding: 1.5 * baseMargin,
    borderRadius: baseMargin,
    backgroundColor: Colors.appBg,
  },
});
