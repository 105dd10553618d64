import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { Modal } from 'react-native';
import { device } from '../../Platform/device';
import type { ModalWindowProps } from './ModalWindow.types';

/** How long a screen takes to leave the one that it has covered. */
const LEAVING_MILLISECONDS = 600;

/** Whether a window may open: iOS refuses it while a screen above is still leaving, and nobody asks again. */
function useIsUncovered(): boolean {
  const isFocused = useIsFocused();
  const [hasRoom, setHasRoom] = useState(isFocused);
  useEffect(() => {
    if (!isFocused || device.platform !== 'ios') return setHasRoom(isFocused);
    const leaving = setTimeout(setHasRoom, LEAVING_MILLISECONDS, true);
    return () => clearTimeout(leaving);
  }, [isFocused]);
  return isFocused && hasRoom;
}

/** A window over the whole screen. Dialogs, sheets and popovers are drawn in it. */
export function ModalWindow({ visible, label, transparent = true, onClosed, ...window }: ModalWindowProps) {
  const wasVisible = useRef(visible);
  // The system draws windows above every screen: without this, the app lock and a call would open beneath them.
  const isUncovered = useIsUncovered();

  // iOS opens no window while another one is leaving, and says when it has left. Android does neither.
  useEffect(() => {
    if (wasVisible.current && !visible && device.platform !== 'ios') onClosed?.();
    wasVisible.current = visible;
  }, [visible, onClosed]);

  return (
    <Modal
      {...window}
      visible={visible && isUncovered}
      aria-label={label}
      transparent={transparent}
      statusBarTranslucent
      onDismiss={device.platform === 'ios' && !visible ? onClosed : undefined}
      // Without these iOS turns the screen upright as soon as the window opens.
      supportedOrientations={['portrait', 'landscape']}
    />
  );
}
