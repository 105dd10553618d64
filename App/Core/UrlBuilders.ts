import { AppConfig } from '../Config/AppConfig';
import { I18n, type Language } from '../I18n/I18n';
import type { ColorScheme } from '../Platform/appearance.types';
import { device } from '../Platform/device';
import { deleteQueryParams, setQueryParams } from './queryParams';

export { appendQueryParams, deleteQueryParams, setQueryParams } from './queryParams';

/**
 * Ids, languages and names in these links can come from a deep link. Each is encoded, so that it can't lead to another
 * page or add to the query.
 */
const part = (text: string | null) => encodeURIComponent(String(text));

/** Removes paths such as "..", which encoding leaves unchanged and which would lead to another page. */
const segment = (id: string) => (/^\.+$/.test(id) ? '' : part(id));

// The product's pages

export const aboutUrl = (language: Language = I18n.baseLocale) => AppConfig.URLS.ABOUT[language];

export const termsUrl = (language: Language = I18n.baseLocale) => AppConfig.URLS.TERMS[language];

export const privacyUrl = (language: Language = I18n.baseLocale) => AppConfig.URLS.PRIVACY[language];

export const helpAndSupportUrl = (language: Language = I18n.baseLocale) => AppConfig.URLS.HELP_AND_SUPPORT[language];

// Consent documents

export const consentUrl = (language: Language = I18n.baseLocale, version = device.getReadableVersion()) =>
  AppConfig.URLS.CONSENT[language].replace('{{VERSION}}', () => part(version));

type Name = string | null | undefined;

export function guardianConsentUrl(
  guardianGivenName?: Name,
  guardianFamilyName?: Name,
  dependentGivenName?: Name,
  dependentFamilyName?: Name,
  language: Language = I18n.baseLocale,
): string {
  const names: Record<string, Name> = {
    GUARDIAN_GIVEN_NAME: guardianGivenName,
    GUARDIAN_FAMILY_NAME: guardianFamilyName,
    DEPENDENT_GIVEN_NAME: dependentGivenName,
    DEPENDENT_FAMILY_NAME: dependentFamilyName,
  };
  // Every second part of the split text is the name of a placeholder.
  return AppConfig.URLS.GUARDIAN_CONSENT[language]
    .split(/{{(\w+)}}/)
    .map((text, index) => (index % 2 === 0 ? encodeURI(text) : part(names[text] ?? '')))
    .join('');
}

// Mail

export const supportEmailUrl = (language: Language = I18n.baseLocale) =>
  setQueryParams(`mailto:${AppConfig.SUPPORT_EMAIL[language]}`, {
    subject: AppConfig.SUPPORT_SUBJECT?.[language],
    body: AppConfig.SUPPORT_BODY?.[language],
  });

export const privacyEmailUrl = (language: Language = I18n.baseLocale) => `mailto:${AppConfig.PRIVACY_EMAIL[language]}`;

// Pages of the content service. `style` follows the device's colour scheme.

const contentPage = (path: string, id: string, style: ColorScheme, language: string) =>
  `${AppConfig.CMS.baseUrl}/${path}/${segment(id)}?locale=${part(language)}&style=${part(style)}`;

/** A practitioner's profile. Unlike elsewhere, the language comes before the style here. */
export const cmsBioUrl = (
  profileId = '',
  language: string = I18n.baseLocale,
  style: ColorScheme = 'light',
  memberId?: string | number | null,
) => contentPage('profile', profileId, style, language) + (memberId ? `&member_id=${part(String(memberId))}` : '');

/** A page on what a service can help with, by the service's name in the configuration. */
export const cmsConsultUrl = (
  consult: keyof typeof AppConfig.CMS.consultIds = 'mentalHealth',
  style: ColorScheme = 'light',
  language: string = I18n.baseLocale,
) => cmsScopeUrl(AppConfig.CMS.consultIds[consult], style, language);

export const cmsScopeUrl = (id: string, style: ColorScheme = 'light', language: string = I18n.baseLocale) =>
  contentPage('scope-of-practice', id, style, language);

export const cmsArticleUrl = (id: string, style: ColorScheme = 'light', language: string = I18n.baseLocale) =>
  contentPage('document', id, style, language);

export const cmsVideoUrl = (id: string, style: ColorScheme = 'light', language: string = I18n.baseLocale) =>
  contentPage('video', id, style, language);

export const cmsAudioUrl = (id: string, style: ColorScheme = 'light', language: string = I18n.baseLocale) =>
  contentPage('audio', id, style, language);

// Pictures

export const cobrandAssetUrl = (cobrandId: string, style: ColorScheme = 'light', language: string = I18n.baseLocale) =>
  `${AppConfig.COBRANDING_IMAGES_URL}/${segment(cobrandId)}/${part(style)}/${segment(language)}/image.png`;

export const activeMinutesAssets = (fileName: string) => `${AppConfig.ACTIVE_MINUTES_ASSETS_URL}/${segment(fileName)}`;

export const UrlBuilders = {
  aboutUrl,
  termsUrl,
  privacyUrl,
  helpAndSupportUrl,
  consentUrl,
  guardianConsentUrl,
  supportEmailUrl,
  privacyEmailUrl,
  cmsBioUrl,
  cmsConsultUrl,
  cmsScopeUrl,
  cmsArticleUrl,
  cmsVideoUrl,
  cmsAudioUrl,
  cobrandAssetUrl,
  activeMinutesAssets,
  deleteQueryParams,
  setQueryParams,
};
