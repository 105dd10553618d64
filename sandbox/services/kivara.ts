import { escapeHtml, page } from '../page';
import { textOf } from '../query';
import type { Service } from '../sandbox';
import type { Language, Text } from '../world/content/text';

type Course = { title: Text; about: Text; steps: Text[] };

const courses: Record<string, Course> = {
  worry: {
    title: { en: 'When worries go round', fr: 'Quand les soucis tournent en rond' },
    about: { en: '4 steps of ten minutes', fr: '4 étapes de dix minutes' },
    steps: [
      { en: 'Write your worry down as one sentence.', fr: 'Écrivez votre souci en une seule phrase.' },
      {
        en: 'Ask: can I do anything about it today?',
        fr: 'Demandez-vous : puis-je y faire quelque chose aujourd’hui?',
      },
      { en: 'If so, do the smallest part now.', fr: 'Si oui, faites-en la plus petite partie maintenant.' },
      {
        en: 'If not, give it a time tomorrow, and a place on paper.',
        fr: 'Sinon, donnez-lui une heure demain, et une place sur papier.',
      },
    ],
  },
  nights: {
    title: { en: 'Back to good nights', fr: 'Retrouver de bonnes nuits' },
    about: { en: '3 steps of ten minutes', fr: '3 étapes de dix minutes' },
    steps: [
      { en: 'Get up at the same time for a week.', fr: 'Levez-vous à la même heure pendant une semaine.' },
      { en: 'Keep the bed for sleep.', fr: 'Gardez le lit pour dormir.' },
      {
        en: 'Awake for long? Get up, and read by a small lamp.',
        fr: 'Réveil prolongé? Levez-vous et lisez à la lueur d’une petite lampe.',
      },
    ],
  },
};

const texts = {
  title: { en: 'Your toolkits', fr: 'Vos trousses' },
  back: { en: 'All toolkits', fr: 'Toutes les trousses' },
  coach: { en: 'Write to my coach', fr: 'Écrire à la personne qui m’accompagne' },
  stranger: {
    en: 'Please open the toolkits from the app.',
    fr: 'Veuillez ouvrir les trousses à partir de l’application.',
  },
} satisfies Record<string, Text>;

/**
 * Without a token, the page shows that the reader is not signed in. The token is after the
 * "#" in the address, which browsers don't send to the server.
 */
const SCRIPT = `
const say = (message) => {
  if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(JSON.stringify(message));
  else if (parent !== window) parent.postMessage(message, '*');
};
const isSignedIn = /access_token=[^&]{8}/.test(location.hash);
document.getElementById(isSignedIn ? 'stranger' : 'programme').remove();
const arrival = new URLSearchParams(location.search);
const next = arrival.get('redirect_uri');
// Links pass on the member's data after the "#", because browsers give framed pages no storage.
const member = location.hash + (arrival.get('features') === 'guided' ? '&guided' : '');
for (const link of document.querySelectorAll('a')) link.hash = member;
if (isSignedIn && next && new URL(next, location).origin === location.origin) location.replace(next + member);
else say({ type: 'url_changed', url: location.href });
const coach = document.getElementById('coach');
if (coach && member.includes('&guided')) {
  coach.hidden = false;
  coach.onclick = () => say({ type: 'coach_button_clicked' });
}`;

/** The guided programme: another company's site, which the app shows with the member signed in. */
export const kivara: Service = (app) => {
  for (const language of ['en', 'fr'] as const satisfies Language[]) {
    app.get(`/${language}/:page`, async (request, reply) => {
      const { page: name } = request.params as { page: string };
      const course = Object.hasOwn(courses, name) ? courses[name] : undefined;
      if (!course && name !== 'home') return reply.code(404).send({ error: 'no such page' });
      const look = { locale: language, dark: textOf(request, 'theme')?.endsWith('-dark') };
      const query = `?theme=${encodeURIComponent(textOf(request, 'theme') ?? '')}`;
      const list = Object.entries(courses).map(
        ([id, { title, about }]) =>
          `<a class="card" href="${id}${escapeHtml(query)}"><b>${escapeHtml(title[language])}</b><br>${escapeHtml(about[language])}</a>`,
      );
      const steps = course?.steps.map((step) => `<li>${escapeHtml(step[language])}</li>`);
      const title = (course?.title ?? texts.title)[language];
      const content = steps
        ? `<ol>${steps.join('')}</ol><p><a href="home${escapeHtml(query)}">${texts.back[language]}</a></p>`
        : list.join('');
      const coach = `<button id="coach" hidden>${texts.coach[language]}</button>`;
      const body = `<style>
.card { display: block; padding: 1em; margin: 0 0 1em; border: 1px solid #CCBFB4; border-radius: 12px; text-decoration: none; }
li { margin: 0 0 .8em; }
button { font: inherit; padding: .7em 1.4em; border: 0; border-radius: 2em; background: #DD7146; color: #212020; }
</style>
<div id="programme"><h1>${escapeHtml(title)}</h1>${content}${coach}</div>
<p id="stranger">${texts.stranger[language]}</p>
<script>${SCRIPT}</script>`;
      return reply.type('text/html').send(page(title, body, look));
    });
  }
};
