/** Whether animations can leave the app's own thread. */
export const useNativeDriver = true;
