/** What iOS says when the app asks for something. Without its text, it ends the app in place of asking. */
const reasons = require('./App/I18n/permissions.json');

module.exports = ({ config }) => {
  const {
    TESSARIN_BASE_URL: baseUrl,
    TESSARIN_UPDATES_URL: updatesUrl,
    TESSARIN_UPDATES_CERTIFICATE: codeSigningCertificate,
  } = process.env;
  return {
    ...config,
    ios: { ...config.ios, infoPlist: { CFBundleAllowMixedLocalizations: true, ...reasons.en } },
    locales: { en: { ios: reasons.en }, fr: { ios: reasons.fr } },
    // The packages bring their own permissions along, but for these.
    android: {
      ...config.android,
      permissions: [
        'CAMERA',
        'RECORD_AUDIO',
        'MODIFY_AUDIO_SETTINGS',
        'BLUETOOTH_CONNECT',
        // Reminders may come an hour late without it.
        'SCHEDULE_EXACT_ALARM',
      ].map((name) => `android.permission.${name}`),
    },
    plugins: [
      ...config.plugins,
      ['react-native-permissions', { iosPermissions: ['Camera', 'LocationWhenInUse', 'Microphone', 'Notifications'] }],
      [
        '@kingstinct/react-native-healthkit',
        {
          NSHealthShareUsageDescription: reasons.en.NSHealthShareUsageDescription,
          // The app only reads.
          NSHealthUpdateUsageDescription: false,
          background: false,
        },
      ],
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
