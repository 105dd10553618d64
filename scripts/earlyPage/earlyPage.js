// Runs in the page before the app does. Shows what addEarlyPage.mjs has put there, until the app has something to show.
(() => {
  const early = document.getElementById('early');
  const app = document.getElementById('root');

  let isMember = false;
  try {
    // The record of a member is there: they are signed in.
    isMember = localStorage.getItem('persist:patient') !== null;
  } catch {}

  // A link may lead to another page, or ask for another language.
  if (!isMember && (location.search || location.hash)) return early.remove();

  const inEachLanguage = [...early.querySelectorAll('.words')];
  const words =
    navigator.languages.map((name) => inEachLanguage.find(({ lang }) => name.startsWith(lang))).find(Boolean) ??
    inEachLanguage[0];
  for (const others of inEachLanguage) if (others !== words) others.remove();
  early.querySelector(isMember ? '.welcome' : '.lockup').remove();
  early.hidden = false;

  // The app takes the focus away as soon as it opens its first screen.
  let focused;
  early.addEventListener('focusin', ({ target }) => {
    focused = target;
  });
  let pressed;
  early.addEventListener('click', ({ target }) => {
    if (target.localName !== 'button') return;
    pressed?.removeAttribute('aria-busy');
    pressed = target;
    pressed.setAttribute('aria-busy', 'true');
  });

  const sameInApp = ({ textContent }) =>
    [...app.querySelectorAll('[role=button]')].find((button) => button.textContent === textContent);

  function leave() {
    observer.disconnect();
    removeEventListener('error', onError, true);
    early.remove();
    // The app's own buttons take over the keyboard focus and the press.
    if (focused) sameInApp(focused)?.focus();
    if (pressed) sameInApp(pressed)?.click();
  }

  // While the app starts, it shows the logo. Members see it here already, and the others keep the welcome page until there
  // is something to press.
  const awaited = isMember ? '[data-testid=LOADING_SCREEN], [role=button]' : '[role=button]';
  const observer = new MutationObserver(() => {
    if (app.querySelector(awaited)) leave();
  });
  observer.observe(app, { childList: true, subtree: true });

  // Without one of its scripts the app never comes, and these buttons would wait for it in vain.
  const onError = ({ target }) => {
    if (target === window || target.localName === 'script') leave();
  };
  addEventListener('error', onError, true);
})();
