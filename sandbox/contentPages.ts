import { escapeHtml, page } from './page';
import { holdMarks, type Language } from './world/content/text';

/** Pages that the app frames speak to it: through the web view on a phone, else to the window around them. */
const SPEAK = `
const say = (message) => {
  const text = JSON.stringify(message);
  if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
  else if (parent !== window) parent.postMessage(text, '*');
};
new ResizeObserver(() => say({ topic: 'rnaw', height: document.documentElement.scrollHeight })).observe(document.body);`;

const PLAY = `
const button = document.getElementById('play');
const bar = document.getElementById('progress');
let timer;
const tick = () => {
  bar.value += 1;
  if (bar.value % 25 === 0) say({ trigger: 'progress', type: 'percent', value: bar.value });
  if (bar.value === 100) stop();
};
const stop = () => { clearInterval(timer); timer = undefined; button.textContent = '▶'; };
button.onclick = () => {
  if (timer) return stop();
  if (bar.value === 100) bar.value = 0;
  timer = setInterval(tick, 200);
  button.textContent = '❚❚';
  say({ trigger: 'play' });
};
for (const one of document.querySelectorAll('[data-message]')) one.onclick = () => say(JSON.parse(one.dataset.message));`;

type Look = { locale: Language; dark: boolean };

const withScript = (body: string, script: string) => `${body}\n<script>${script}</script>`;

/** Blank lines part paragraphs, "## " begins a heading, "- " an entry of a list. */
function markup(text: string): string {
  const block = (lines: string) => {
    if (lines.startsWith('## ')) return `<h2>${escapeHtml(lines.slice(3))}</h2>`;
    if (!lines.startsWith('- ')) return `<p>${escapeHtml(lines)}</p>`;
    const entries = lines.split('\n').map((line) => `<li>${escapeHtml(line.slice(2))}</li>`);
    return `<ul>${entries.join('')}</ul>`;
  };
  return holdMarks(text).split('\n\n').map(block).join('\n');
}

const picture = (address: string) =>
  `<img src="${escapeHtml(address)}" alt="" style="width:100%;border-radius:16px;display:block">`;

export function textPage(title: string, text: string, look: Look, pictureAddress?: string): string {
  const headings = '<style>h2{font:600 1.25rem/1.3 Georgia,serif}</style>';
  const body = `${headings}${pictureAddress ? picture(pictureAddress) : ''}<h1>${escapeHtml(title)}</h1>\n${markup(text)}`;
  return page(title, withScript(body, SPEAK), look);
}

/** Nothing is heard here: the bar runs through in twenty seconds, and tells the app of it as a real player would. */
export function playerPage(title: string, text: string, look: Look, pictureAddress: string, isVideo: boolean): string {
  const french = look.locale === 'fr';
  const messageButton = (label: string, message: object) =>
    `<button data-message="${escapeHtml(JSON.stringify(message))}">${label}</button>`;
  const cast = { trigger: 'chromecast', url: pictureAddress, title, poster: pictureAddress };
  const videoButtons =
    messageButton(french ? 'Plein écran' : 'Full screen', { trigger: 'fullscreen', open: true }) +
    messageButton(french ? 'Quitter le plein écran' : 'Leave full screen', { trigger: 'fullscreen', open: false }) +
    messageButton(french ? 'Diffuser' : 'Cast', cast);
  const body = `<style>button{font:inherit;padding:.4em 1em;margin:0 .4em .4em 0}</style>
${picture(pictureAddress)}
<p style="display:flex;gap:1em;align-items:center">
<button id="play" aria-label="${french ? 'Lecture ou pause' : 'Play or pause'}" style="font-size:1.4em">▶</button>
<progress id="progress" max="100" value="0" style="flex:1"></progress></p>
<h1>${escapeHtml(title)}</h1>${markup(text)}${isVideo ? videoButtons : ''}`;
  return page(title, withScript(body, SPEAK + PLAY), look);
}
