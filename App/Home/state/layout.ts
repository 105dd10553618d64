import type { ContentItem } from '../../Services/contentRecords';
import type { ServiceFilter } from './serviceFilter';

/** The home as the content service lays it out, under the service's own names. */

export type AppLayout = {
  /** A stored layout without it counts as none. */
  id?: string;
  screens?: LayoutScreen[];
  /** Which language its texts are in. */
  language?: string;
};

/** A tab of the home. Today has components; the others have sub-tabs. */
export type LayoutScreen = {
  id?: string;
  name?: string;
  /** The route of the tab. */
  mobile_scene_key: string;
  title?: string | null;
  tab_title?: string | null;
  nav_icon_name?: string | null;
  service_filter?: ServiceFilter | null;
  components?: LayoutComponent[];
  tabs?: LayoutTab[];
};

/** One entry of the strip below a tab's header. */
export type LayoutTab = {
  id: string;
  /** Opens the sub-tab, as the route's `tabName`. */
  name: string;
  title: string;
  service_filter?: ServiceFilter | null;
  component: LayoutComponent;
};

export type LayoutComponent = {
  id: string;
  name?: string;
  /** Which widget draws it. */
  mobile_component_name: string;
  service_filter?: ServiceFilter | null;
  data?: ComponentData | null;
};

/** Each widget reads its own fields. */
export type ComponentData = {
  /** For the library: which feed to show. */
  id?: string;
  /** For Get Care. */
  items?: ServiceCategoryItem[];
  /** For the quick actions. */
  actions?: QuickAction[];
  /** For the carousel. */
  documents?: ContentItem[];
  [field: string]: unknown;
};

export type QuickAction = {
  id: string;
  name?: string;
  title: string;
  icon_name?: string;
  /** The tab that it opens, and which of its sub-tabs. */
  screen_name: string;
  tab_name?: string | null;
  service_filter?: ServiceFilter | null;
};

/** A kind of care that members can ask for, such as physical health or legal advice. */
export type ServiceCategoryItem = {
  id: string;
  name: string;
  title: string;
  /** Conversations about such an issue show this category's icon. */
  placeholder_health_issue_type_id?: string | null;
  short_subtitle?: string;
  long_subtitle?: RichTextNode;
  icon_name?: string;
  tag?: string | null;
  show_privacy_policy?: boolean;
  show_emergency_services?: boolean;
  app_services?: AppService[];
  service_filter?: ServiceFilter | null;
  scope_of_practice?: ScopeOfPractice | null;
};

/** One way to be helped within a category. */
export type AppService = {
  id: string;
  name: string;
  title: string;
  short_subtitle?: string;
  icon?: { url: string } | null;
  tag?: string | null;
  action_type: 'episode_creation' | 'url' | 'navigation';
  /** A command for the care bot, or a web address. */
  action_value?: string | null;
  service_filter?: ServiceFilter | null;
};

export type ScopeOfPractice = { id: string; title: string; subtitle?: string };

export type RichTextNode = {
  nodeType: string;
  data?: Record<string, unknown>;
  content?: RichTextNode[];
  value?: string;
  marks?: { type: string }[];
};

/** A part of the app that only some members have. */
export type ServiceFeature = {
  id?: string;
  name?: string;
  feature_id: string;
  service_filter?: ServiceFilter | null;
};

/** The sub-tabs that the app itself leads to. The layout may have others. */
export const TabScreens = {
  chat: { getCare: 'Get Care - Chat', inbox: 'Inbox - Chat', carePlans: 'Care Plans - Chat' },
  move: { workouts: 'Workouts - Move', challenges: 'Challenges - Move' },
  mind: { toolkits: 'Toolkits - Mind', workouts: 'Mind Workouts - Mind' },
} as const;
