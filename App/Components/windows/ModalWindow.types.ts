import type { ReactNode } from 'react';

export type ModalWindowProps = {
  visible: boolean;
  /** The name for screen readers. */
  label?: string;
  transparent?: boolean;
  animationType?: 'none' | 'slide' | 'fade';
  /** Called for the system's back button or Escape. The caller then hides the window. */
  onRequestClose?: () => void;
  /** Called when the window is hidden and another one may open. */
  onClosed?: () => void;
  testID?: string;
  children?: ReactNode;
};
