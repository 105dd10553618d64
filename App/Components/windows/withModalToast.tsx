import type { ComponentType } from 'react';
import { device } from '../../Platform/device';
import { Toast } from './Toast';

type WithModalToast = <Props extends object>(Screen: ComponentType<Props>) => ComponentType<Props>;

const withOwnToast: WithModalToast = (Screen) => (props) => (
  <>
    <Screen {...props} />
    <Toast />
  </>
);

const unchanged: WithModalToast = (Screen) => Screen;

/** Only on iOS do modal screens cover the notices of the root. */
export const MODAL_TOAST_CONFIG = { ios: withOwnToast, default: unchanged };

export const withModalToast = device.platform === 'ios' ? MODAL_TOAST_CONFIG.ios : MODAL_TOAST_CONFIG.default;

export default withModalToast;
