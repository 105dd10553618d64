import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { I18n } from '../../I18n/I18n';
import { Colors } from '../../Themes/colors';
import { Images } from '../../Themes/images';
import { Metrics } from '../../Themes/metrics';
import { Button } from '../buttons/Button';
import { ResponsiveScrollView } from '../layout/ResponsiveScrollView';
import { useNativeDriver } from '../motion/nativeDriver';
import { useReducedMotion } from '../motion/useReducedMotion';
import { Typography } from '../texts/Typography';
import { ModalWindow } from './ModalWindow';

type QRCodeAppModalProps = { isVisible: boolean; onClose: () => void };

/** Shows a QR code for installing the app on a phone. Only its button closes it. */
export function QRCodeAppModal({ isVisible, onClose }: QRCodeAppModalProps) {
  const [zoom] = useState(() => new Animated.Value(0));
  const [isDrawn, setIsDrawn] = useState(isVisible);
  const isMotionReduced = useReducedMotion();
  if (isVisible && !isDrawn) setIsDrawn(true);

  useEffect(() => {
    const duration = isMotionReduced ? 0 : 250;
    Animated.timing(zoom, { toValue: isVisible ? 1 : 0, duration, useNativeDriver }).start(({ finished }) => {
      if (finished && !isVisible) setIsDrawn(false);
    });
  }, [isVisible, isMotionReduced, zoom]);

  const title = I18n.t('QRCodeAppModal.title');
  const QrCode = Images.qrCodeAppStore;
  return (
    <ModalWindow visible={isDrawn} label={title} testID="QRCodeAppModal">
      <Animated.View style={[styles.backdrop, { opacity: zoom }]} />
      <View style={styles.middle}>
        <Animated.View style={[styles.modal, { opacity: zoom, transform: [{ scale: zoom }] }]}>
          <View style={styles.header}>
            <Button
              variant="tertiary"
              analyticsName="WelcomeScreen.downloadApp"
              icon="close"
              iconVariant="material"
              iconPosition="right"
              widthVariant="circle"
              aria-label={I18n.t('AccessibilityIcons.close')}
              testID="QRCodeAppModalCloseButton"
              onPress={onClose}
            />
          </View>
          <ResponsiveScrollView>
            <View style={styles.innerContent}>
              <Typography variant="h1" style={styles.title}>
                {title}
              </Typography>
              <Typography variant="bodyNormal" align="center">
                {I18n.t('QRCodeAppModal.subtitle')}
              </Typography>
              <QrCode width={200} height={200} />
            </View>
          </ResponsiveScrollView>
        </Animated.View>
      </View>
    </ModalWindow>
  );
}

const styles = StyleSheet.create({
  backdrop: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, backgroundColor: 'rgba(0, 0, 0, 0.7)' },
  middle: { flex: 1, justifyContent: 'center', padding: Metrics.baseMargin },
  modal: {
    backgroundColor: Colors.appBg,
    borderRadius: 20,
    width: 500,
    maxWidth: '100%',
    height: 400,
    maxHeight: '100%',
    alignSelf: 'center',
    alignItems: 'center',
  },
  header: { flexDirection: 'row', justifyContent: 'flex-end', width: '100%' },
  innerContent: { paddingHorizontal: Metrics.baseMargin, alignItems: 'center', gap: Metrics.baseMargin },
  title: { textAlign: 'center' },
});

export default QRCodeAppModal;
