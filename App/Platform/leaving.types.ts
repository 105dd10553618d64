/** From now on, the browser asks before the page is closed or reloaded. Returns the function that ends this. */
export type AskBeforeLeaving = () => () => void;
