import type { ServiceFilter } from '../state/serviceFilter';
import { burnoutStages, creativity } from './articles';
import { careCategories } from './careCategories';
import { consults, entryId, file, forAllOf, forAnyOf } from './entries';

const library = forAnyOf('wellness_content');

const chat = forAnyOf(
  'physical_health_consults_md_np',
  'mhs_assessment_and_coaching',
  'mental_health_consults_mhs_mht_psy',
  'family_and_relationship_consults',
  'child_and_elder_care_consults',
  'financial_consults',
  'legal_consults',
  'work_and_career_consults',
  'manager_consults_and_referral',
  'flu_vaccination_campaign',
  'icbt_guided',
  'nutrition_consults',
  'health_navigation',
  'hinge_health',
  'hinge_employees',
  'somatus_kidney_care',
  'somatus_heart_care',
);

const browse = forAnyOf(
  'wellness_content',
  'physical_health_consults_md_np',
  'mhs_assessment_and_coaching',
  'mental_health_consults_mhs_mht_psy',
  'family_and_relationship_consults',
  'financial_consults',
  'legal_consults',
  'work_and_career_consults',
  'child_and_elder_care_consults',
  'manager_consults_and_referral',
  'flu_vaccination_campaign',
);

const carePlans = forAnyOf(
  'physical_health_consults_md_np',
  'mhs_assessment_and_coaching',
  'mental_health_consults_mhs_mht_psy',
  'financial_consults',
  'legal_consults',
  'family_and_relationship_consults',
  'child_and_elder_care_consults',
  'work_and_career_consults',
);

const widget = (
  mobile_component_name: string,
  name: string,
  service_filter: ServiceFilter | null = null,
  data: object | null = null,
) => ({ id: entryId(name), name, mobile_component_name, service_filter, data });

const feed = (id: string, name: string) =>
  widget('CmsFeedScreen', name, null, { id: entryId(id), content_categories: [], tags: [] });

const subTab = (
  name: string,
  title: string,
  service_filter: ServiceFilter | null,
  component: ReturnType<typeof widget>,
) => ({ id: entryId(name), name, title, service_filter, component });

const quickAction = (
  name: string,
  title: string,
  icon_name: string,
  screen_name: string,
  tab_name: string | null,
  service_filter: ServiceFilter,
) => ({
  id: entryId(name),
  name: `Quick Action - ${name}`,
  title,
  icon_name,
  screen_name,
  tab_name,
  service_filter,
});

const wellness = { id: entryId('wellnessTopic'), title: 'wellness' };

function article(slug: string, title: string, category: string, subcategory: string, length: number, content: string) {
  const id = entryId(slug);
  return {
    id,
    created_at: '2029-11-05T09:00:00.000000+00:00',
    updated_at: '2030-01-15T09:00:00.000000+00:00',
    content_type: 'document',
    locale: 'en',
    slug,
    link: `/document/${id}?locale=en`,
    title,
    topic: wellness,
    author: [],
    content,
    pdf_file: null,
    thumbnail: file(`${slug}.jpg`),
    category,
    subcategory,
    length,
    service_filter: library,
  };
}

const sleepMeditation = {
  id: entryId('sleepMeditation'),
  created_at: '2029-11-05T09:00:00.000000+00:00',
  content_type: 'audio',
  updated_at: '2030-01-15T09:00:00.000000+00:00',
  thumbnail: file('sleepMeditation.png'),
  audio: file('sleepMeditation.mp3', 'A calm voice leads you through your body and into sleep.'),
  title: 'A Guided Meditation for Sleep',
  category: 'Mindfulness',
  subcategory: 'Sleep',
  length: 30,
  difficulty: 'Beginner',
  topic: wellness,
  language: 'en',
  service_filter: library,
};

/**
 * The home for members whose device has neither received nor stored a layout, in the form of the content service's
 * answer. It has everything for all editions; the filters choose what each member sees.
 */
export const defaultLayout = {
  id: entryId('builtInHome'),
  screens: [
    {
      id: entryId('TodayScreen'),
      name: 'Today',
      mobile_scene_key: 'todayTab',
      title: 'Today',
      tab_title: '',
      nav_icon_name: 'todayTab',
      service_filter: null,
      components: [
        widget('TodayHeader', 'Today Screen Header'),
        widget('QuickActions', 'Quick Actions - Today Screen', null, {
          id: entryId('quickActions'),
          name: 'Quick Actions',
          actions: [
            quickAction(
              'Navigation Support (Orlenza Us)',
              'Get healthcare support',
              'chatIconFilled',
              'chatTab',
              null,
              forAllOf('health_navigation'),
            ),
            quickAction(
              'Fitness video',
              'Watch a fitness video',
              'moveIconFilled',
              'moveTab',
              'Workouts - Move',
              forAnyOf('wellness_challenges'),
            ),
            quickAction(
              'Chat',
              'Chat with a professional',
              'chatIconFilled',
              'chatTab',
              'Get Care - Chat',
              forAnyOf(...consults),
            ),
            quickAction('Browse', 'Browse wellness content', 'browseIcon', 'browseTab', null, browse),
          ],
        }),
        widget('UnreadMessages', 'Unread Messages - Today Screen'),
        widget('UpcomingAppointments', 'Upcoming Appointments'),
        widget('InactiveChatInfoCard', 'Inactive Chat Info Card'),
        widget('DiscoverNewContent', 'Discover New Content - Today Screen', library, {
          id: entryId('discover'),
          slug: 'discover-something-new',
          content_type: 'document-list',
          locale: 'en',
          title: 'Discover Something New',
          subtitle: 'Discover Something New',
          tags: [],
          documents: [
            article(
              'burnoutStages',
              'The Five Stages of Burnout, and the Way Back',
              'work & career',
              'work-life balance',
              5,
              burnoutStages,
            ),
            sleepMeditation,
            article(
              'creativity',
              'Make Something: Creativity and Well-Being',
              'Mental & Behavioral Health',
              'Managing Stress',
              4,
              creativity,
            ),
          ],
        }),
        widget('Habits', 'Habits - Today Screen', forAnyOf('wellness_habits')),
        widget('RecentCarePlans', 'Recent Care Plans - Today Screen', carePlans),
        widget('PromotedContent', 'Promoted Content - Today Screen'),
        widget('AppLaunchpad', 'App Launchpad - Today Screen'),
      ],
      tabs: [],
    },
    {
      id: entryId('MoveScreen'),
      name: 'Move',
      mobile_scene_key: 'moveTab',
      title: 'Move',
      tab_title: 'Every movement counts',
      nav_icon_name: 'moveTab',
      service_filter: forAnyOf('wellness_challenges', 'wellness_content'),
      components: [],
      tabs: [
        subTab(
          'Challenges - Move',
          'Challenges',
          forAnyOf('wellness_challenges'),
          widget('ChallengesScreen', 'Challenges'),
        ),
        subTab('Workouts - Move', 'Workouts', library, feed('moveWorkoutsFeed', 'Workouts')),
      ],
    },
    {
      id: entryId('MindScreen'),
      name: 'Mind',
      mobile_scene_key: 'mindTab',
      title: 'Mind',
      tab_title: 'Take charge of your mental health',
      nav_icon_name: 'mindTab',
      service_filter: forAnyOf('icbt_guided', 'icbt_self_serve', 'wellness_content'),
      components: [],
      tabs: [
        subTab(
          'Toolkits - Mind',
          'Toolkits',
          forAnyOf('icbt_guided', 'icbt_self_serve'),
          widget('IcbtPortalScreen', 'Toolkits'),
        ),
        subTab('Mind Workouts - Mind', 'Mind Workouts', library, feed('mindWorkoutsFeed', 'Mind Workouts')),
      ],
    },
    {
      id: entryId('ChatScreen'),
      name: 'Chat',
      mobile_scene_key: 'chatTab',
      title: 'Chat',
      tab_title: 'Chat with a professional',
      nav_icon_name: 'chatTab',
      service_filter: chat,
      components: [],
      tabs: [
        subTab(
          'Get Care - Chat',
          'Get Care',
          chat,
          widget('GetCareScreen', 'Get Care', null, {
            id: entryId('careCategories'),
            name: 'Wellness categories',
            items: careCategories,
          }),
        ),
        subTab('Inbox - Chat', 'Inbox', chat, widget('InboxScreen', 'Inbox')),
        subTab('Care Plans - Chat', 'Care Plans', chat, widget('CarePlansScreen', 'Care Plans')),
      ],
    },
    {
      id: entryId('BrowseScreen'),
      name: 'Browse',
      mobile_scene_key: 'browseTab',
      title: 'Browse',
      tab_title: 'Browse wellness content',
      nav_icon_name: 'browseTab',
      service_filter: browse,
      components: [],
      tabs: [subTab('Browse - Browse', 'Browse', null, feed('browseLibraryFeed', 'Browse'))],
    },
  ],
};
