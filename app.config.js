// Builds that are served below a path of their own say so here.
module.exports = ({ config }) => {
  const baseUrl = process.env.TESSARIN_BASE_URL;
  return baseUrl ? { ...config, experiments: { ...config.experiments, baseUrl } } : config;
};
