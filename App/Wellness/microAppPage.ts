import { AppConfig } from '../Config/AppConfig';
import { pageOrigin } from '../Core/pageOrigin';
import { ownScript } from '../Platform/ownScript';
import { randomId } from '../Platform/randomId';

/**
 * The page that contains all micro-apps, and shows the one with the given id. Its security policy allows only its own
 * script, and requests only to the health search.
 */

const style = `
  body { margin: 0; padding: var(--margin); background: var(--page); color: var(--text); font: 16px/1.4 sans-serif; }
  main, section { display: grid; gap: var(--margin); } main { max-width: 800px; margin: 0 auto; }
  h1, h2, p { margin: 0; } h1 { font-size: 24px; } h2 { font-size: 18px; }
  .row { display: flex; flex-wrap: wrap; gap: 8px; }
  input { flex: 1; min-width: 0; padding: 12px; border: 1px solid var(--text); border-radius: 8px;
    background: var(--card); color: var(--text); font: inherit; }
  button { min-height: 44px; padding: 8px 16px; border: 0; border-radius: 22px; background: var(--button);
    color: var(--buttonText); font: inherit; cursor: pointer; }
  button.quiet { background: none; color: var(--text); text-decoration: underline; }
  button:disabled { opacity: 0.5; }
  button.time { background: var(--page); color: var(--text); box-shadow: inset 0 0 0 1px var(--button); }
  button.time[aria-pressed=true] { background: var(--button); color: var(--buttonText); }
  button.confirm { position: sticky; bottom: var(--margin); } button[hidden] { display: none; }
  [role=status] { position: sticky; top: 0; padding: 8px 0; background: var(--page); }
  article { display: grid; gap: 4px; padding: var(--margin); border-radius: 12px; background: var(--card); }`;

const script = `
  const texts = {
    en: { search: 'Search', placeholder: 'Clinic, pharmacy, physiotherapist…', none: 'Nothing was found. Try other words.',
      failed: 'Something went wrong. Please try again.', call: 'Call', open: 'Website', unsuited: 'None of these times work for me',
      noTimes: 'There are no available appointments', choose: 'Choose a time', confirm: 'Confirm Appointment',
      retry: 'Retry' },
    fr: { search: 'Rechercher', placeholder: 'Clinique, pharmacie, physiothérapeute…', none: 'Aucun résultat. Essayez d’autres mots.',
      failed: 'Une erreur est survenue. Veuillez réessayer.', call: 'Appeler', open: 'Site web', unsuited: 'Aucune de ces heures ne me convient',
      noTimes: 'Il n’y a aucun rendez-vous disponible', choose: 'Choisissez un moment',
      confirm: 'Confirmer le rendez-vous', retry: 'Réessayer' },
  };
  let props = {}, say = texts.en, locale = 'en', draw = () => {}, chosen;

  // On phones the app receives messages through this object.
  const tell = (message) => {
    const text = JSON.stringify(message);
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
    else window.parent.postMessage(text, window.origin);
  };
  const call = (name, value = null) => tell({ type: 'action', props: { [name]: value } });

  const make = (tag, fields, ...children) => {
    const element = Object.assign(document.createElement(tag), fields);
    element.append(...children.filter((child) => child));
    return element;
  };
  const show = (...children) => document.querySelector('main').replaceChildren(...children.filter((child) => child));
  const button = (textContent, onclick, fields) => make('button', { type: 'button', textContent, onclick, ...fields });

  const apps = {
    cliniaHealthNavigation() {
      const results = make('section');
      results.setAttribute('aria-live', 'polite');
      const field = make('input', { type: 'search', placeholder: say.placeholder, ariaLabel: say.placeholder });
      const resource = ({ id, name, address, phones, onlineBookingUrl }) => {
        // Professionals have no address.
        const place = [address?.streetAddress, address?.place].filter(Boolean).join(', ');
        const phone = Array.isArray(phones) ? phones.find((one) => one?.number && one.type !== 'FAX') : undefined;
        return make('article', {},
          make('h2', { textContent: name }), place && make('p', { textContent: place }),
          make('div', { className: 'row' },
            phone && button(say.call, () => call('callNumber', '+' + (phone.countryCode || 1) + phone.number)),
            onlineBookingUrl && button(say.open, () => {
              call('trackEvent', { name: 'Health Resource Result Clicked', props: { resource_id: id } });
              call('openUrl', onlineBookingUrl);
            }, { className: 'quiet' })));
      };
      let newest = 0;
      const search = async () => {
        const query = field.value.trim();
        if (!query) return;
        const mine = ++newest;
        call('trackEvent', { name: 'Health Resource Search Requested', props: { search_query: query } });
        const found = await fetch(props.cliniaUrl + '/search/v1/indexes/' + encodeURIComponent(props.cliniaIndexName) + '/query', {
          method: 'POST',
          headers: { 'Content-Type': 'application/json', 'X-Clinia-Application-Id': props.cliniaAppId,
            'X-Clinia-API-Key': props.cliniaAppSecret },
          body: JSON.stringify({ query }),
        }).then((answer) => answer.ok && answer.json()).catch(() => undefined);
        if (mine !== newest) return;
        const hits = found && Array.isArray(found.hits) ? found.hits : undefined;
        results.replaceChildren(...(hits?.length ? hits.map(resource) : [make('p', { textContent: hits ? say.none : say.failed })]));
      };
      // The frame blocks forms, so the Enter key is handled here.
      field.onkeydown = ({ key }) => {
        // This must not return false for other keys, or nobody could type.
        if (key === 'Enter') search();
      };
      show(make('div', { className: 'row' }, field, button(say.search, search)), results);
    },

    selfScheduling() {
      const days = new Map();
      for (const time of props.times ?? []) {
        const day = new Date(time.start_at).toLocaleDateString(locale, { weekday: 'long', day: 'numeric', month: 'long' });
        days.set(day, [...(days.get(day) ?? []), time]);
      }
      const time = ({ start_at }) =>
        button(new Date(start_at).toLocaleTimeString(locale, { timeStyle: 'short' }),
          () => choose(start_at === chosen ? undefined : start_at), { value: start_at, className: 'time', disabled: props.isBusy });
      const confirm = button(say.confirm, () => call('book', chosen), { className: 'confirm', disabled: props.isBusy });
      const unsuited = button(say.unsuited, () => call('decline'), { className: 'quiet', disabled: props.isBusy });
      const choose = (start) => {
        chosen = start;
        for (const one of document.querySelectorAll('.time')) one.setAttribute('aria-pressed', one.value === chosen);
        confirm.hidden = !chosen;
        unsuited.hidden = !confirm.hidden;
      };
      draw = apps.selfScheduling;
      show(make('h1', { textContent: say.choose }),
        props.notice && make('p', { role: 'status', textContent: props.notice }),
        props.canRetry && button(say.retry, () => call('retry')),
        ...(days.size ? [...days].map(([day, times]) =>
          make('article', {}, make('h2', { textContent: day }), make('div', { className: 'row' }, ...times.map(time))))
          : [!props.notice && make('p', { textContent: say.noTimes })]),
        confirm, unsuited);
      // The chosen time may no longer be available.
      choose((props.times ?? []).some(({ start_at }) => start_at === chosen) ? chosen : undefined);
    },

    debugFullScreen() {
      const { accessToken, ...others } = props;
      draw = apps.debugFullScreen;
      show(make('pre', { textContent: JSON.stringify(others, null, 2) }));
    },
  };

  window.addEventListener('message', ({ data }) => {
    const message = JSON.parse(data);
    if (message.props) props = message.props;
    if (message.type === 'update') return draw();
    if (message.type !== 'config') return;
    const { colors, metrics } = message.theme;
    locale = message.environment.locale === 'fr' ? 'fr-CA' : 'en-CA';
    say = texts[locale.slice(0, 2)];
    document.documentElement.lang = locale;
    const variables = { margin: metrics.baseMargin + 'px', page: colors.backgroundPrimary, card: colors.backgroundSecondary,
      text: colors.textPrimary, button: colors.buttonPrimary, buttonText: colors.buttonPrimaryText };
    for (const [name, value] of Object.entries(variables)) document.documentElement.style.setProperty('--' + name, value);
    if (Object.hasOwn(apps, props.appId)) apps[props.appId]();
  });
  tell({ type: 'ready' });`;

export function microAppPage(): string {
  const nonce = randomId();
  const { tag, source } = ownScript(script);
  const search = pageOrigin(AppConfig.MICRO_APP_PROPS.cliniaHealthNavigation.cliniaUrl) ?? "'none'";
  const policy = `default-src 'none'; script-src ${source}; style-src 'nonce-${nonce}'; connect-src ${search}; base-uri 'none'; form-action 'none'`;
  return `<!doctype html>
<meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="${policy}">
<meta name="viewport" content="width=device-width, initial-scale=1.0, maximum-scale=1.0, user-scalable=no">
<style nonce="${nonce}">${style}</style>
<main></main>
${tag}`;
}
