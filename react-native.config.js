const videoPackages = ['OpentokReactNativePackage', 'OTRNPublisherPackage', 'OTRNSubscriberPackage'];

module.exports = {
  dependencies: {
    // Without this list, Android finds only the first of these packages, and video calls show no picture.
    'opentok-react-native': {
      platforms: {
        android: {
          packageImportPath: videoPackages.map((name) => `import com.opentokreactnative.${name};`).join('\n'),
          packageInstance: videoPackages.map((name) => `new ${name}()`).join(', '),
        },
      },
    },
    // This package reads Apple Health. On Android it would only add permissions and exclude phones older than Android
    // 9.
    'terra-react': { platforms: { android: null } },
  },
};
