export const config = {
  /** In milliseconds. */
  TIMEOUT: 12000,
};

export default config;
