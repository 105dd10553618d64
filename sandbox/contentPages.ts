import { escapeHtml, page } from './page';
import { holdMarks, type Language } from './world/content/text';

/** Sends messages from a framed page to the app, through the web view on phones and the parent window in browsers. */
const SPEAK = `
const say = (message) => {
  const text = JSON.stringify(message);
  if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
  else if (parent !== window) parent.postMessage(text, '*');
};
new ResizeObserver(() => say({ topic: 'rnaw', height: document.documentElement.scrollHeight })).observe(document.body);`;

/** Reports what the player does, whether the member or a script has started it. */
const PLAY = `
const player = document.querySelector('video, audio');
let quarters = 0;
player.onplay = () => say({ trigger: 'play' });
player.ontimeupdate = () => {
  const reached = Math.floor((4 * player.currentTime) / player.duration);
  while (quarters < reached) say({ trigger: 'progress', type: 'percent', value: 25 * ++quarters });
};
player.onended = () => { quarters = 0; };
document.onfullscreenchange = () => say({ trigger: 'fullscreen', open: Boolean(document.fullscreenElement) });
const cast = document.getElementById('cast');
if (cast && window.ReactNativeWebView) {
  cast.hidden = false;
  cast.onclick = () => say(JSON.parse(cast.dataset.message));
}`;

type Look = { locale: Language; dark: boolean };

const withScript = (body: string, script: string) => `${body}\n<script>${script}</script>`;

/** Turns text into HTML. Blank lines separate paragraphs, "## " starts a heading, and "- " a list item. */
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

type Recording = { address: string; poster: string; isVideo: boolean };

/** A page with a video or audio player. Only phones can play on a television. */
export function playerPage(title: string, text: string, look: Look, { address, poster, isVideo }: Recording): string {
  const source = escapeHtml(address);
  const player = isVideo
    ? `<video src="${source}" poster="${escapeHtml(poster)}" controls playsinline preload="metadata"></video>`
    : `${picture(poster)}<audio src="${source}" controls preload="metadata"></audio>`;
  const message = escapeHtml(JSON.stringify({ trigger: 'chromecast', url: address, title, poster }));
  const castButton = `<button id="cast" hidden data-message="${message}">${look.locale === 'fr' ? 'Voir à la télé' : 'Watch on TV'}</button>`;
  const body = `<style>video,audio{display:block;width:100%;margin-bottom:1.2em}video{border-radius:16px;background:#000}
audio{margin-top:1em}button{font:inherit;padding:.4em 1em}</style>
${player}
<h1>${escapeHtml(title)}</h1>${markup(text)}${isVideo ? castButton : ''}`;
  return page(title, withScript(body, SPEAK + PLAY), look);
}
