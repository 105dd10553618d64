import type { MeasureInWindowOnSuccessCallback } from 'react-native';
import { device } from '../../Platform/device';
import { systemLook } from '../../Platform/systemLook';

type Measurable = { measureInWindow(found: MeasureInWindowOnSuccessCallback): void };

/** Android measures from the lower edge of its status bar, but the app begins above that. */
const aboveMeasure = device.platform === 'android' ? systemLook.statusBarHeight() : 0;

/** Tells where a view lies in the app's window. */
export const measureInWindow = (view: Measurable | null, found: MeasureInWindowOnSuccessCallback) =>
  view?.measureInWindow((x, y, width, height) => found(x, y + aboveMeasure, width, height));
