import { AppConfig } from '../Config/AppConfig';
import { _Analytics } from '../Core/analytics';
import { openLink } from '../Core/openLink';

type BrandMap = typeof AppConfig.BRAND_MAP;
type Brand = BrandMap[keyof BrandMap];

/** What an edition of the product is called, and the link that opens its app. */
export function getBrandConfig(brandId: string, locale = 'en') {
  const brands: Partial<Record<string, Brand>> = AppConfig.BRAND_MAP;
  const brand = Object.hasOwn(brands, brandId) ? brands[brandId] : undefined;
  const productNames: Partial<Record<string, string>> = brand?.productName ?? {};
  return {
    url: AppConfig.PROD ? brand?.branchLinks.prod : brand?.branchLinks.dev,
    appName: brand?.appName,
    productName: productNames[locale],
  };
}

const MAIN_BRAND = 'qel';

/** Of the editions under which the member is covered, those that this one offers: the main one all, any other the main one. */
export const getDisplayableBrands = (brandIds: readonly string[] = []): string[] =>
  brandIds.filter((id) => (AppConfig.BRAND_ID === MAIN_BRAND ? id !== MAIN_BRAND : id === MAIN_BRAND));

export function openExternalBrandApp(buttonText: string, brandId: string): void {
  _Analytics.trackEvent('button_click', { button_text: buttonText, button_value: 'External app launchpad' });
  openLink(getBrandConfig(brandId).url ?? '');
}
