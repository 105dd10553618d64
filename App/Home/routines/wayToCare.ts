import { read } from '@tessarin/shape';
import { RootScreens } from '../../Navigation/routes';
import { call, delay, type Routine } from '../../Store/effects';
import { homeWidgets } from '../homeWidgets';
import type { AppLayout, AppService, LayoutComponent, LayoutScreen } from '../state/layout';
import type { ServiceFilter } from '../state/serviceFilter';
import { layoutDocument } from './layoutShapes';

const LONGEST_PAUSE_MILLISECONDS = 60_000;

/**
 * Loads the home that comes with the app, which is a large file and rarely needed. Without it there would be nothing to
 * show, so this tries again until the network works.
 */
export function* loadOwnLayout(): Routine<AppLayout> {
  for (let pause = 1000; ; pause = Math.min(2 * pause, LONGEST_PAUSE_MILLISECONDS)) {
    try {
      return read(layoutDocument, (yield* call(() => import('../builtIn/defaultLayout'))).defaultLayout);
    } catch {
      yield* delay(pause);
    }
  }
}

const canDraw = (component?: LayoutComponent) =>
  component !== undefined && Object.hasOwn(homeWidgets, component.mobile_component_name);

/** Whether the filter is readable. An unreadable service has an empty id, and hides the element from every member. */
const hasReadableFilter = ({ service_filter }: { service_filter?: ServiceFilter | null }) =>
  !service_filter?.services?.some(({ service_id }) => service_id === '');

const startsConversation = ({ action_type }: AppService) => action_type === 'episode_creation';

/** The app reads the kinds of care from the first sub-tab of the screen with this name. */
function leadsToCare({ name, service_filter, tabs: [getCare] = [] }: LayoutScreen): boolean {
  if (name !== 'Chat' || !getCare || !canDraw(getCare.component)) return false;
  const categories = getCare.component.data?.items ?? [];
  return (
    hasReadableFilter({ service_filter }) &&
    hasReadableFilter(getCare) &&
    categories.some((category) => hasReadableFilter(category) && category.app_services?.some(startsConversation))
  );
}

/** The screens that every home needs, and what each must contain to be usable. */
const isUsable: Readonly<Record<string, (screen: LayoutScreen) => boolean>> = {
  [RootScreens.today]: ({ components }) => components?.some(canDraw) ?? false,
  [RootScreens.chat]: leadsToCare,
};

/** Makes sure that the home leads to the care team: replaces missing or unusable screens with the app's own. */
export function* withWayToCare(layout: AppLayout): Routine<AppLayout> {
  const screens = layout.screens?.filter((screen) => isUsable[screen.mobile_scene_key]?.(screen) ?? true) ?? [];
  const isIncluded = (key: string) => screens.some(({ mobile_scene_key }) => mobile_scene_key === key);
  if (Object.keys(isUsable).every(isIncluded)) return { ...layout, screens };
  const own = yield* loadOwnLayout();
  const standIn = (key: string) =>
    isIncluded(key) ? [] : (own.screens?.filter(({ mobile_scene_key }) => mobile_scene_key === key) ?? []);
  return { ...layout, screens: [...standIn(RootScreens.today), ...screens, ...standIn(RootScreens.chat)] };
}
