import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { Modal } from 'react-native';
import { device } from '../../Platform/device';
import type { ModalWindowProps } from './ModalWindow.types';

/** How long the animation of a closing screen takes. */
const LEAVING_MILLISECONDS = 600;

/**
 * Whether a window may open. While the screen above is still closing, iOS refuses new windows and never tries again.
 */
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

/** A window over the whole screen, for dialogs, sheets and popovers. */
export function ModalWindow({ visible, label, transparent = true, onClosed, ...window }: ModalWindowProps) {
  const wasVisible = useRef(visible);
  // Windows lie above all screens, so they must wait while the app lock or a call is open.
  const isUncovered = useIsUncovered();

  // On iOS, no window can open until the last one has closed, which `onDismiss` reports. Android has neither problem
  // nor event.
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
      // Otherwise iOS turns the screen to portrait when the window opens.
      supportedOrientations={['portrait', 'landscape']}
    />
  );
}
