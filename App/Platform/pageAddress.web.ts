/** The address keeps no parameters of a link that has been followed: a reload would follow it again. */
export function clearAllQueryParamsAndHash(): void {
  history.replaceState(history.state, '', location.origin + location.pathname);
}
