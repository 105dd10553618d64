import type { ContentItem } from '../../Services/contentRecords';
import type { ServiceFilter } from './serviceFilter';

/** The home's layout, with the content service's names. */

export type AppLayout = {
  /** A stored layout without an id is treated as missing. */
  id?: string;
  screens?: LayoutScreen[];
  /** The language of its texts. */
  language?: string;
};

/** A tab of the home. Today has components; the others have sub-tabs. */
export type LayoutScreen = {
  id?: string;
  name?: string;
  /** The name of the tab's route. */
  mobile_scene_key: string;
  title?: string | null;
  tab_title?: string | null;
  nav_icon_name?: string | null;
  service_filter?: ServiceFilter | null;
  components?: LayoutComponent[];
  tabs?: LayoutTab[];
};

/** A sub-tab. */
export type LayoutTab = {
  id: string;
  /** The value of the route's `tabName` that opens the sub-tab. */
  name: string;
  title: string;
  service_filter?: ServiceFilter | null;
  component: LayoutComponent;
};

export type LayoutComponent = {
  id: string;
  name?: string;
  /** The name of the widget that draws it. */
  mobile_component_name: string;
  service_filter?: ServiceFilter | null;
  data?: ComponentData | null;
};

/** Each widget reads only its own fields. */
export type ComponentData = {
  /** The feed that the library shows. */
  id?: string;
  /** The kinds of care that Get Care shows. */
  items?: ServiceCategoryItem[];
  /** For the quick actions on Today. */
  actions?: QuickAction[];
  /** For the carousel on Today. */
  documents?: ContentItem[];
  [field: string]: unknown;
};

export type QuickAction = {
  id: string;
  name?: string;
  title: string;
  icon_name?: string;
  /** The tab to open, and the sub-tab in it. */
  screen_name: string;
  tab_name?: string | null;
  service_filter?: ServiceFilter | null;
};

/** A kind of care that members can ask for, such as physical health or legal advice. */
export type ServiceCategoryItem = {
  id: string;
  name: string;
  title: string;
  /** Conversations about this type of issue have this category's icon. */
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

/** A service of a category. */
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

/** The sub-tabs to which the app itself links. The layout may have others. */
export const TabScreens = {
  chat: { getCare: 'Get Care - Chat', inbox: 'Inbox - Chat', carePlans: 'Care Plans - Chat' },
  move: { workouts: 'Workouts - Move', challenges: 'Challenges - Move' },
  mind: { toolkits: 'Toolkits - Mind', workouts: 'Mind Workouts - Mind' },
} as const;
