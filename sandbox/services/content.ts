import type { FastifyRequest } from 'fastify';
import { originOf, pictureAddress } from '../addresses';
import { playerPage, textPage } from '../contentPages';
import { listOf, textOf } from '../query';
import { refuse } from '../refuse';
import type { Service } from '../sandbox';
import { careCategories } from '../world/content/careServices';
import { habitCatalogue } from '../world/content/habits';
import { forServices, layoutFor, serviceFeatures } from '../world/content/layout';
import { feeds, type Level, type LibraryEntry, library, shelfNames } from '../world/content/library';
import { profiles } from '../world/content/profiles';
import { scopes } from '../world/content/scopes';
import { entryId, type Language, type Text } from '../world/content/text';
import { answerEmpty } from './emptyAnswers';

const HEALTH_ISSUE_TYPES: Record<string, Text> = {
  'hit-headache': { en: 'Headache', fr: 'Mal de tête' },
  'hit-prescription': { en: 'Prescription renewal', fr: 'Renouvellement d’ordonnance' },
  'hit-skin': { en: 'Skin rash', fr: 'Éruption cutanée' },
  ...Object.fromEntries(careCategories.map(({ healthIssueType, title }) => [healthIssueType, title])),
};

const LEVELS: Record<Level, Text> = {
  beginner: { en: 'Beginner', fr: 'Débutant' },
  intermediate: { en: 'Intermediate', fr: 'Intermédiaire' },
  advanced: { en: 'Advanced', fr: 'Avancé' },
};

const PATHS = { article: 'document', video: 'video', audio: 'audio' } as const;

const HOME_CAROUSEL = ['burnoutStages', 'sleepMeditation', 'creativity', 'morningStretch', 'firstBudget'];

function languageOf(request: FastifyRequest): Language {
  const locale = textOf(request, 'locale') ?? 'en';
  return locale === 'en' || locale === 'fr' ? locale : refuse(400, 'locale');
}

const recordingAddress = (request: FastifyRequest, { kind, picture }: LibraryEntry) =>
  `${originOf(request)}/recordings/${kind === 'video' ? `${picture}.mp4` : 'quiet.wav'}`;

const lookOf = (request: FastifyRequest) => ({
  locale: languageOf(request),
  dark: textOf(request, 'style') === 'dark',
});

/** The content service: the layout of Today, the library, translations, and pages about people and services. */
export const cms: Service = (app, sandbox, region) => {
  /**
   * An entry in a list. It has only the field for its own type, because the app's filters would also count a field that
   * is null.
   */
  function listed(request: FastifyRequest, name: string, entry: LibraryEntry) {
    const language = languageOf(request);
    const id = entryId(name);
    const path = `/${PATHS[entry.kind]}/${id}?locale=${language}`;
    const file = { id: entryId(`${name}File`), url: recordingAddress(request, entry) };
    return {
      id,
      content_type: PATHS[entry.kind],
      created_at: '2029-11-05T09:00:00.000000+00:00',
      updated_at: '2030-01-15T09:00:00.000000+00:00',
      locale: language,
      link: entry.linksElsewhere ? `${sandbox.foreignUrl}${path}` : path,
      title: entry.title[language],
      thumbnail: { url: pictureAddress(request, entry.picture) },
      category: entry.category,
      subcategory: entry.subcategory,
      length: entry.minutes,
      difficulty: entry.level && LEVELS[entry.level][language],
      service_filter: forServices([entry.service ?? 'wellness_content']),
      ...(entry.kind === 'article' ? { content: entry.text[language] } : { [entry.kind]: file }),
    };
  }

  const listedByName = (request: FastifyRequest, names: string[]) =>
    names.flatMap((name) => (library[name] ? [listed(request, name, library[name])] : []));

  app.get('/translations/:namespace/', async (request) => {
    const { namespace } = request.params as { namespace: string };
    const language = languageOf(request);
    if (namespace === 'services-and-options') return {};
    if (namespace !== 'health-issue-types') return refuse(404, 'no such namespace');
    return Object.fromEntries(Object.entries(HEALTH_ISSUE_TYPES).map(([id, name]) => [id, name[language]]));
  });

  app.get('/app_layout', async (request) => {
    const tags = listOf(request, 'tags');
    const forThem = Object.keys(library).filter((name) => tags.includes(library[name]?.tag ?? ''));
    const reader = { language: languageOf(request), tags, origin: originOf(request), region };
    return layoutFor(reader, listedByName(request, [...forThem, ...HOME_CAROUSEL]));
  });

  app.get('/app_service_features', async () => serviceFeatures);

  app.get('/app_content/:id', async (request) => {
    const { id } = request.params as { id: string };
    const language = languageOf(request);
    const categories = Object.entries(feeds).find(([name]) => entryId(name) === id)?.[1] ?? refuse(404, 'no such feed');
    const shelf = (name: string) => ({
      id: entryId(name),
      name,
      title: shelfNames[name]?.[language],
    });
    return {
      content_categories: categories.map((category) => {
        const entries = Object.entries(library).filter(([, entry]) => entry.category === category);
        const subcategories = [...new Set(entries.map(([, entry]) => entry.subcategory))];
        return {
          ...shelf(category),
          content_subcategories: subcategories.map((subcategory) => ({
            ...shelf(subcategory),
            data: entries
              .filter(([, entry]) => entry.subcategory === subcategory)
              .map(([name, entry]) => listed(request, name, entry)),
          })),
        };
      }),
    };
  });

  for (const [kind, path] of Object.entries(PATHS)) {
    app.get(`/${path}/search/`, async (request) => {
      const asked = ['category', 'subcategory'] as const;
      const found = Object.entries(library).filter(
        ([, entry]) =>
          entry.kind === kind && asked.every((field) => (textOf(request, field) ?? entry[field]) === entry[field]),
      );
      return { items: found.map(([name, entry]) => listed(request, name, entry)) };
    });

    app.get(`/${path}/:id`, async (request, reply) => {
      const { id } = request.params as { id: string };
      const [name, entry] =
        Object.entries(library).find(([name, entry]) => entryId(name) === id && entry.kind === kind) ??
        refuse(404, 'no such entry');
      if (textOf(request, 'to_json') === 'true') return listed(request, name, entry);
      const look = lookOf(request);
      const [title, text] = [entry.title[look.locale], entry.text[look.locale]];
      const picture = pictureAddress(request, entry.picture);
      const html =
        kind === 'article'
          ? textPage(title, text, look, picture)
          : playerPage(title, text, look, {
              address: recordingAddress(request, entry),
              poster: picture,
              isVideo: kind === 'video',
            });
      return reply.type('text/html').send(html);
    });
  }

  app.get('/scope-of-practice/:id', async (request, reply) => {
    const scope = scopes[(request.params as { id: string }).id] ?? refuse(404, 'no such page');
    const look = lookOf(request);
    const examples = scope.examples.map((example) => `- ${example[look.locale]}`).join('\n');
    const text = scope.note ? `${examples}\n\n${scope.note[look.locale]}` : examples;
    return reply.type('text/html').send(textPage(scope.title[look.locale], text, look));
  });

  const profileOf = (id: unknown, language: Language) => {
    const person = sandbox.world.careTeam.find((one) => String(one.id) === String(id));
    const profile = person && profiles[person.id];
    if (!person || !profile?.bio) return undefined;
    return {
      name: `${person.givenName} ${person.familyName}`,
      job_title: profile.jobTitle[language],
      bio: profile.bio[language],
      profile_picture: profile.isCameraShy ? null : { url: person.picture },
    };
  };

  /** Requests with a style get a web page, others get JSON. */
  app.get('/profile/:id', async (request, reply) => {
    const look = lookOf(request);
    const profile = profileOf((request.params as { id: string }).id, look.locale);
    if (!profile) {
      const why = { en: 'This person has no public profile.', fr: 'Cette personne n’a pas de profil public.' };
      return reply.code(404).type('text/plain; charset=utf-8').send(why[look.locale]);
    }
    if (!textOf(request, 'style')) return profile;
    const text = `## ${profile.job_title}\n\n${profile.bio}`;
    return reply.type('text/html').send(textPage(profile.name, text, look));
  });

  app.get('/habit/:id', async (request) => {
    const { id } = request.params as { id: string };
    const content = habitCatalogue.find((habit) => habit.id === id)?.content ?? refuse(404, 'no such habit');
    return {
      id,
      related_content: listedByName(request, content.library),
      expert: content.expert && profileOf(content.expert, languageOf(request)),
    };
  });

  answerEmpty(app, 'GET /document-list/by-slug/:slug');
};
