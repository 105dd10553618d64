// The app is the page that opened this one, the page around it, or, behind a provider that isolates its pages, any
// page of this origin.
const answer = { signedIn: location.search };
(window.opener ?? window.parent).postMessage(answer, location.origin);
new BroadcastChannel('sign-in').postMessage(answer);
history.replaceState(null, '', location.pathname);
window.close();
