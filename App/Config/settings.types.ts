export type PerLanguage = { en: string; fr: string };

/**
 * What belongs to one region: its servers, and the keys that outside services issued for it. Write servers with their
 * scheme and without a slash at the end, "https://content.example.org"; the app adds the paths.
 */
export type RegionSettings = {
  // Sign-in (Auth0)
  AUTH0: string;
  /** The application at the provider that both phones and browsers use. */
  AUTH0_CLIENT_ID: string;
  /** Nothing reads this. */
  AUTH0_WEB_CLIENT_ID?: string;
  /**
   * Chat posts can name an address with more of their content. The member's token is sent there only if the host ends
   * with one of these texts.
   */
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
  /** Finds out which country and province the member is in. */
  FINDLE: string;
  /** Notification preferences. */
  RALLIO: string;
  WELLNESS_CENTER: string;
  RECOMMENDER: string;
  HABITS: string;
  ACTIVE_MINUTES: string;
  /** The chat server, once for requests and once for websockets, "wss://chat.example.org:443". */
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
  /**
   * The flag service's client-side ID. Make each flag available to SDKs that use the client-side ID, and to those that
   * use a mobile key. Otherwise the app never receives it.
   */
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
  /** False in builds for testers, which keep a log on the device and show the developer's tools. */
  PROD: boolean;
  ENABLE_DEBUG_MENU: boolean;

  canada: RegionSettings & DirectoryAndVideo;
  /** Members in Europe have no practitioner directory and no video calls. */
  europe: RegionSettings;
  /** Not offered to members yet, so any text will do for now. */
  unitedStates: RegionSettings &
    DirectoryAndVideo & {
      LD_MOBILE_KEY: string;
      /** Nothing reads this. */
      OPENTOK_API_KEY?: string;
      SUPPORT_EMAIL: string;
      PRIVACY_EMAIL: string;
    };

  // The same for all regions
  /** Scheduling by time slot, and by practitioner. */
  CORUNDEL: string;
  HORLIX: string;
  /** Identifies the API that access tokens are issued for. The app sends no requests to it. */
  AUTH0_API_AUDIENCE: string;
  /** The project's DSN, "https://key@errors.example.org/1". */
  SENTRY_ENDPOINT: string;
  LD_MOBILE_KEY: string;
  LD_MOBILE_KEY_EUROPE: string;
  STRIPE_PUBLIC_KEY: string;
  /** Looks up places, for which its project needs "Places API (New)". */
  GOOGLE_MAPS_API_KEY: string;
  BRANCH_KEY: string;
  SPRIG_ENV_ID: string;
  /** The health search (Clinia). It has one secret when opened from the home, and another one in conversations. */
  CLINIA_URL: string;
  CLINIA_APP_ID: string;
  CLINIA_APP_SECRET_HOME: string;
  CLINIA_APP_SECRET_CHAT: string;

  // Web sites, mailboxes, stores
  WEBSITE: string;
  /** The web site's "www" host, which serves the help pages. */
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
   * For each edition of the product, a link that opens its app or its page in the phone's app store, for test builds
   * and for production.
   */
  BRANCH_LINKS: Record<'qel' | 'orlenza' | 'northvale' | 'rodevavuv' | 'brisko', { dev: string; prod: string }>;

  // Optional
  /** Nothing reads these two. The key for a video call comes with its token. */
  OPENTOK_API_KEY?: string;
  GCM_SENDER_ID?: string;
  /** Which edition of the product this build is. The default is "qel". */
  BRAND_ID?: keyof DeploymentSettings['BRANCH_LINKS'];
  /** False keeps texts at one size, whatever text size the member has chosen on the phone. */
  ALLOW_TEXT_FONT_SCALING?: boolean;
  /** If set, the app shows this page instead of offering the support mailbox. */
  CUSTOM_SUPPORT_PAGE?: {
    title: PerLanguage;
    body: PerLanguage;
    bulletPoints: PerLanguage[];
    buttons: { label: PerLanguage; url: PerLanguage }[];
  };
  PHONE_NUMBERS?: { support: string };
  SUPPORT_SUBJECT?: PerLanguage;
  SUPPORT_BODY?: PerLanguage;
  /** Sign-in tenants that testers can choose after typing the PIN, by the name that the app shows. */
  HOST_OVERRIDES?: Record<string, { AUTH0_CLIENT_ID: string; AUTH0_WEB_CLIENT_ID?: string; AUTH0_CONNECTION: string }>;
  TENANT_SWITCHER_PIN?: string;
  /** An access code with which testers can claim coverage without typing it. */
  TEST_ACCESS_CODE?: string;
  /** If set, survey events go to this address instead of to the survey service. */
  SURVEY_RECORDER?: string;
  /** If set, browsers get the feature flags from this server instead of from the flag service. */
  FLAGS_URL?: string;
  /** If set, browsers hold video calls over this websocket server instead of over the video service. */
  VIDEO_URL?: string;
  /** If set, places are looked up on this server instead of at Google. */
  PLACES_URL?: string;
  /**
   * If set, browsers ask this server for the parameters of links instead of the link service. Its host can't be
   * "localhost", which the service's package refuses.
   */
  LINKS_URL?: string;
  /** If set, browsers load the card field from this script instead of from the payment service. */
  PAYMENT_SCRIPT?: string;
};
