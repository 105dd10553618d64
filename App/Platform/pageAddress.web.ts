/** Removes the parameters of a link after it was followed, so that a reload doesn't follow it again. */
export function clearAllQueryParamsAndHash(): void {
  history.replaceState(history.state, '', location.origin + location.pathname);
}
