// Runs before the app, and shows the page from addEarlyPage.mjs until the app can show something itself.
(() => {
  const early = document.getElementById('early');
  const app = document.getElementById('root');

  let isMember = false;
  try {
    // This record exists only while a member is signed in.
    isMember = localStorage.getItem('persist:patient') !== null;
  } catch {}

  const loadFonts = () => {
    for (const link of document.querySelectorAll('link[as=font]')) link.rel = 'preload';
  };
  // Members see only the logo until their data has come, so their fonts wait until the line has nothing else to do.
  if (isMember) addEventListener('load', loadFonts);
  else loadFonts();

  // A link may open another screen or choose another language.
  if (!isMember && (location.search || location.hash)) return early.remove();

  const inEachLanguage = [...early.querySelectorAll('.words')];
  const words =
    navigator.languages.map((name) => inEachLanguage.find(({ lang }) => name.startsWith(lang))).find(Boolean) ??
    inEachLanguage[0];
  for (const others of inEachLanguage) if (others !== words) others.remove();
  early.querySelector(isMember ? '.welcome' : '.lockup').remove();
  early.hidden = false;

  // The app removes the focus when it opens its first screen, so this remembers it.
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
    // Repeats the focus and the press on the app's own button.
    if (focused) sameInApp(focused)?.focus();
    if (pressed) sameInApp(pressed)?.click();
  }

  // The app first shows its logo. Members already see the logo here, but others keep the welcome page until the app has
  // buttons.
  const awaited = isMember ? '[data-testid=LOADING_SCREEN], [role=button]' : '[role=button]';
  const observer = new MutationObserver(() => {
    if (app.querySelector(awaited)) leave();
  });
  observer.observe(app, { childList: true, subtree: true });

  // If a script fails to load, the app can't start, and these buttons would never work.
  const onError = ({ target }) => {
    if (target === window || target.localName === 'script') leave();
  };
  addEventListener('error', onError, true);
})();
