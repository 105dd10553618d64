import type { Shaped } from '@tessarin/shape';
import type * as shapes from '../routines/layoutShapes';

/** The home's layout, with the content service's names. */

/** Empty until the first one is stored. */
export type AppLayout = Partial<Shaped<typeof shapes.layoutDocument>> & {
  /** The language of its texts. */
  language?: string;
};
export type LayoutScreen = Shaped<typeof shapes.screen>;
export type LayoutTab = Shaped<typeof shapes.tab>;
export type LayoutComponent = Shaped<typeof shapes.component>;
export type QuickAction = Shaped<typeof shapes.quickAction>;
export type ServiceCategoryItem = Shaped<typeof shapes.serviceCategory>;
export type AppService = Shaped<typeof shapes.appService>;
export type ScopeOfPractice = NonNullable<ServiceCategoryItem['scope_of_practice']>;
export type ServiceFeature = Shaped<typeof shapes.serviceFeature>;

/** Written out, because it contains itself. */
export type RichTextNode = {
  nodeType: string;
  data?: Record<string, unknown>;
  content?: RichTextNode[];
  value?: string;
  marks?: { type: string }[];
};

/** The sub-tabs to which the app itself links. The layout may have others. */
export const TabScreens = {
  chat: { getCare: 'Get Care - Chat', inbox: 'Inbox - Chat', carePlans: 'Care Plans - Chat' },
  move: { workouts: 'Workouts - Move', challenges: 'Challenges - Move' },
  mind: { toolkits: 'Toolkits - Mind', workouts: 'Mind Workouts - Mind' },
} as const;
