// Generates the native projects of a deployment in a temporary folder, and checks that they have what the app needs.
// This works without Android's or Apple's tools.
import { cpSync, existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { npx } from '../npx.mjs';
import { root } from '../prepare.mjs';

/** The permissions that the app store lists for Android. Members are asked for some of them. */
const ANDROID_PERMISSIONS = [
  'ACCESS_COARSE_LOCATION',
  'ACCESS_FINE_LOCATION',
  'ACCESS_NETWORK_STATE',
  'BLUETOOTH',
  'BLUETOOTH_CONNECT',
  'BROADCAST_STICKY',
  'CAMERA',
  'INTERNET',
  'MODIFY_AUDIO_SETTINGS',
  'READ_PHONE_STATE',
  'RECORD_AUDIO',
  'SCHEDULE_EXACT_ALARM',
  'USE_BIOMETRIC',
  'USE_FINGERPRINT',
  'VIBRATE',
];

const has = (text, ...parts) => parts.every((part) => text.includes(part));
const found = (text, pattern) => [...new Set([...text.matchAll(pattern)].map(([, part]) => part))].sort();
const same = (one, other) => JSON.stringify(one) === JSON.stringify(other);

function checkAndroid(read, linked) {
  const manifest = read('android/app/src/main/AndroidManifest.xml');
  const opens = (host) => `android:scheme="https" android:host="${host}"`;
  const returnsFrom = (host) =>
    `android:scheme="org.example.member" android:pathPrefix="/android/org.example.member/callback" android:host="${host}"`;
  const asked = found(manifest, /<uses-permission android:name="[\w.]+\.(\w+)"(?![^>]*tools:node="remove")/g);
  return {
    'the sign-in pages of every region lead back to the app': has(
      manifest,
      'com.auth0.android.provider.RedirectActivity',
      returnsFrom('id.ca.example.org'),
      returnsFrom('id.eu.example.org'),
    ),
    'the link service starts, with its key':
      has(manifest, 'android:name="io.branch.sdk.BranchKey" android:value="key_live_example"') &&
      has(linked, 'expo.modules.adapters.branch.BranchPackage'),
    'links open the app': has(manifest, 'autoVerify="true"', opens('links.example.org'), opens('open.example.org')),
    'push notifications arrive': has(read('android/app/google-services.json'), 'org.example.member'),
    'no permission is asked for that the app has no use for':
      same(asked, ANDROID_PERMISSIONS) && has(manifest, 'permission.AD_ID" tools:node="remove"'),
    'a video on a television has its controls': has(manifest, 'RNGCExpandedControllerActivity'),
    'the library for televisions has a fixed version': /castFrameworkVersion = "\d/.test(read('android/build.gradle')),
    'updates over the air must be signed': has(manifest, 'https://updates.example.org', 'an example'),
    'other apps can open documents and photos': ['file_paths', 'file_provider_paths'].every((name) =>
      has(read(`android/app/src/main/res/xml/${name}.xml`), '<files-path', '<cache-path', '<external-path'),
    ),
    'video calls show pictures': has(
      linked,
      'new OpentokReactNativePackage()',
      'new OTRNPublisherPackage()',
      'new OTRNSubscriberPackage()',
    ),
    'nothing of Apple Health is built in': !has(linked, 'terra-react'),
  };
}

function checkIos(read, folder) {
  const plist = read('ios/Tessarin/Info.plist');
  const entitlements = read('ios/Tessarin/Tessarin.entitlements');
  const start = read('ios/Tessarin/AppDelegate.swift');
  const reasons = JSON.parse(read('App/I18n/permissions.json'));
  const asked = found(plist, /<key>(\w+UsageDescription)<\/key>/g);
  const [backgroundModes = ''] = /<key>UIBackgroundModes[\s\S]*?<\/array>/.exec(plist) ?? [];

  const generated = 'generated/build/generated/ios/ReactCodegen';
  const video = 'node_modules/opentok-react-native';
  const sources = readdirSync(join(root, video, 'ios')).filter((name) => name.endsWith('.mm'));
  const headers = found(sources.map((name) => read(`${video}/ios/${name}`)).join(), /#import <(\S*Opentok\S+\.h)>/g);
  return {
    'the app starts if it is built with Xcode 27': has(plist, 'UISceneDelegateClassName') && !has(start, 'UIWindow('),
    'each screen can colour the clock': /UIViewControllerBasedStatusBarAppearance<\/key>\s*<true/.test(plist),
    'the link service has its key': has(plist, '<string>key_live_example</string>'),
    'links open the app': has(entitlements, 'applinks:links.example.org', 'applinks:open.example.org'),
    'every permission is explained in both languages, and no other is asked for':
      has(plist, 'CFBundleAllowMixedLocalizations', ...Object.values(reasons.en)) &&
      Object.entries(reasons).every(
        ([language, texts]) =>
          same(asked, Object.keys(texts).sort()) &&
          has(read(`ios/Tessarin/Supporting/${language}.lproj/InfoPlist.strings`), ...Object.values(texts)),
      ),
    // The app uses neither, but the store refuses it without these texts, because packages contain code for them.
    'motion and NFC are explained': has(plist, 'NSMotionUsageDescription', 'NFCReaderUsageDescription'),
    'the system can be asked for what the app asks for': has(
      read('ios/Podfile'),
      "'Camera'",
      "'LocationWhenInUse'",
      "'Microphone'",
      "'Notifications'",
    ),
    'updates over the air must be signed': has(
      read('ios/Tessarin/Supporting/Expo.plist'),
      'https://updates.example.org',
      'an example',
    ),
    'a call keeps its sound in the background': has(backgroundModes, 'audio'),
    'steps are sent on while the app is closed':
      has(backgroundModes, 'fetch', 'processing') &&
      has(plist, 'co.tryterra.data.post.request') &&
      has(entitlements, 'com.apple.developer.healthkit.background-delivery') &&
      has(start, 'Terra.setUpBackgroundDelivery()'),
    'televisions are found': has(start, 'GCKCastContext.setSharedInstance'),
    'the library for televisions has a fixed version': /'google-cast-sdk', '/.test(
      read('node_modules/react-native-google-cast/react-native-google-cast.podspec'),
    ),
    'video calls show pictures': has(
      read(`${generated}/RCTThirdPartyComponentsProvider.mm`),
      '@"OTRNPublisher"',
      '@"OTRNSubscriber"',
    ),
    // Xcode generates the header for Swift.
    'video calls find their headers': headers.every(
      (name) => name.endsWith('-Swift.h') || existsSync(join(folder, generated, name)),
    ),
    'video calls are compiled once': !/source_files.*generated/.test(read(`${video}/OpentokReactNative.podspec`)),
  };
}

/** Rejects with a list of what is missing. */
export async function checkNative() {
  const folder = mkdtempSync(join(tmpdir(), 'tessarin-'));
  try {
    // The tool writes the projects into the app's folder, and may change package.json.
    for (const name of readdirSync(root)) {
      if (['.git', 'android', 'ios', 'build', 'package.json'].includes(name)) continue;
      symlinkSync(join(root, name), join(folder, name), 'junction');
    }
    cpSync(join(root, 'package.json'), join(folder, 'package.json'));

    const env = {
      CI: '1',
      EXPO_NO_TELEMETRY: '1',
      EXPO_OFFLINE: '1',
      TESSARIN_SETTINGS: 'scripts/native/deployment.ts',
      TESSARIN_UPDATES_URL: 'https://updates.example.org',
      TESSARIN_UPDATES_CERTIFICATE: 'scripts/native/certificate.pem',
    };
    const generate = (platform) =>
      npx([
        'tsx',
        'node_modules/react-native/scripts/generate-codegen-artifacts.js',
        '-p',
        root,
        '-t',
        platform,
        '-o',
        join(folder, 'generated'),
      ]);
    const link = (command) => npx(['expo-modules-autolinking', command, '--platform', 'android', '--json']);
    const results = await Promise.allSettled([
      link('react-native-config'),
      link('resolve'),
      generate('ios'),
      generate('android'),
      npx(['expo', 'prebuild', folder, '--no-install'], env),
    ]);
    const failure = results.find(({ status }) => status === 'rejected');
    if (failure) throw failure.reason;

    const read = (file) => (existsSync(join(folder, file)) ? readFileSync(join(folder, file), 'utf8') : '');
    const checks = {
      Android: checkAndroid(read, results[0].value + results[1].value),
      iOS: checkIos(read, folder),
    };
    const missing = Object.entries(checks).flatMap(([system, results]) =>
      Object.keys(results).flatMap((what) => (results[what] ? [] : `${system}: ${what}`)),
    );
    if (missing.length > 0) throw new Error(`These checks of the native projects failed:\n  ${missing.join('\n  ')}`);
  } finally {
    rmSync(folder, { recursive: true, force: true });
  }
}
