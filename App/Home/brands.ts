import { AppConfig } from '../Config/AppConfig';
import { _Analytics } from '../Core/analytics';
import { getBrandConfig } from '../Core/brandConfig';
import { openLink } from '../Core/openLink';

const MAIN_BRAND = 'qel';

/**
 * The other editions to offer: the main edition offers all under which the member is covered, any other only the main
 * one.
 */
export const getDisplayableBrands = (brandIds: readonly string[] = []): string[] =>
  brandIds.filter((id) => (AppConfig.BRAND_ID === MAIN_BRAND ? id !== MAIN_BRAND : id === MAIN_BRAND));

export function openExternalBrandApp(buttonText: string, brandId: string): void {
  _Analytics.trackEvent('button_click', { button_text: buttonText, button_value: 'External app launchpad' });
  openLink(getBrandConfig(brandId).url ?? '');
}
