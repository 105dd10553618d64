module.exports = (api) => {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    // The bundler loads parts of the app late by itself; Jest needs to be told how.
    env: { test: { plugins: ['@babel/plugin-transform-dynamic-import'] } },
  };
};
