/** Browsers have no such thread, and the toolkit warns when it is asked for one. */
export const useNativeDriver = false;
