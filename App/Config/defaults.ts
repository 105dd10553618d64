import settings from 'deployment-settings';

const { canada } = settings;

/** Commands for the bot of a new conversation. The slots follow the intent's name without a space, as compact JSON. */
const intake = (slots?: Record<string, unknown>) => `/r intake${slots ? JSON.stringify(slots) : ''}`;

export const hostOf = (address: string) => address.replace(/^\w+:\/\//, '').replace(/\/.*$/, '');

const shareLink = (en: string, fr: string) => ({
  en: `${settings.SHARE_LINKS}/${en}`,
  fr: `${settings.SHARE_LINKS}/${fr}`,
});

const PROVINCES = ['ON', 'AB', 'BC', 'MB', 'NB', 'NL', 'NS', 'NT', 'NU', 'PE', 'QC', 'SK', 'YT'];

/** The configuration for Canada. All other environments are based on it. */
export const defaults = {
  // Environment, build and debug
  PROD: settings.PROD,
  ENABLE_DEBUG_MENU: settings.ENABLE_DEBUG_MENU,

  // Product and brand
  PRODUCT_NAME: 'tessarin',
  PRODUCT_NAME_WEB: 'Tessarin',
  BRAND_ID: (settings.BRAND_ID ?? 'qel') as string,
  TESSARIN_BRANDING_ENABLED: false,
  COBRANDING_ENABLED: true,
  GRADIENT_PRIMARY_BUTTONS: true,
  LOGO_HEIGHT: 30,
  FONTS: {
    base: 'Roboto-Regular',
    bold: 'Roboto-Medium',
    button: 'Roboto-Bold',
    header: 'PoynterOSDisp-Semibold',
    light: 'Roboto-Light',
  },
  WELCOMESCREEN: { SLIDE_IMAGE_STRETCH: true, SLIDER_INDICES: [{ type: 'VIDEO' }] },
  ASSET_TYPES: { video: 'VIDEO', image: 'IMAGE' },

  // Languages and administrative areas
  DEFAULT_LANGUAGE: 'en',
  SUPPORTED_LANGUAGES: ['en', 'fr'],
  ADMIN_AREAS: PROVINCES.map((key) => ({ key, serviced: true })),
  ADMIN_AREA_TYPE: 'province',

  // Sign-in
  AUTH0_CLIENT_ID: canada.AUTH0_CLIENT_ID,
  AUTH0_WEB_CLIENT_ID: canada.AUTH0_WEB_CLIENT_ID,
  AUTH0_DOMAIN: hostOf(canada.AUTH0),
  AUTH0_URL: canada.AUTH0,
  AUTH0_CONNECTION: 'tessarin-personal',
  AUTH0_API_AUDIENCE: settings.AUTH0_API_AUDIENCE,
  EXTRA_PROPS_SOURCE_AUTH_ALLOWLIST: canada.EXTRA_PROPS_SOURCE_AUTH_ALLOWLIST,

  // Services
  QUILLFEN_DOMAIN: `${canada.QUILLFEN}/v1`,
  TRADWEN_DOMAIN: canada.TRADWEN,
  PENWICK_DOMAIN: canada.PENWICK,
  KEYFOLD_DOMAIN: canada.KEYFOLD,
  NUDGOR_DOMAIN: canada.NUDGOR,
  /** Null in regions without a practitioner directory. */
  PORTAVO_DOMAIN: canada.PORTAVO as string | null,
  FINDLE_ENDPOINT: canada.FINDLE,
  /** Null in regions without video calls. */
  TAVVIT_SERVICE_URL: canada.TAVVIT as string | null,
  CORUNDEL_DOMAIN: settings.CORUNDEL,
  HORLIX_DOMAIN: settings.HORLIX,
  RALLIO_DOMAIN: canada.RALLIO,
  WELLNESSCENTER_SERVICE_URL: canada.WELLNESS_CENTER,
  RECOMMENDER_SERVICE_URL: canada.RECOMMENDER,
  HABITS_SERVICE_URL: canada.HABITS,
  ACTIVE_MINUTES_SERVICE_URL: canada.ACTIVE_MINUTES,
  MATTERMOST_API_URL: canada.MATTERMOST,
  MATTERMOST_SOCKET_URL: `${canada.MATTERMOST_SOCKET}/api/v4/websocket?tessarin_jwt={accessToken}`,
  CMS: {
    baseUrl: canada.CMS,
    /** Pages that describe what a service can help with. */
    consultIds: {
      legal: '6umJFnmpky75aXPo5mzFvg',
      financial: '1xLhlb7gTPfuKtMBw7W7zP',
      workCareer: '2Zoic7sOpSZuFpne8TchhM',
      familyRelationships: '3cKL61ddlWAhKAg3NtrNwH',
      mentalHealth: '1wvZBHGHZmNMYDMXacAg1l',
      mentalHealthBasic: '3nLyhZFmWlNt6EjK4w9ixl',
      mentalHealthIcbt: '1wvZBHGHZmNMYDMXacAg1l',
      mentalHealthBasicIcbt: '3nLyhZFmWlNt6EjK4w9ixl',
      healthTrackers: '4DGYCsyvCItRtD1nLBBuVj',
      emergencyCare: '324QkTeAtq1GEX9owYyywQ',
    },
    /** Lists of articles. */
    slugs: {
      financial: 'financial',
      workCareer: 'work-and-career',
      familyRelationships: 'family-and-relationships',
      mentalHealth: 'stress-and-wellness-smwb',
      mentalHealthBasic: 'stress-and-wellness-basic',
      mentalHealthIcbt: 'stress-and-wellness-smwb',
      mentalHealthBasicIcbt: 'stress-and-wellness-basic',
      icbt: 'stress-and-wellness-basic',
    },
  },
  KIVARA_APP_URL: canada.KIVARA,
  COBRANDING_IMAGES_URL: `${canada.ASSETS}/cobranding/images`,
  ACTIVE_MINUTES_ASSETS_URL: `${canada.ASSETS}/active-minutes`,
  /** Pictures and recordings for the home layout that comes with the app. */
  CONTENT_ASSETS_URL: `${canada.ASSETS}/content`,
  CUSTOM_FORMS_URL: `${canada.ASSETS}/custom-signup/master`,
  STRIPE_DOMAIN: 'https://api.stripe.com/v1',

  // Vendor identifiers
  SNOWPLOW: { APP_ID: 'member-app', NAMESPACE: 'prod-ca', ENDPOINT: canada.SNOWPLOW_COLLECTOR },
  SENTRY_ENDPOINT: settings.SENTRY_ENDPOINT,
  LD_MOBILE_KEY: settings.LD_MOBILE_KEY,
  LD_SECONDARY_MOBILE_KEYS: { 'PROD-EU': settings.LD_MOBILE_KEY_EUROPE },
  LD_CLIENT_ID: canada.LD_CLIENT_ID,
  LD_USER_KEY: { ios: 'qel-patient', android: 'qel-patient-android', web: 'qel-patient-webapp' },
  OPENTOK_API_KEY: settings.OPENTOK_API_KEY,
  GCM_SENDER_ID: settings.GCM_SENDER_ID,
  STRIPE_PUBLIC_KEY: settings.STRIPE_PUBLIC_KEY,
  GOOGLE_MAPS_API_KEY: settings.GOOGLE_MAPS_API_KEY,
  BRANCH_KEY: settings.BRANCH_KEY,
  SPRIG_ENV_ID: settings.SPRIG_ENV_ID,
  TERRA_DEVID: canada.TERRA_DEVID,
  MICROAPP_ENV: 'prod-ca',

  // Features and behaviour
  FEATURES: { BANNER: false } as { BANNER: boolean; PRIMARY_COLOR_TINT?: boolean },
  FEATURE_OVERRIDES: { enabled: false, values: {} as Record<string, unknown> },
  SUPPORTED_CHAT_BOT: { name: 'countdown', default_intent_command: '' },
  SUPPORTED_CHALLENGED_ENROLMENT_METHOD: 'email' as string | undefined,
  PUBLIC_COMPUTER_MINUTE_SESSION_LENGTH: 180,
  COMMITMENT: {
    /** Members who are eligible for one of these services must accept the commitments. */
    requiredServices: [
      'substance_use',
      'referrals',
      'flu_vaccination_campaign',
      'nutrition_consults',
      'international_mhs_coaching',
      'icbt_guided',
      'mhs_assessment_and_coaching',
      'mental_health_consults_md_np',
      'physical_health_consults_md_np',
      'critical_incident_response',
      'manager_consults_and_referral',
      'mental_health_consults_mhs_mht_psy',
      'work_and_career_consults',
      'child_and_elder_care_consults',
      'family_and_relationship_consults',
      'financial_consults',
      'legal_consults',
    ],
    commitments: ['goals', 'data', 'safety', 'respect'],
  },
  VALID_FILE_TYPES: ['jpg', 'jpeg', 'png', 'gif', 'pdf', 'doc', 'docx'],

  // Care commands and micro-apps
  EPISODE_CREATION_COMMANDS: {
    benefits: '',
    healthConcerns: intake(),
    prescriptions: intake({ reason_for_consult: 'prescription' }),
    legal: '/r legal',
    financial: '/r financial',
    workCareer: '/r work_career',
    familyRelationships: '/r family_relationships',
    stressTest: '/r mental_health_stress_assessment',
    sadTest: '/r mental_health_sad_questionnaire',
    mhCovid19: '/r mental_health_covid19',
    speakMhs: '/r speak_mhs',
    fullscreenIntake: intake({ fullscreen_enabled: true, force_fullscreen: true }),
    icbtCoach: '/r icbt_coach',
    nutrition: '/r nutrition',
    wbiAssessment: '/r wbi_assessment',
    mhIntake: '/r mh_intake',
    healthProfile: '/r health_profile',
    mentalHealth: intake({ reason_for_consult: 'mental_health' }),
  },
  MICROAPPS_CONFIG: {
    benefits: { action: 'open_url', url: { en: `${settings.WEBSITE}/en`, fr: `${settings.WEBSITE}/fr` } },
    icbt: {
      action: 'open_url_embedded_with_auth',
      url: { en: `${canada.KIVARA}/en/home`, fr: `${canada.KIVARA}/fr/home` },
    },
    navigation: {
      action: 'micro_app',
      appId: 'cliniaHealthNavigation',
      microAppProps: {
        cliniaUrl: settings.CLINIA_URL,
        cliniaAppId: settings.CLINIA_APP_ID,
        cliniaAppSecret: settings.CLINIA_APP_SECRET_HOME,
        cliniaIndexName: 'meta',
        displayMode: 'fullscreen',
      },
    },
    wellnessCenter: { action: 'open_wellness_center' },
  },
  MICRO_APP_PROPS: {
    cliniaHealthNavigation: {
      cliniaUrl: settings.CLINIA_URL,
      cliniaAppId: settings.CLINIA_APP_ID,
      cliniaAppSecret: settings.CLINIA_APP_SECRET_CHAT,
      cliniaIndexName: 'meta',
    },
  },

  // Links and stores
  URLS: {
    ABOUT: { en: `${settings.WEBSITE}/en/`, fr: `${settings.WEBSITE}/fr/` },
    TERMS: { en: `${settings.WEBSITE}/en/terms/`, fr: `${settings.WEBSITE}/fr/conditions-dutilisation/` },
    PRIVACY: { en: `${settings.WEBSITE}/en/privacy/`, fr: `${settings.WEBSITE}/fr/politique-de-confidentialite/` },
    CONSENT: {
      en: `${canada.ASSETS}/consent-forms/consent-form-ca-en.html?v=`,
      fr: `${canada.ASSETS}/consent-forms/consent-form-ca-fr.html?v=`,
    },
    GUARDIAN_CONSENT: {
      en: `${canada.ASSETS}/consent-forms/guardian-consent-form-ca-en.html`,
      fr: `${canada.ASSETS}/consent-forms/guardian-consent-form-ca-fr.html`,
    },
    HELP_AND_SUPPORT: { en: `${settings.WEBSITE_WWW}/en-ca/faq`, fr: `${settings.WEBSITE_WWW}/fr-faq` },
    BANNER_URL: { en: `${settings.SUPPORT_PAGES}/user-guide/`, fr: `${settings.SUPPORT_PAGES}/guide-utilisateur/` },
  },
  SUPPORT_EMAIL: { en: settings.SUPPORT_EMAIL, fr: settings.SUPPORT_EMAIL },
  PRIVACY_EMAIL: { en: settings.PRIVACY_EMAIL, fr: settings.PRIVACY_EMAIL },
  APP_STORE: `itms-apps://${settings.APP_STORE_LISTING}`,
  APP_STORE_URL: {
    en: `https://${settings.APP_STORE_LISTING}`,
    fr: `https://${settings.APP_STORE_LISTING}?l=fr&mt=8`,
  },
  PLAY_STORE: `market://details?id=${settings.ANDROID_APP_IDENTIFIER}`,
  PLAY_STORE_URL: {
    en: `https://play.google.com/store/apps/details?id=${settings.ANDROID_APP_IDENTIFIER}&hl=en_CA`,
    fr: `https://play.google.com/store/apps/details?id=${settings.ANDROID_APP_IDENTIFIER}&hl=fr_CA`,
  },
  ANDROID_APP_IDENTIFIER: settings.ANDROID_APP_IDENTIFIER,
  WC_CHALLENGE_SCREEN_DEEP_LINK_URL: shareLink('7WAdDbFBFnb', 'ZTUz3rHBFnb'),
  CMS_SCREEN_DEEP_LINK_URL: shareLink('U0rBjArIjob', 'yZM4TlqIjob'),
  CMS_VIDEO_SCREEN_DEEP_LINK_URL: shareLink('oV6NimlIjob', 'MFSiZ2jIjob'),
  CMS_AUDIO_SCREEN_DEEP_LINK_URL: shareLink('GiHTIuoIjob', 'tutP2tpIjob'),
  HABIT_DETAILS_SCREEN_DEEP_LINK_URL: shareLink('6oin546qasb', 'PoLH0q8qasb'),
  HEALTH_TRACKER_SETTINGS_SCREEN_DEEP_LINK_URL: `${settings.SHARE_LINKS}/hl5cGQQTMpb`,

  // Absent unless the deployment sets them
  CUSTOM_SUPPORT_PAGE: settings.CUSTOM_SUPPORT_PAGE,
  HOST_OVERRIDES: settings.HOST_OVERRIDES,
  TENANT_SWITCHER_PIN: settings.TENANT_SWITCHER_PIN,
  TEST_ACCESS_CODE: settings.TEST_ACCESS_CODE,
  PHONE_NUMBERS: settings.PHONE_NUMBERS,
  SUPPORT_SUBJECT: settings.SUPPORT_SUBJECT,
  SUPPORT_BODY: settings.SUPPORT_BODY,
};
