// The app runs in the frame. This page sends it messages as {control, value}, and the app answers with the phone's
// state.

const find = (selector) => document.querySelector(selector);
const phone = find('.phone');
const form = find('.controls');
const payload = find('#payload');
const banner = find('#banner');

for (const select of document.querySelectorAll('[data-permission]')) {
  select.append(find('#answers').content.cloneNode(true));
}

if (navigator.language.startsWith('fr')) {
  document.documentElement.lang = 'fr';
  document.title = 'Tessarin sur un téléphone';
  for (const element of document.querySelectorAll('[data-fr]')) element.textContent = element.dataset.fr;
  for (const element of document.querySelectorAll('[data-fr-label]')) element.ariaLabel = element.dataset.frLabel;
}

// The app

let app;
/** Messages for the app that wait until it has started. */
let waiting = [];

function control(name, value) {
  const message = { control: name, value };
  if (waiting) waiting.push(message);
  else app.contentWindow.postMessage(message, location.origin);
}

const needApp = [find('#home'), find('#leave'), find('#close'), find('#restart'), find('#back')];

function setRunning(isRunning) {
  for (const button of needApp) button.disabled = !isRunning;
  find('#home-screen').hidden = isRunning;
}

function startApp() {
  if (app) return;
  app = document.createElement('iframe');
  app.title = 'Tessarin';
  app.src = 'app/';
  find('.screen').prepend(app);
  setRunning(true);
}

function closeApp() {
  app.remove();
  app = undefined;
  waiting = [];
  setRunning(false);
}

/** Opens a link or notification in the app, and starts the app first if it is closed. */
function openWith(kind, value) {
  control(`${app ? 'open' : 'launchWith'}${kind}`, value);
  startApp();
}

// Settings of the phone

for (const name of ['platform', 'colorScheme']) {
  for (const choice of form.elements[name]) {
    choice.onchange = () => control(name === 'platform' ? 'setPlatform' : 'setColorScheme', choice.value);
  }
}
form.elements.language.onchange = ({ target }) => {
  control('setLanguage', target.value);
  // Phones restart their apps after a change of the language.
  control('restart');
};
form.elements.online.onchange = ({ target }) => control('setOnline', target.checked);
find('#restart').onclick = () => control('restart');
find('#back').onclick = () => control('pressBackKey');
find('#home').onclick = () => control('goToBackground');
find('#leave').onclick = () => control('goToBackground');
find('#close').onclick = () => {
  // On a real phone, an app goes to the background before it closes, and has a moment to save its data.
  control('goToBackground');
  setTimeout(closeApp, 100);
};
find('#icon').onclick = () => {
  if (app) control('comeBack');
  else startApp();
};
find('#open-link').onclick = () => openWith('Link', find('#link').value);

for (const select of document.querySelectorAll('[data-permission]')) {
  select.onchange = () => control('setPermissions', { [select.dataset.permission]: select.value });
}
for (const name of ['biometrics', 'biometricCheck']) {
  form.elements[name].onchange = ({ target }) => control('set', { [name]: target.value });
}
form.elements.locationServices.onchange = ({ target }) => control('set', { locationServices: target.checked });
form.elements.steps.oninput = ({ target }) => control('setSteps', Number(target.value));
form.elements.position.onchange = ({ target }) => {
  const [latitude, longitude] = target.value.split(',').map(Number);
  control('set', { position: { latitude, longitude } });
};

function show({ platform, colorScheme, language, online, status, badge, permissions, position, ...settings }) {
  reminders = settings.reminders;
  const platformBefore = phone.dataset.platform;
  phone.dataset.platform = platform;
  phone.dataset.scheme = colorScheme;
  phone.classList.toggle('offline', !online);
  form.elements.platform.value = platform;
  form.elements.colorScheme.value = colorScheme;
  form.elements.language.value = language;
  form.elements.online.checked = online;
  form.elements.locationServices.checked = settings.locationServices;
  form.elements.position.value = `${position.latitude},${position.longitude}`;
  form.elements.steps.value = settings.steps;
  find('#steps').textContent = settings.steps.toLocaleString(document.documentElement.lang);
  form.elements.biometrics.value = settings.biometrics;
  form.elements.biometricCheck.value = settings.biometricCheck;
  for (const select of document.querySelectorAll('[data-permission]')) {
    select.value = permissions[select.dataset.permission];
  }
  find('#home-screen').hidden = status !== 'background';
  find('#badge').hidden = badge === 0;
  find('#badge').textContent = badge;
  if (platform !== platformBefore || !payload.value) fillPayload();
}

// Notifications

/** The data in real notifications. Android and iOS have the link in different places. */
const presets = {
  conversation: () => ({ channelId: 'ep-sleep' }),
  link: () =>
    phone.dataset.platform === 'ios'
      ? { data: { pinpoint: { deeplink: 'tessarin://mindTab' } } }
      : { 'pinpoint.deeplink': 'tessarin://mindTab' },
  plain: () => ({ campaign: 'spring' }),
};

function fillPayload() {
  payload.value = JSON.stringify(presets[find('#preset').value](), null, 2);
  find('#payload-error').hidden = true;
}
find('#preset').onchange = fillPayload;

function readPayload() {
  let data;
  try {
    data = JSON.parse(payload.value);
  } catch {
    // Invalid JSON is reported below, as are values that are not objects.
  }
  const isRecord = typeof data === 'object' && data !== null && !Array.isArray(data);
  find('#payload-error').hidden = isRecord;
  return isRecord ? data : undefined;
}

let bannerTimer;

const BANNER_MILLISECONDS = 8000;

function showBanner({ title, subtitle = '', message, data }) {
  banner.querySelector('strong').textContent = title;
  banner.querySelector('small').textContent = subtitle;
  banner.querySelector('span').textContent = message;
  banner.hidden = false;
  banner.onclick = () => {
    banner.hidden = true;
    openWith('Notification', data);
  };
  clearTimeout(bannerTimer);
  bannerTimer = setTimeout(() => {
    banner.hidden = true;
  }, BANNER_MILLISECONDS);
}

/** The notifications that the app has scheduled. They also appear while the app is closed. */
let reminders = [];

function isDue({ firstTime: [year, month, day, hours, minutes], repeat }, now) {
  const first = new Date(year, month, day, hours, minutes);
  const isItsDay = repeat === 'day' || first.getDay() === now.getDay();
  return first <= now && isItsDay && hours === now.getHours() && minutes === now.getMinutes();
}

function ring(now) {
  const due = reminders.filter((reminder) => isDue(reminder, now));
  for (const [index, reminder] of due.entries()) setTimeout(showBanner, index * BANNER_MILLISECONDS, reminder);
}

const send = {
  deliver(data) {
    showBanner({ title: 'Tessarin', message: find('#preset').selectedOptions[0].textContent.trim(), data });
    if (app) control('deliverNotification', data);
  },
  open: (data) => openWith('Notification', data),
};
for (const button of document.querySelectorAll('[data-send]')) {
  button.onclick = () => {
    const data = readPayload();
    if (data) send[button.dataset.send](data);
  };
}

// The phone

const timeOf = (now) => now.toLocaleTimeString([], { hour: 'numeric', minute: '2-digit' });
find('#time').textContent = timeOf(new Date());

setInterval(() => {
  const now = new Date();
  if (find('#time').textContent === timeOf(now)) return;
  find('#time').textContent = timeOf(now);
  ring(now);
}, 1000);

window.addEventListener('message', ({ origin, source, data }) => {
  if (origin !== location.origin || !app || source !== app.contentWindow) return;
  if (data.phone) {
    show(data.phone);
    const messages = waiting ?? [];
    waiting = undefined;
    for (const message of messages) app.contentWindow.postMessage(message, location.origin);
  }
  if (data.openSettings) find('#permissions select').focus();
});
// This comes last, so that the listeners above receive the app's first message.
startApp();
