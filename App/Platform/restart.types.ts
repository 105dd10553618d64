/** Loads the whole app again, as at a cold start. */
export type Restart = () => void;
