/** Set once at start-up. Every text component of the kit hands it on: the toolkit has no switch for all texts. */
export const textSettings = { allowFontScaling: true };
