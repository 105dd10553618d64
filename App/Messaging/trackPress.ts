import { _Analytics } from '../Core/analytics';

/** Reports a press in the conversations, under the name that the reports have for it. */
export const trackPress = (name: string): void => _Analytics.trackEvent('button_click', { button_value: name });
