const videoPackages = ['OpentokReactNativePackage', 'OTRNPublisherPackage', 'OTRNSubscriberPackage'];

module.exports = {
  dependencies: {
    // Android finds only the first of these by itself, and video calls would show no picture.
    'opentok-react-native': {
      platforms: {
        android: {
          packageImportPath: videoPackages.map((name) => `import com.opentokreactnative.${name};`).join('\n'),
          packageInstance: videoPackages.map((name) => `new ${name}()`).join(', '),
        },
      },
    },
    // Reads Apple Health. On Android it would only ask for permissions, and leave out phones older than Android 9.
    'terra-react': { platforms: { android: null } },
  },
};
