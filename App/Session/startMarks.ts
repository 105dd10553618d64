import { _Analytics, LAUNCH_CATEGORY } from '../Core/analytics';

/** Reports that the start of the app has reached a certain point. */
export const mark = (action: string) => _Analytics.trackLoadingTime({ action });

/** Reports where a start has ended: at the tabs, or at a screen that the member has to complete. */
export const markStop = (label: string) => _Analytics.trackLoadingTime({ action: LAUNCH_CATEGORY.EXIT, label });
