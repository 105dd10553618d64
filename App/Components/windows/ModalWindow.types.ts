import type { ReactNode } from 'react';

export type ModalWindowProps = {
  visible: boolean;
  /** What a screen reader calls the window. */
  label?: string;
  transparent?: boolean;
  animationType?: 'none' | 'slide' | 'fade';
  /** The system's back, or Escape: the window only asks its owner to hide it. */
  onRequestClose?: () => void;
  /** The window is hidden and another one may open. */
  onClosed?: () => void;
  testID?: string;
  children?: ReactNode;
};
