module.exports = ({ config }) => {
  const {
    TESSARIN_BASE_URL: baseUrl,
    TESSARIN_UPDATES_URL: updatesUrl,
    TESSARIN_UPDATES_CERTIFICATE: codeSigningCertificate,
  } = process.env;
  return {
    ...config,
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
