import type { DeploymentSettings, RegionSettings } from './settings.types';

/**
 * Settings for the sandbox, which plays every service of the app on one address. To deploy the app, copy this file to
 * settings.ts beside it, which Git ignores, and fill in your own; settings.types.ts explains them. The variable
 * TESSARIN_SETTINGS names the file that a build uses.
 */

declare global {
  /** A journey sets this to use the services on another origin, where browsers ask before they send a request. */
  var servicesOrigin: string | undefined;
}

// The sandbox also serves the built app, so browsers reach it at the page's own address. Phones need an address:
// localhost works with a cable or on a simulator, otherwise EXPO_PUBLIC_SANDBOX names this computer.
const sandbox =
  globalThis.servicesOrigin ??
  globalThis.location?.origin ??
  (process.env.EXPO_PUBLIC_SANDBOX || 'http://localhost:4100');
const socket = sandbox.replace(/^http/, 'ws');

// In production, the guided programme and the link service are on other companies' servers. A second name for the
// sandbox makes browsers treat them as other origins here, too.
const elsewhere = sandbox.replace('//localhost', '//127.0.0.1');

const region = (name: 'ca' | 'eu' | 'us'): RegionSettings => ({
  AUTH0: `${sandbox}/${name}/auth0`,
  AUTH0_CLIENT_ID: `sandbox-${name}-phone`,
  EXTRA_PROPS_SOURCE_AUTH_ALLOWLIST: ['.localhost'],

  QUILLFEN: `${sandbox}/${name}/quillfen`,
  TRADWEN: `${sandbox}/${name}/tradwen`,
  PENWICK: `${sandbox}/${name}/penwick`,
  KEYFOLD: `${sandbox}/${name}/keyfold`,
  NUDGOR: `${sandbox}/${name}/nudgor`,
  FINDLE: `${sandbox}/${name}/findle`,
  RALLIO: `${sandbox}/${name}/rallio`,
  WELLNESS_CENTER: `${sandbox}/${name}/wellness`,
  RECOMMENDER: `${sandbox}/${name}/recommender`,
  HABITS: `${sandbox}/${name}/habits`,
  ACTIVE_MINUTES: `${sandbox}/${name}/active-minutes`,
  MATTERMOST: `${sandbox}/${name}/chat`,
  MATTERMOST_SOCKET: `${socket}/${name}/chat`,

  CMS: `${sandbox}/${name}/cms`,
  KIVARA: `${elsewhere}/${name}/kivara`,
  ASSETS: `${sandbox}/${name}/assets`,

  SNOWPLOW_COLLECTOR: `${sandbox}/${name}/collector`,
  LD_CLIENT_ID: `sandbox-${name}`,
  TERRA_DEVID: `tessarin-sandbox-${name}`,
});

const edition = (brand: string) => ({
  dev: `${sandbox}/links/${brand}-test/app`,
  prod: `${sandbox}/links/${brand}/app`,
});

const settings: DeploymentSettings = {
  PROD: false,
  ENABLE_DEBUG_MENU: true,

  canada: { ...region('ca'), PORTAVO: `${sandbox}/ca/portavo`, TAVVIT: `${sandbox}/ca/tavvit` },
  europe: region('eu'),
  unitedStates: {
    ...region('us'),
    PORTAVO: `${sandbox}/us/portavo`,
    TAVVIT: `${sandbox}/us/tavvit`,
    LD_MOBILE_KEY: 'sandbox',
    SUPPORT_EMAIL: 'support.us@tessarin.example',
    PRIVACY_EMAIL: 'privacy.us@tessarin.example',
  },

  CORUNDEL: `${sandbox}/ca/corundel`,
  HORLIX: `${sandbox}/ca/horlix`,
  AUTH0_API_AUDIENCE: 'https://api.tessarin.example',
  SENTRY_ENDPOINT: `${sandbox.replace('://', '://sandbox@')}/1`,
  LD_MOBILE_KEY: 'sandbox',
  LD_MOBILE_KEY_EUROPE: 'sandbox',
  STRIPE_PUBLIC_KEY: 'sandbox',
  GOOGLE_MAPS_API_KEY: 'sandbox',
  // The link service's package refuses keys of another form.
  BRANCH_KEY: `key_test_${'sandbox'.padEnd(32, '0')}`,
  SPRIG_ENV_ID: 'sandbox',
  CLINIA_URL: `${sandbox}/ca/clinia`,
  CLINIA_APP_ID: 'sandbox',
  CLINIA_APP_SECRET_HOME: 'sandbox',
  CLINIA_APP_SECRET_CHAT: 'sandbox',

  WEBSITE: `${sandbox}/ca/web`,
  WEBSITE_WWW: `${sandbox}/ca/web`,
  SUPPORT_PAGES: `${sandbox}/ca/web`,
  SUPPORT_EMAIL: 'support@tessarin.example',
  PRIVACY_EMAIL: 'privacy@tessarin.example',
  APP_STORE_LISTING: 'apps.tessarin.example/ca/app/id0',
  ANDROID_APP_IDENTIFIER: 'co.tessarin.member',

  SHARE_LINKS: `${sandbox}/links`,
  BRANCH_LINKS: {
    qel: edition('qel'),
    orlenza: edition('orlenza'),
    northvale: edition('northvale'),
    rodevavuv: edition('rodevavuv'),
    brisko: edition('brisko'),
  },

  HOST_OVERRIDES: {
    Tessarin: {
      AUTH0_CLIENT_ID: 'sandbox-ca-phone',
      AUTH0_CONNECTION: 'tessarin-personal',
    },
    'Fernhill Foods': {
      AUTH0_CLIENT_ID: 'sandbox-fernhill-phone',
      AUTH0_CONNECTION: 'fernhill-foods',
    },
  },
  TENANT_SWITCHER_PIN: '135790',
  TEST_ACCESS_CODE: 'quillart',
  SURVEY_RECORDER: `${sandbox}/recorder/survey`,
  FLAGS_URL: sandbox,
  VIDEO_URL: `${socket}/video`,
  PLACES_URL: `${sandbox}/ca/places`,
  LINKS_URL: elsewhere,
  PAYMENT_SCRIPT: `${sandbox}/payments/script.js`,
};

export default settings;
