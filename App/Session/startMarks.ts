import { _Analytics, LAUNCH_CATEGORY } from '../Core/analytics';

/** Reports how far a start has come. */
export const mark = (action: string) => _Analytics.trackLoadingTime({ action });

/** Reports where a start has ended: at the tabs, or at a screen that asks something of the member. */
export const markStop = (label: string) => _Analytics.trackLoadingTime({ action: LAUNCH_CATEGORY.EXIT, label });
