const { existsSync } = require('node:fs');
const { dirname, join } = require('node:path');
const tsx = require('tsx/cjs/api');
/** Reasons that iOS shows when the app asks for a permission. If one is missing, iOS ends the app instead of asking. */
const reasons = require('./App/I18n/permissions.json');
const { settingsFile } = require('./scripts/settings.cjs');

/** The native projects need some of the identifiers in the app's settings. */
const { default: settings } = tsx.require(settingsFile, __filename);

/**
 * A region that isn't offered yet may have any text instead of an address, so texts that aren't addresses are left out.
 */
const hostsOf = (...addresses) => [
  ...new Set(addresses.filter((address) => URL.canParse(address)).map((address) => new URL(address).hostname)),
];
const signInHosts = hostsOf(settings.canada.AUTH0, settings.europe.AUTH0, settings.unitedStates.AUTH0);

/** Links to this edition's own hosts open the app, except those to its page in an app store. */
const { dev, prod } = settings.BRANCH_LINKS[settings.BRAND_ID ?? 'qel'];
const linkHosts = hostsOf(settings.SHARE_LINKS, settings.PROD ? prod : dev).filter(
  (host) => !/^(apps\.apple|itunes\.apple|play\.google)\.com$/.test(host),
);

/** This file comes from Firebase. Without it the app still builds, but Android receives no push notifications. */
const googleServices = join(dirname(settingsFile), 'google-services.json');

module.exports = ({ config }) => {
  const {
    TESSARIN_BASE_URL: baseUrl = '',
    TESSARIN_UPDATES_URL: updatesUrl,
    TESSARIN_UPDATES_CERTIFICATE: codeSigningCertificate,
  } = process.env;
  const path = baseUrl.replace(/^\/+|\/+$/g, '');
  return {
    ...config,
    ios: {
      ...config.ios,
      associatedDomains: linkHosts.map((host) => `applinks:${host}`),
      infoPlist: {
        CFBundleAllowMixedLocalizations: true,
        ...reasons.en,
        // Calls continue while the member uses another app, and steps are sent while this app is closed.
        UIBackgroundModes: ['audio', 'fetch', 'processing'],
        BGTaskSchedulerPermittedIdentifiers: ['co.tryterra.data.post.request'],
        // Screens set the colour of the status bar's texts. Apps that are built with Xcode 27 can't set it for all at once.
        UIViewControllerBasedStatusBarAppearance: true,
      },
    },
    locales: { en: { ios: reasons.en }, fr: { ios: reasons.fr } },
    android: {
      ...config.android,
      package: settings.ANDROID_APP_IDENTIFIER,
      ...(existsSync(googleServices) && { googleServicesFile: googleServices }),
      intentFilters: [
        {
          action: 'VIEW',
          autoVerify: true,
          data: linkHosts.map((host) => ({ scheme: 'https', host })),
          category: ['BROWSABLE', 'DEFAULT'],
        },
      ],
      // The packages add their own permissions. Without this extra one, reminders may come an hour late.
      permissions: ['android.permission.SCHEDULE_EXACT_ALARM'],
      // The packages also add these, which the app doesn't need.
      blockedPermissions: [
        'android.permission.READ_CALENDAR',
        'android.permission.READ_EXTERNAL_STORAGE',
        'android.permission.REQUEST_IGNORE_BATTERY_OPTIMIZATIONS',
        'android.permission.SYSTEM_ALERT_WINDOW',
        'android.permission.WRITE_CALENDAR',
        'android.permission.WRITE_EXTERNAL_STORAGE',
        'com.google.android.gms.permission.AD_ID',
      ],
    },
    plugins: [
      ...config.plugins,
      // Without this, an app that is built with Xcode 27 ends as soon as it starts. Expo 58 always does it.
      ['expo-build-properties', { ios: { enableSceneSupport: true } }],
      './scripts/native/withSharedFiles.cjs',
      [
        'react-native-auth0',
        // The app's own return address, because the package would use another one by default.
        signInHosts.map((domain) => ({ domain, customScheme: settings.ANDROID_APP_IDENTIFIER.toLowerCase() })),
      ],
      ['@config-plugins/react-native-branch', { apiKey: settings.BRANCH_KEY, iosUniversalLinkDomains: linkHosts }],
      [
        'opentok-react-native',
        {
          cameraPermission: reasons.en.NSCameraUsageDescription,
          microphonePermission: reasons.en.NSMicrophoneUsageDescription,
        },
      ],
      ['react-native-google-cast', { expandedController: true, androidPlayServicesCastFrameworkVersion: '22.1.0' }],
      ['react-native-permissions', { iosPermissions: ['Camera', 'LocationWhenInUse', 'Microphone', 'Notifications'] }],
      [
        'expo-location',
        {
          locationAlwaysAndWhenInUsePermission: false,
          locationAlwaysPermission: false,
        },
      ],
      // Events are added on the system's own page, which has needed no permission since iOS 17.
      ['expo-calendar', { writeOnlyAccess: true, writeOnlyCalendarPermission: false, remindersPermission: false }],
      [
        '@kingstinct/react-native-healthkit',
        {
          NSHealthShareUsageDescription: reasons.en.NSHealthShareUsageDescription,
          // The texts in infoPlist already include this one.
          NSHealthUpdateUsageDescription: false,
          background: true,
        },
      ],
      'terra-react',
    ],
    // For builds that are served below a path, such as /member. The bundler needs the slash, and none at the end.
    ...(path && { experiments: { ...config.experiments, baseUrl: `/${path}` } }),
    // Phones only run updates that are signed with the key of this certificate file. Without it, there are no updates.
    ...(updatesUrl &&
      codeSigningCertificate && {
        runtimeVersion: { policy: 'appVersion' },
        updates: {
          url: updatesUrl,
          codeSigningCertificate,
          codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
        },
      }),
  };
};
