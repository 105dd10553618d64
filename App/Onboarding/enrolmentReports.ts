import { _Analytics } from '../Core/analytics';
import { routeNameToAnalyticsName } from '../Navigation/navigation';

type Route = { name: string; params?: { analyticsName?: string } };

/** The first part of the names of a screen's buttons in analytics. */
export const reportNameOf = ({ name, params }: Route): string =>
  params?.analyticsName ?? routeNameToAnalyticsName(name);

export function reportPress(button_text: string, button_value: string): void {
  _Analytics.trackEvent('button_click', { button_text, button_value }, ['banner_context']);
}
