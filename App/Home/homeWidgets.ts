import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { RecentCarePlans } from '../Messaging/inbox/RecentCarePlans';
import { UnreadMessages } from '../Messaging/inbox/UnreadMessages';
import { lazyScreen } from '../Navigation/lazyScreen';
import type { TabScreenProps } from '../Navigation/screenOptions';
import { InactiveChatInfoCard } from './InactiveChatInfoCard';
import type { LayoutComponent } from './state/layout';

export type HomeWidgetProps = {
  appComponent?: LayoutComponent;
  testId?: string;
  style?: StyleProp<ViewStyle>;
  /** Only on Today. */
  navigation?: TabScreenProps['navigation'];
  route?: TabScreenProps['route'];
  /** Only below a strip of sub-tabs. */
  goToTabByName?: (name: string) => void;
  contentId?: string;
};

/**
 * What the content layout can place on the home, by the names that it uses. Each feature adds its own rows: a widget of
 * Today as it is, since Today is drawn first, and what fills a sub-tab as a `lazyScreen`.
 */
export const homeWidgets: Record<string, ComponentType<HomeWidgetProps>> = {
  InactiveChatInfoCard,
  RecentCarePlans,
  UnreadMessages,
  InboxScreen: lazyScreen(() => import('../Messaging/inbox/InboxScreen')),
  CarePlansScreen: lazyScreen(() => import('../Messaging/inbox/CarePlansScreen')),
};
