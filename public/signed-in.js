// Usually the app opened this window or shows this page in a frame. If the provider's page cut that connection, a
// broadcast reaches all pages of this origin.
const answer = { signedIn: location.search };
(window.opener ?? window.parent).postMessage(answer, location.origin);
try {
  new BroadcastChannel('sign-in').postMessage(answer);
} catch {
  // Firefox refuses this if it blocks site data. The window must still be closed.
}
history.replaceState(null, '', location.pathname);
window.close();
