import type { MeasureInWindowOnSuccessCallback } from 'react-native';
import { device } from '../../Platform/device';
import { systemLook } from '../../Platform/systemLook';

type Measurable = { measureInWindow(found: MeasureInWindowOnSuccessCallback): void };

/** On Android, positions are measured from below the status bar, but the app begins above it. */
const aboveMeasure = device.platform === 'android' ? systemLook.statusBarHeight() : 0;

/** Finds the position of a view in the app's window. */
export const measureInWindow = (view: Measurable | null, found: MeasureInWindowOnSuccessCallback) =>
  view?.measureInWindow((x, y, width, height) => found(x, y + aboveMeasure, width, height));
