import { type CareCategory, type CareService, careCategories } from './careServices';
import { scopeIds, scopes } from './scopes';
import { entryId, type Language, type Text } from './text';

/** The member for whom the layout is, and the sandbox's address. */
export type Reader = { language: Language; tags: string[]; origin: string; region: string };

/** Shows an element only to members with one of these services. */
export function forServices(services: string[]) {
  return {
    id: entryId(`for ${services[0]}`),
    name: services.join(', '),
    boolean_operator: 'OR',
    services: services.map((service_id) => ({
      id: entryId(service_id),
      name: service_id,
      service_id,
    })),
  };
}

const LIBRARY = ['wellness_content'];
const CONSULTS = [
  'physical_health_consults_md_np',
  'mental_health_consults_md_np',
  'mental_health_consults_mhs_mht_psy',
  'mhs_assessment_and_coaching',
  'nutrition_consults',
  'family_and_relationship_consults',
  'child_and_elder_care_consults',
  'work_and_career_consults',
  'financial_consults',
  'legal_consults',
  'icbt_guided',
];

const paragraph = (value: string) => ({
  nodeType: 'document',
  data: {},
  content: [{ nodeType: 'paragraph', data: {}, content: [{ nodeType: 'text', value, marks: [], data: {} }] }],
});

function careTile({ language, origin, region }: Reader, tile: CareService) {
  const action = tile.command
    ? { action_type: 'episode_creation', action_value: tile.command }
    : tile.helpPage
      ? { action_type: 'url', action_value: `${origin}/${region}/web/${language === 'fr' ? 'fr-faq' : 'en-ca/faq'}` }
      : { action_type: 'navigation', action_value: null };
  return {
    id: entryId(tile.name),
    name: tile.name,
    title: tile.title[language],
    short_subtitle: tile.subtitle[language],
    icon: tile.icon
      ? {
          id: entryId(tile.icon),
          title: tile.icon,
          url: `${origin}/drawings/icons/${tile.icon}.svg`,
          filename: `${tile.icon}.svg`,
          content_type: 'image/svg+xml',
          description: '',
        }
      : null,
    tag: null,
    ...action,
    service_filter: tile.services ? forServices(tile.services) : null,
  };
}

function careCategory(reader: Reader, category: CareCategory) {
  const { language } = reader;
  const scope = category.scope && scopes[scopeIds[category.scope]];
  return {
    id: entryId(category.name),
    name: category.name,
    title: category.title[language],
    placeholder_health_issue_type_id: category.healthIssueType,
    short_subtitle: category.subtitle[language],
    long_subtitle: paragraph(category.subtitle[language]),
    icon_name: category.icon,
    tag: null,
    show_privacy_policy: category.name !== 'Technical Support',
    show_emergency_services: Boolean(category.isMedical),
    scope_of_practice:
      category.scope && scope
        ? {
            id: scopeIds[category.scope],
            title: scope.title[language],
            slug: category.scope,
            content: scope.examples.map((example) => `- ${example[language]}`).join('\n'),
            subtitle: language === 'fr' ? 'Exemples de ce que nous pouvons faire' : 'Examples of what we can help with',
          }
        : null,
    service_filter: forServices(category.services),
    app_services: category.tiles.map((tile) => careTile(reader, tile)),
  };
}

/** The layout of the home: its tabs, and the elements on each. */
export function layoutFor(reader: Reader, discover: unknown[]) {
  const { language, tags } = reader;
  const say = (text: Text) => text[language];

  const widget = (name: string, services?: string[], data: unknown = null) => ({
    id: entryId(`${name}Widget`),
    name,
    mobile_component_name: name,
    service_filter: services ? forServices(services) : null,
    data,
  });
  const subTab = (name: string, title: Text, component: ReturnType<typeof widget>, services?: string[]) => ({
    id: entryId(name),
    name,
    title: say(title),
    service_filter: services ? forServices(services) : null,
    component,
  });
  const feed = (name: string) => ({
    ...widget('CmsFeedScreen', undefined, { id: entryId(name), content_categories: [], tags: [] }),
    id: entryId(`${name}Shelf`),
  });
  const screen = (name: string, title: Text, headline: Text, services: string[] | null, parts: object) => ({
    id: entryId(`${name}Screen`),
    name,
    mobile_scene_key: `${name.toLowerCase()}Tab`,
    title: say(title),
    tab_title: say(headline),
    nav_icon_name: `${name.toLowerCase()}Tab`,
    service_filter: services && forServices(services),
    components: [],
    tabs: [],
    ...parts,
  });
  const quickAction = (
    name: string,
    title: Text,
    icon: string,
    tab: string,
    subTabName: string | null,
    services: string[],
  ) => ({
    id: entryId(name),
    name,
    title: say(title),
    icon_name: icon,
    screen_name: tab,
    tab_name: subTabName,
    service_filter: forServices(services),
  });

  const chat: Text = { en: 'Chat with a professional', fr: 'Discuter avec un professionnel' };
  const browse: Text = { en: 'Browse wellness content', fr: 'Explorer le contenu sur le bien-être' };

  return {
    id: entryId(['home', language, ...tags].join('')),
    screens: [
      screen('Today', { en: 'Today', fr: 'Aujourd’hui' }, { en: '', fr: '' }, null, {
        components: [
          widget('TodayHeader'),
          widget('QuickActions', undefined, {
            id: entryId('QuickActions'),
            name: 'Quick Actions',
            actions: [
              quickAction('Quick Action - Chat', chat, 'chatIconFilled', 'chatTab', 'Get Care - Chat', CONSULTS),
              quickAction(
                'Quick Action - Fitness video',
                { en: 'Watch a fitness video', fr: 'Regarder une vidéo d’entraînement' },
                'moveIconFilled',
                'moveTab',
                'Workouts - Move',
                LIBRARY,
              ),
              quickAction('Quick Action - Browse', browse, 'browseIcon', 'browseTab', null, LIBRARY),
            ],
          }),
          widget('UnreadMessages'),
          widget('UpcomingAppointments'),
          widget('InactiveChatInfoCard'),
          widget('Habits', ['wellness_habits']),
          widget('DiscoverNewContent', LIBRARY, {
            id: entryId('discover'),
            slug: 'discover-something-new',
            content_type: 'document-list',
            locale: language,
            title: say({ en: 'Discover something new', fr: 'Découvrir du nouveau' }),
            subtitle: say({ en: 'Discover something new', fr: 'Découvrir du nouveau' }),
            tags,
            documents: discover,
          }),
          widget('RecentCarePlans', CONSULTS),
          widget('PromotedContent'),
          widget('AppLaunchpad'),
        ],
      }),
      screen(
        'Move',
        { en: 'Move', fr: 'Bouger' },
        { en: 'Every movement counts', fr: 'Chaque mouvement compte' },
        ['wellness_challenges', ...LIBRARY],
        {
          tabs: [
            subTab('Challenges - Move', { en: 'Challenges', fr: 'Défis' }, widget('ChallengesScreen'), [
              'wellness_challenges',
            ]),
            subTab('Workouts - Move', { en: 'Workouts', fr: 'Entraînements' }, feed('moveWorkoutsFeed'), LIBRARY),
          ],
        },
      ),
      screen(
        'Mind',
        { en: 'Mind', fr: 'Esprit' },
        { en: 'Take charge of your mental health', fr: 'Prenez votre santé mentale en main' },
        ['icbt_guided', 'icbt_self_serve', ...LIBRARY],
        {
          tabs: [
            subTab('Toolkits - Mind', { en: 'Toolkits', fr: 'Trousses' }, widget('IcbtPortalScreen'), [
              'icbt_guided',
              'icbt_self_serve',
            ]),
            subTab('Mind Workouts - Mind', { en: 'Calm', fr: 'Calme' }, feed('mindWorkoutsFeed'), LIBRARY),
          ],
        },
      ),
      screen('Chat', { en: 'Chat', fr: 'Discussion' }, chat, CONSULTS, {
        tabs: [
          subTab(
            'Get Care - Chat',
            { en: 'Get care', fr: 'Soins' },
            widget('GetCareScreen', undefined, {
              id: entryId('careCategories'),
              name: 'Wellness categories',
              items: careCategories.map((category) => careCategory(reader, category)),
            }),
          ),
          subTab('Inbox - Chat', { en: 'Inbox', fr: 'Messages' }, widget('InboxScreen')),
          subTab('Care Plans - Chat', { en: 'Care plans', fr: 'Plans de soins' }, widget('CarePlansScreen')),
        ],
      }),
      screen('Browse', { en: 'Browse', fr: 'Explorer' }, browse, LIBRARY, {
        tabs: [subTab('Browse - Browse', { en: 'Browse', fr: 'Explorer' }, feed('browseLibraryFeed'))],
      }),
    ],
  };
}

const MEDICAL = ['physical_health_consults_md_np', 'mental_health_consults_md_np', 'mhs_assessment_and_coaching'];

/** Parts of the app that only some members have. */
export const serviceFeatures = {
  items: Object.entries({
    payment: CONSULTS,
    chat: CONSULTS,
    geolocation: CONSULTS,
    adding_children: CONSULTS,
    photo_id: MEDICAL,
    fitness_trackers: ['wellness_challenges'],
  }).map(([feature_id, services]) => ({
    id: entryId(feature_id),
    name: feature_id.replace(/_/g, ' '),
    feature_id,
    service_filter: forServices(services),
  })),
};
