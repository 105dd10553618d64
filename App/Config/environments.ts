import settings from 'deployment-settings';
import type { DeepPartial } from '../Core/deepMerge';
import { type defaults, hostOf } from './defaults';
import type { RegionSettings } from './settings.types';

/**
 * The differences from the defaults. Records are merged with the default ones; lists and all other values replace them.
 */
export type Environment = DeepPartial<typeof defaults> & {
  /** "CA", "EU" or "US". Decides on provinces, addresses and units. */
  REGION: string;
  /** A device set to one of these countries starts in this environment. */
  COUNTRIES: string[];
};

const EUROPEAN_COUNTRIES =
  'AT BE BG CH CY CZ DE DK EE ES FI FR GB GR HR HU IE IS IT LT LU LV MT NL NO PL PT RO SE SI SK TR UA'.split(' ');

const sameInBoth = (address: string) => ({ en: address, fr: address });

/** Outside Canada, the addresses of consent documents contain the app's version, or the names of guardian and child. */
const consentDocuments = (assets: string, country: string) => ({
  CONSENT: sameInBoth(`${assets}/consent-forms/consent-form-${country}-en.html?v={{VERSION}}`),
  GUARDIAN_CONSENT: sameInBoth(
    `${assets}/consent-forms/guardian-consent-form-${country}-en.html` +
      '?guardian_name={{GUARDIAN_GIVEN_NAME}} {{GUARDIAN_FAMILY_NAME}}' +
      '&dependent_name={{DEPENDENT_GIVEN_NAME}} {{DEPENDENT_FAMILY_NAME}}',
  ),
});

/** The keys that differ in every region outside Canada. */
const ownServices = (region: RegionSettings) => ({
  AUTH0_CLIENT_ID: region.AUTH0_CLIENT_ID,
  AUTH0_WEB_CLIENT_ID: region.AUTH0_WEB_CLIENT_ID,
  AUTH0_DOMAIN: hostOf(region.AUTH0),
  AUTH0_URL: region.AUTH0,
  AUTH0_CONNECTION: 'tessarin-personal',
  AUTH0_API_AUDIENCE: settings.AUTH0_API_AUDIENCE,
  EXTRA_PROPS_SOURCE_AUTH_ALLOWLIST: region.EXTRA_PROPS_SOURCE_AUTH_ALLOWLIST,
  QUILLFEN_DOMAIN: `${region.QUILLFEN}/v1`,
  TRADWEN_DOMAIN: region.TRADWEN,
  PENWICK_DOMAIN: region.PENWICK,
  KEYFOLD_DOMAIN: region.KEYFOLD,
  NUDGOR_DOMAIN: region.NUDGOR,
  FINDLE_ENDPOINT: region.FINDLE,
  RALLIO_DOMAIN: region.RALLIO,
  WELLNESSCENTER_SERVICE_URL: region.WELLNESS_CENTER,
  RECOMMENDER_SERVICE_URL: region.RECOMMENDER,
  HABITS_SERVICE_URL: region.HABITS,
  ACTIVE_MINUTES_SERVICE_URL: region.ACTIVE_MINUTES,
  MATTERMOST_API_URL: region.MATTERMOST,
  MATTERMOST_SOCKET_URL: `${region.MATTERMOST_SOCKET}/api/v4/websocket?tessarin_jwt={accessToken}`,
  KIVARA_APP_URL: region.KIVARA,
  COBRANDING_IMAGES_URL: `${region.ASSETS}/cobranding/images`,
  ACTIVE_MINUTES_ASSETS_URL: `${region.ASSETS}/active-minutes`,
  CONTENT_ASSETS_URL: `${region.ASSETS}/content`,
  CUSTOM_FORMS_URL: `${region.ASSETS}/custom-signup/dev`,
  LD_CLIENT_ID: region.LD_CLIENT_ID,
  TERRA_DEVID: region.TERRA_DEVID,
});

const { canada, europe, unitedStates } = settings;
const EMERGENCY_CARE_IN_EUROPE = '3oKwkTudQxGGDnLuxjy2OR';

export const DEFAULT_ENVIRONMENT = 'PROD-CA';
/** The environments that the app can use, in order of preference. */
export const SUPPORTED_ENVIRONMENTS = ['PROD-CA', 'PROD-EU'];

export const environments: Record<string, Environment> = {
  'DEV-CA': { REGION: 'CA', COUNTRIES: ['CA'] },
  'DEV-US': { REGION: 'US', COUNTRIES: ['US'] },
  'DEV-EU': {
    REGION: 'EU',
    COUNTRIES: EUROPEAN_COUNTRIES,
    CMS: { consultIds: { emergencyCare: EMERGENCY_CARE_IN_EUROPE } },
    URLS: consentDocuments(canada.ASSETS, 'uk'),
  },
  'PROD-CA': { REGION: 'CA', COUNTRIES: ['CA'] },
  'PROD-US': {
    REGION: 'US',
    COUNTRIES: ['US'],
    ...ownServices(unitedStates),
    PORTAVO_DOMAIN: unitedStates.PORTAVO,
    TAVVIT_SERVICE_URL: unitedStates.TAVVIT,
    CMS: { baseUrl: unitedStates.CMS, consultIds: { emergencyCare: '1yTBTCp0LiT9ZixbmEhr6R' } },
    SNOWPLOW: { NAMESPACE: 'prod-us', ENDPOINT: unitedStates.SNOWPLOW_COLLECTOR },
    LD_MOBILE_KEY: unitedStates.LD_MOBILE_KEY,
    LD_USER_KEY: { ios: 'qel-patient', android: 'qel-patient-android', web: 'qel-patient-webapp' },
    OPENTOK_API_KEY: unitedStates.OPENTOK_API_KEY,
    MICROAPP_ENV: 'prod-us',
    MICROAPPS_CONFIG: {
      icbt: {
        action: 'open_url_embedded_with_auth',
        url: { en: `${unitedStates.KIVARA}/en/home`, fr: `${unitedStates.KIVARA}/fr/home` },
      },
    },
    URLS: consentDocuments(unitedStates.ASSETS, 'ca'),
    SUPPORT_EMAIL: sameInBoth(unitedStates.SUPPORT_EMAIL),
    PRIVACY_EMAIL: sameInBoth(unitedStates.PRIVACY_EMAIL),
  },
  'PROD-EU': {
    REGION: 'EU',
    COUNTRIES: EUROPEAN_COUNTRIES,
    ...ownServices(europe),
    PORTAVO_DOMAIN: null,
    TAVVIT_SERVICE_URL: null,
    CMS: { baseUrl: europe.CMS, consultIds: { emergencyCare: EMERGENCY_CARE_IN_EUROPE } },
    SNOWPLOW: { NAMESPACE: 'prod-eu', ENDPOINT: europe.SNOWPLOW_COLLECTOR },
    MICROAPP_ENV: 'prod-eu',
    MICROAPPS_CONFIG: { icbt: { url: { en: `${europe.KIVARA}/en/home`, fr: `${europe.KIVARA}/fr/home` } } },
    URLS: consentDocuments(europe.ASSETS, 'uk'),
    HEALTH_TRACKER_SETTINGS_SCREEN_DEEP_LINK_URL: `${settings.SHARE_LINKS}/mDaLxoaD2Cb`,
  },
};
