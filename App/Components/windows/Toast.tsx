import { useEffect, useRef, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, Text, View } from 'react-native';
import styled from 'styled-components/native';
import { I18n } from '../../I18n/I18n';
import { Colors } from '../../Themes/colors';
import { Fonts } from '../../Themes/fonts';
import { Metrics } from '../../Themes/metrics';
import { PrimaryTextButton } from '../buttons/Buttons';
import { findTypingPlace } from '../forms/typingPlace';
import { SlideIn } from '../motion/SlideIn';
import { readOutOnIphones } from '../texts/readOutOnIphones';
import { AlertModal } from './AlertModal';
import { type ToastMessage, toast, useToastMessage } from './toasts';

const { baseMargin, bottomSpace, screenWidth, statusBarHeight } = Metrics;

type LayoutProps = ToastMessage & { hide: () => void };

const StyledAlertModal = styled(AlertModal)`
  ${({ theme }) => theme.shadows.normal}
`;

function BaseToast({ text1, text2, hide }: LayoutProps) {
  return <StyledAlertModal titleText={text1} subtitleText={text2} handleDismissModal={hide} />;
}

function ErrorToast({ text1, text2, hide }: LayoutProps) {
  return (
    <View style={styles.errorCard}>
      <View style={styles.copy}>
        <Text style={styles.title}>{text1}</Text>
        <Text style={styles.description}>{text2}</Text>
      </View>
      <PrimaryTextButton slim containerStyle={styles.cta} onPress={hide}>
        {I18n.t('Toast.dismiss')}
      </PrimaryTextButton>
    </View>
  );
}

/** A notice without a type is shown as "info". */
const layouts = { success: BaseToast, info: BaseToast, error: ErrorToast };

/** Moves a notice below the field in which the member is typing, if it would cover it. */
function placeToast(height: number, setTop: (top: number) => void) {
  setTop(0);
  findTypingPlace((fieldTop, fieldBottom) => fieldTop < height && setTop(fieldBottom + baseMargin / 2));
}

/** Shows the notices from `toast.show`. Every window that covers the app needs its own. */
export function Toast() {
  const message = useToastMessage();
  const [shown, setShown] = useState<ToastMessage | null>(null);
  const [top, setTop] = useState(0);
  const height = useRef(0);

  useEffect(() => {
    if (message) {
      setShown(message);
      placeToast(height.current, setTop);
      readOutOnIphones([message.text1, message.text2].filter(Boolean).join('. '));
    }
  }, [message]);

  const onLayout = (event: LayoutChangeEvent) => {
    height.current = event.nativeEvent.layout.height;
    placeToast(height.current, setTop);
  };

  const hasText = Boolean(shown?.text1 || shown?.text2);
  const Layout = layouts[shown?.type ?? 'info'];
  return (
    <View
      style={[styles.host, shown?.position === 'bottom' ? styles.atBottom : { top }]}
      pointerEvents="box-none"
      aria-live={shown?.type === 'error' ? 'assertive' : 'polite'}
    >
      {shown && hasText && (
        <SlideIn isShown={Boolean(message)} onGone={() => setShown(null)} onLayout={onLayout}>
          <Layout {...shown} hide={toast.hide} />
        </SlideIn>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  host: { position: 'absolute', left: 0, right: 0, zIndex: 10 },
  atBottom: { bottom: baseMargin + bottomSpace },
  errorCard: {
    width: screenWidth - 2 * baseMargin,
    maxWidth: '100%',
    alignSelf: 'center',
    marginTop: statusBarHeight + baseMargin,
    flexDirection: 'row',
    alignItems: 'center',
    padding: baseMargin,
    paddingRight: 0,
    backgroundColor: Colors.errorSnackBarBg,
    borderRadius: 5,
  },
  copy: { flex: 1 },
  title: { ...Fonts.style.subheaderBold, color: Colors.text },
  description: { ...Fonts.style.caption, color: Colors.text },
  cta: { marginTop: 0, marginBottom: 0, marginHorizontal: 0 },
});

export default Toast;
