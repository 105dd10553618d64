/** In browsers, members can always zoom. */
export {};
