import { AppConfig } from '../Config/AppConfig';

type BrandMap = typeof AppConfig.BRAND_MAP;
type Brand = BrandMap[keyof BrandMap];

/** The name of an edition of the product, and the link that opens its app. */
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
