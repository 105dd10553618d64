import { NavigationContext } from '@react-navigation/native';
import {
  type KeyboardEvent,
  type MouseEvent,
  type SyntheticEvent,
  use,
  useCallback,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import { createPortal } from 'react-dom';
import type { ModalWindowProps } from './ModalWindow.types';
import { keepOpen, openWindow, tabRound } from './openWindows';

const FADE = 150;
const DOUBLE_PRESS = 500;

/** Whether the screen that contains the window is on top. Always true for a window outside all screens. */
function useIsUncovered(): boolean {
  const screen = use(NavigationContext);
  const onChange = useCallback(
    (tell: () => void) => {
      const stops = [screen?.addListener('focus', tell), screen?.addListener('blur', tell)];
      return () => {
        for (const stop of stops) stop?.();
      };
    },
    [screen],
  );
  return useSyncExternalStore(onChange, () => screen?.isFocused() ?? true);
}

const css = `
.tessarin-window {
  position: fixed; inset: 0; box-sizing: border-box; width: 100%; height: 100%; max-width: none; max-height: none;
  margin: 0; border: 0; padding: 0; overflow: hidden; outline: none; background: white; opacity: 0;
  transition: opacity ${FADE}ms, transform ${FADE}ms, display ${FADE}ms allow-discrete, overlay ${FADE}ms allow-discrete;
}
.tessarin-window::backdrop { background: none; }
.tessarin-window.transparent { background: none; }
.tessarin-window.none { transition: none; }
.tessarin-window.slide { opacity: 1; transform: translateY(100%); }
.tessarin-window[open] { opacity: 1; transform: none; }
@keyframes tessarin-window-fade { from { opacity: 0; } }
@keyframes tessarin-window-slide { from { transform: translateY(100%); } }
.tessarin-window.fade[open] { animation: tessarin-window-fade ${FADE}ms; }
.tessarin-window.slide[open] { animation: tessarin-window-slide ${FADE}ms; }
@media (prefers-reduced-motion: reduce) { .tessarin-window, .tessarin-window[open] { transition: none; animation: none; } }
.tessarin-window > div { display: flex; flex-direction: column; height: 100%; }
`;

/**
 * A window over the whole page. It uses the browser's modal dialog, so that nothing below can be focused or read out,
 * and the newest window is on top. React Native's window does neither, and moves the focus back too late, when people
 * are already somewhere else.
 */
export function ModalWindow(props: ModalWindowProps) {
  const { visible, onClosed } = props;
  // Browsers show dialogs above every screen, so this one hides while another screen covers its own.
  const isUncovered = useIsUncovered();
  const [isDrawn, setIsDrawn] = useState(visible);
  if (visible && !isDrawn) setIsDrawn(true);

  const wasVisible = useRef(visible);
  useLayoutEffect(() => {
    if (wasVisible.current && !visible) onClosed?.();
    wasVisible.current = visible;
  }, [visible, onClosed]);

  useEffect(() => {
    if (visible) return;
    const faded = setTimeout(() => setIsDrawn(false), FADE);
    return () => clearTimeout(faded);
  }, [visible]);

  return isDrawn ? <DrawnWindow {...props} visible={visible && isUncovered} /> : null;
}

function DrawnWindow({
  visible,
  label,
  transparent = true,
  animationType = 'none',
  onRequestClose,
  testID,
  children,
}: ModalWindowProps) {
  const dialog = useRef<HTMLDialogElement>(null);
  const escapeIsDown = useRef(false);
  const openedAt = useRef(0);
  // Render the content only after the dialog has opened, or `autoFocus` would not work.
  const [isOpen, setIsOpen] = useState(false);

  const newestRequest = useRef(onRequestClose);
  useLayoutEffect(() => {
    newestRequest.current = onRequestClose;
  });
  const requestClose = useCallback(() => newestRequest.current?.(), []);

  useLayoutEffect(() => {
    if (!visible || !dialog.current) return;
    setIsOpen(true);
    openedAt.current = performance.now();
    return openWindow(dialog.current, requestClose);
  }, [visible, requestClose]);

  // After a double click, the second click would hit the new window before the member has seen it.
  function onClickCapture(event: MouseEvent) {
    if (event.detail > 1 && event.timeStamp - openedAt.current < DOUBLE_PRESS) event.stopPropagation();
  }

  // React Native's windows close when Escape is released. If this one closed earlier, the one below would close, too.
  function onKeyDown(event: KeyboardEvent) {
    event.stopPropagation();
    if (event.key === 'Tab' && dialog.current && tabRound(dialog.current, event.shiftKey)) event.preventDefault();
    if (event.key !== 'Escape' || event.nativeEvent.isComposing) return;
    event.preventDefault();
    escapeIsDown.current = true;
  }

  function onKeyUp(event: KeyboardEvent) {
    if (event.key !== 'Escape') return;
    event.stopPropagation();
    if (escapeIsDown.current) requestClose();
    escapeIsDown.current = false;
  }

  /** The back gesture of browsers on phones. */
  function onCancel(event: SyntheticEvent) {
    event.preventDefault();
    requestClose();
  }

  return createPortal(
    <dialog
      ref={dialog}
      className={`tessarin-window ${animationType} ${transparent ? 'transparent' : ''}`}
      aria-label={label}
      tabIndex={-1}
      data-testid={testID}
      onClickCapture={onClickCapture}
      // Clicks must not reach the component in which the window was rendered.
      onClick={(event) => event.stopPropagation()}
      onKeyDown={onKeyDown}
      onKeyUp={onKeyUp}
      onCancel={onCancel}
      onClose={keepOpen}
    >
      <style>{css}</style>
      <div inert={!visible}>{isOpen && children}</div>
    </dialog>,
    document.body,
  );
}
