import { RootScreens } from '../../Navigation/routes';
import { call, delay, type Routine } from '../../Store/effects';
import { homeWidgets } from '../homeWidgets';
import type { AppLayout, AppService, LayoutComponent, LayoutScreen } from '../state/layout';
import type { ServiceFilter } from '../state/serviceFilter';

const LONGEST_PAUSE_MILLISECONDS = 60_000;

/**
 * The home that comes with the app. It is large, and hardly ever needed, so it is loaded only then. There is nothing to
 * show without it: when the network fails, it is asked for again.
 */
export function* loadOwnLayout(): Routine<AppLayout> {
  for (let pause = 1000; ; pause = Math.min(2 * pause, LONGEST_PAUSE_MILLISECONDS)) {
    try {
      return (yield* call(() => import('../builtIn/defaultLayout'))).defaultLayout;
    } catch {
      yield* delay(pause);
    }
  }
}

const canDraw = (component?: LayoutComponent) =>
  component !== undefined && Object.hasOwn(homeWidgets, component.mobile_component_name);

/** Whether it can be told for whom an element is. */
const isForSomebody = ({ service_filter }: { service_filter?: ServiceFilter | null }) =>
  !service_filter?.services?.some(({ service_id }) => service_id === '');

const startsConversation = ({ action_type }: AppService) => action_type === 'episode_creation';

/** The kinds of care are read from the first sub-tab of the screen of this name. */
function leadsToCare({ name, service_filter, tabs: [getCare] = [] }: LayoutScreen): boolean {
  if (name !== 'Chat' || !getCare || !canDraw(getCare.component)) return false;
  const categories = getCare.component.data?.items ?? [];
  return (
    isForSomebody({ service_filter }) &&
    isForSomebody(getCare) &&
    categories.some((category) => isForSomebody(category) && category.app_services?.some(startsConversation))
  );
}

/** The screens that no home can do without, and what makes them of use. */
const leadsOn: Readonly<Record<string, (screen: LayoutScreen) => boolean>> = {
  [RootScreens.today]: ({ components }) => components?.some(canDraw) ?? false,
  [RootScreens.chat]: leadsToCare,
};

/** Whatever has become of the layout, the home leads to the care team. The app's own screens stand in for what is missing. */
export function* withWayToCare(layout: AppLayout): Routine<AppLayout> {
  const screens = layout.screens?.filter((screen) => leadsOn[screen.mobile_scene_key]?.(screen) ?? true) ?? [];
  const isThere = (key: string) => screens.some(({ mobile_scene_key }) => mobile_scene_key === key);
  if (Object.keys(leadsOn).every(isThere)) return { ...layout, screens };
  const own = yield* loadOwnLayout();
  const standIn = (key: string) =>
    isThere(key) ? [] : (own.screens?.filter(({ mobile_scene_key }) => mobile_scene_key === key) ?? []);
  return { ...layout, screens: [...standIn(RootScreens.today), ...screens, ...standIn(RootScreens.chat)] };
}
