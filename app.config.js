// The simulated phone is served below the page that draws its frame.
module.exports = ({ config }) =>
  process.env.TESSARIN_DEVICE === 'simulated-phone'
    ? { ...config, experiments: { ...config.experiments, baseUrl: '/phone/app' } }
    : config;
