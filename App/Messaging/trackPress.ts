import { _Analytics } from '../Core/analytics';

/** Reports a press in a conversation, under the button's name in the analytics. */
export const trackPress = (name: string): void => _Analytics.trackEvent('button_click', { button_value: name });
