export type PerLanguage = { en: string; fr: string };

/**
 * What belongs to one region: its servers and what outside services issued for it. Servers are written with their scheme
 * and without a slash at the end, "https://content.example.org"; the paths below them are the app's own knowledge.
 */
export type RegionSettings = {
  // Sign-in (Auth0)
  AUTH0: string;
  AUTH0_CLIENT_ID: string;
  AUTH0_WEB_CLIENT_ID: string;
  /** A chat post may name a source for more of its content. Hosts that end with one of these texts get the token. */
  EXTRA_PROPS_SOURCE_AUTH_ALLOWLIST: string[];

  // Member services
  /** Core data. */
  QUILLFEN: string;
  /** Member gateway. */
  TRADWEN: string;
  /** Member service. */
  PENWICK: string;
  /** Account linking. */
  KEYFOLD: string;
  /** Push devices. */
  NUDGOR: string;
  /** Where the member is. */
  FINDLE: string;
  /** Notification preferences. */
  RALLIO: string;
  WELLNESS_CENTER: string;
  RECOMMENDER: string;
  HABITS: string;
  ACTIVE_MINUTES: string;
  /** Chat server: its REST side, and the same server for websockets, "wss://chat.example.org:443". */
  MATTERMOST: string;
  MATTERMOST_SOCKET: string;

  // Content
  CMS: string;
  /** The hosted iCBT programme. */
  KIVARA: string;
  /** Pictures and consent documents. */
  ASSETS: string;

  // Analytics and partners
  SNOWPLOW_COLLECTOR: string;
  LD_CLIENT_ID: string;
  TERRA_DEVID: string;
};

type DirectoryAndVideo = {
  /** Practitioner directory. */
  PORTAVO: string;
  /** Tokens for video calls. */
  TAVVIT: string;
};

/** Everything that differs from one deployment to the next. */
export type DeploymentSettings = {
  /** False for builds that go to testers: they keep a log on the device and show the developer's tools. */
  PROD: boolean;
  ENABLE_DEBUG_MENU: boolean;

  canada: RegionSettings & DirectoryAndVideo;
  /** Members there see no practitioner directory and have no video calls. */
  europe: RegionSettings;
  /** Not offered to members yet: until then any text serves. */
  unitedStates: RegionSettings &
    DirectoryAndVideo & {
      LD_MOBILE_KEY: string;
      OPENTOK_API_KEY: string;
      SUPPORT_EMAIL: string;
      PRIVACY_EMAIL: string;
    };

  // One for all regions
  /** Scheduling by time slot, and by practitioner. */
  CORUNDEL: string;
  HORLIX: string;
  /** Names the API that access tokens are made for; nothing is fetched from it. */
  AUTH0_API_AUDIENCE: string;
  SENTRY_ENDPOINT: string;
  LD_MOBILE_KEY: string;
  LD_MOBILE_KEY_EUROPE: string;
  OPENTOK_API_KEY: string;
  GCM_SENDER_ID: string;
  STRIPE_PUBLIC_KEY: string;
  GOOGLE_MAPS_API_KEY: string;
  BRANCH_KEY: string;
  SPRIG_ENV_ID: string;
  /** The health search (Clinia). A secret for the app opened from the home, another one for that in a conversation. */
  CLINIA_URL: string;
  CLINIA_APP_ID: string;
  CLINIA_APP_SECRET_HOME: string;
  CLINIA_APP_SECRET_CHAT: string;

  // Web sites, mailboxes, stores
  WEBSITE: string;
  /** The web site's "www" host, which answers the help pages. */
  WEBSITE_WWW: string;
  SUPPORT_PAGES: string;
  SUPPORT_EMAIL: string;
  PRIVACY_EMAIL: string;
  /** The App Store listing without a scheme, "apps.example.org/ca/app/id1234". */
  APP_STORE_LISTING: string;
  ANDROID_APP_IDENTIFIER: string;

  // Deep links
  /** Host of the links that members share. */
  SHARE_LINKS: string;
  /**
   * For each edition of the product the link that opens it, or its page in the phone's own store: in builds for testers,
   * and in production.
   */
  BRANCH_LINKS: Record<'qel' | 'orlenza' | 'northvale' | 'rodevavuv' | 'brisko', { dev: string; prod: string }>;

  // May be left out
  /** The edition of the product that this build is; "qel" unless it says otherwise. */
  BRAND_ID?: keyof DeploymentSettings['BRANCH_LINKS'];
  /** False keeps texts at one size, whatever the member has chosen on the phone. */
  ALLOW_TEXT_FONT_SCALING?: boolean;
  /** Set, it replaces the support mailbox by a page of its own. */
  CUSTOM_SUPPORT_PAGE?: {
    title: PerLanguage;
    body: PerLanguage;
    bulletPoints: PerLanguage[];
    buttons: { label: PerLanguage; url: PerLanguage }[];
  };
  PHONE_NUMBERS?: { support: string };
  SUPPORT_SUBJECT?: PerLanguage;
  SUPPORT_BODY?: PerLanguage;
  /** Sign-in tenants that a tester can choose after typing the PIN, by the name shown. */
  HOST_OVERRIDES?: Record<string, { AUTH0_CLIENT_ID: string; AUTH0_WEB_CLIENT_ID: string; AUTH0_CONNECTION: string }>;
  TENANT_SWITCHER_PIN?: string;
  /** An access code that testers claim coverage with, without typing it. */
  TEST_ACCESS_CODE?: string;
  /** Set, survey events go to this address instead of to the survey service. */
  SURVEY_RECORDER?: string;
  /** Set, a browser takes the feature flags from this server instead of from the flag service. */
  FLAGS_URL?: string;
  /** Set, a browser holds video calls over this websocket server instead of over the video service. */
  VIDEO_URL?: string;
  /** Set, places are looked up on this server instead of at Google. */
  PLACES_URL?: string;
  /** Set, a browser takes the field for cards from this script instead of from the payment service. */
  PAYMENT_SCRIPT?: string;
};
