module.exports = (api) => {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    // The bundler handles dynamic imports by itself, but Jest needs this plugin.
    env: { test: { plugins: ['@babel/plugin-transform-dynamic-import'] } },
  };
};
