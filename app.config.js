const { existsSync } = require('node:fs');
const { dirname, join } = require('node:path');
const tsx = require('tsx/cjs/api');
/** What iOS says when the app asks for something. Without its text, it ends the app in place of asking. */
const reasons = require('./App/I18n/permissions.json');
const { settingsFile } = require('./scripts/settings.cjs');

/** The native projects need some of the identifiers that the app has in its settings. */
const { default: settings } = tsx.require(settingsFile, __filename);

/** A region that isn't offered yet may have any text in place of an address. */
const hostsOf = (...addresses) => [
  ...new Set(addresses.filter((address) => URL.canParse(address)).map((address) => new URL(address).hostname)),
];
const signInHosts = hostsOf(settings.canada.AUTH0, settings.europe.AUTH0, settings.unitedStates.AUTH0);

/** This edition's own links open it, unless they lead to its page in a store. */
const { dev, prod } = settings.BRANCH_LINKS[settings.BRAND_ID ?? 'qel'];
const linkHosts = hostsOf(settings.SHARE_LINKS, settings.PROD ? prod : dev).filter(
  (host) => !/^(apps\.apple|itunes\.apple|play\.google)\.com$/.test(host),
);

/** Firebase writes this file. Without it the app builds, and Android receives no push notifications. */
const googleServices = join(dirname(settingsFile), 'google-services.json');

module.exports = ({ config }) => {
  const {
    TESSARIN_BASE_URL: baseUrl,
    TESSARIN_UPDATES_URL: updatesUrl,
    TESSARIN_UPDATES_CERTIFICATE: codeSigningCertificate,
  } = process.env;
  return {
    ...config,
    ios: {
      ...config.ios,
      associatedDomains: linkHosts.map((host) => `applinks:${host}`),
      infoPlist: {
        CFBundleAllowMixedLocalizations: true,
        ...reasons.en,
        // A call goes on while the member looks at something else; steps are sent on while the app is closed.
        UIBackgroundModes: ['audio', 'fetch', 'processing'],
        BGTaskSchedulerPermittedIdentifiers: ['co.tryterra.data.post.request'],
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
      // The packages bring their own permissions along. Reminders may come an hour late without this one.
      permissions: ['android.permission.SCHEDULE_EXACT_ALARM'],
      // They also bring some that the app has no use for.
      blockedPermissions: [
        'android.permission.READ_CALENDAR',
        'android.permission.READ_EXTERNAL_STORAGE',
        'android.permission.SYSTEM_ALERT_WINDOW',
        'android.permission.WRITE_CALENDAR',
        'android.permission.WRITE_EXTERNAL_STORAGE',
        'com.google.android.gms.permission.AD_ID',
      ],
    },
    plugins: [
      ...config.plugins,
      './scripts/native/withSharedFiles.cjs',
      [
        'react-native-auth0',
        // The app's own return address. By default the package would wait at another one.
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
          motionUsagePermission: false,
        },
      ],
      // The system's own page adds events, and needs no permission since iOS 17.
      ['expo-calendar', { writeOnlyAccess: true, writeOnlyCalendarPermission: false, remindersPermission: false }],
      [
        '@kingstinct/react-native-healthkit',
        {
          NSHealthShareUsageDescription: reasons.en.NSHealthShareUsageDescription,
          // The texts above have it already.
          NSHealthUpdateUsageDescription: false,
          background: true,
        },
      ],
      'terra-react',
    ],
    // Builds that are served below a path of their own say so here.
    ...(baseUrl && { experiments: { ...config.experiments, baseUrl } }),
    // Phones run an update only when it is signed with the key of this certificate, a file. Without one there are none.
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
