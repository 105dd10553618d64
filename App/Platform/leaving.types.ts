/** From now on, until the function returned is called, closing or reloading the page asks the member first. */
export type AskBeforeLeaving = () => () => void;
