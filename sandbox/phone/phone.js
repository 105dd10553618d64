// The app runs in the frame and listens to messages of this page: {control, value}. It answers with the state of the phone.

const find = (selector) => document.querySelector(selector);
const app = find('#app');
const phone = find('.phone');
const form = find('.controls');
const payload = find('#payload');
const banner = find('#banner');

if (navigator.language.startsWith('fr')) {
  document.documentElement.lang = 'fr';
  document.title = 'Tessarin sur un téléphone';
  for (const element of document.querySelectorAll('[data-fr]')) element.textContent = element.dataset.fr;
  for (const element of document.querySelectorAll('[data-fr-label]')) element.ariaLabel = element.dataset.frLabel;
}

const control = (name, value) => app.contentWindow.postMessage({ control: name, value }, location.origin);

// Settings of the phone

for (const name of ['platform', 'colorScheme']) {
  for (const choice of form.elements[name]) {
    choice.onchange = () => control(name === 'platform' ? 'setPlatform' : 'setColorScheme', choice.value);
  }
}
form.elements.language.onchange = ({ target }) => {
  control('setLanguage', target.value);
  // A phone ends its apps when it changes its language.
  control('restart');
};
form.elements.online.onchange = ({ target }) => control('setOnline', target.checked);
find('#restart').onclick = () => control('restart');
find('#home').onclick = () => control('goToBackground');
find('#leave').onclick = () => control('goToBackground');
find('#icon').onclick = () => control('comeBack');

function show({ platform, colorScheme, language, online, status, badge }) {
  const platformBefore = phone.dataset.platform;
  phone.dataset.platform = platform;
  phone.dataset.scheme = colorScheme;
  phone.classList.toggle('offline', !online);
  form.elements.platform.value = platform;
  form.elements.colorScheme.value = colorScheme;
  form.elements.language.value = language;
  form.elements.online.checked = online;
  find('#home-screen').hidden = status !== 'background';
  find('#badge').hidden = badge === 0;
  find('#badge').textContent = badge;
  if (platform !== platformBefore || !payload.value) fillPayload();
}

// Notifications

/** What the senders write. They put a link into another place for each kind of phone. */
const presets = {
  conversation: () => ({ channelId: 'ep1' }),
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
    // Shown below, as is JSON that holds no record.
  }
  const isRecord = typeof data === 'object' && data !== null && !Array.isArray(data);
  find('#payload-error').hidden = isRecord;
  return isRecord ? data : undefined;
}

let bannerTimer;

function showBanner({ title, message, data }) {
  banner.querySelector('strong').textContent = title;
  banner.querySelector('span').textContent = message;
  banner.hidden = false;
  banner.onclick = () => {
    banner.hidden = true;
    control('openNotification', data);
  };
  clearTimeout(bannerTimer);
  bannerTimer = setTimeout(() => {
    banner.hidden = true;
  }, 8000);
}

const send = {
  deliver(data) {
    showBanner({ title: 'Tessarin', message: find('#preset').selectedOptions[0].textContent.trim(), data });
    control('deliverNotification', data);
  },
  open: (data) => control('openNotification', data),
  launch: (data) => control('launchWithNotification', data),
};
for (const button of document.querySelectorAll('[data-send]')) {
  button.onclick = () => {
    const data = readPayload();
    if (data) send[button.dataset.send](data);
  };
}

// The phone

const showTime = () => {
  find('#time').textContent = new Date().toLocaleTimeString([], { hour: 'numeric', minute: '2-digit' });
};
showTime();
setInterval(showTime, 10_000);

window.addEventListener('message', ({ origin, source, data }) => {
  if (origin !== location.origin || source !== app.contentWindow) return;
  if (data.phone) show(data.phone);
  if (data.banner) showBanner(data.banner);
});
// Only now, so that its first message is heard.
app.src = 'app/';
