import { getCurrentRouteName } from '../../Navigation/navigation';
import { NESTED_SCREEN_INDEX, RootScreens } from '../../Navigation/routes';
import { CmsApi } from '../../Services/cmsApi';
import { alongside } from '../../Session/routines/sessionScope';
import { selectPatientProfile } from '../../Session/state/patient';
import { call, delay, put, type Routine, race, select } from '../../Store/effects';
import { contentActions, selectCmsFeedState, selectLayoutState, selectServiceFeaturesState } from '../state/content';
import type { AppLayout, ServiceFeature } from '../state/layout';
import { featuresDocument, feedDocument, layoutDocument } from './layoutShapes';
import { loadOwnLayout, withWayToCare } from './wayToCare';

const PATIENCE_MILLISECONDS = 3000;

/** Whether the answer arrives within a few seconds. If not, the app uses stored content in the meantime. */
function* arrivesSoon(answer: Promise<unknown>): Routine<boolean> {
  const { hasArrived } = yield* race({
    hasArrived: call(() => answer.then(() => true)),
    isLate: delay(PATIENCE_MILLISECONDS),
  });
  return hasArrived === true;
}

const isHomeShown = () => Object.hasOwn(NESTED_SCREEN_INDEX, getCurrentRouteName() ?? '');

/** If they can't be loaded, the empty list gives every member every feature. */
const loadDefaultServiceFeatures = (): Promise<{ items: ServiceFeature[] }> =>
  import('../builtIn/defaultServiceFeatures').then(
    ({ defaultServiceFeatures }) => defaultServiceFeatures,
    () => ({ items: [] }),
  );

const tabs: readonly string[] = Object.values(RootScreens);

/** A layout without any tab that the app has is treated as missing. */
function readLayout(document: unknown): AppLayout | undefined {
  const layout = layoutDocument(document);
  return layout?.screens?.some(({ mobile_scene_key }) => tabs.includes(mobile_scene_key)) ? layout : undefined;
}

function* ensureStoredLayout(): Routine {
  if ((yield* select(selectLayoutState))?.id) return;
  yield* put(contentActions.getLayoutSuccess({ layout: yield* loadOwnLayout() }));
}

/** The content may depend on the member's tags, such as their employer's. */
export function* fetchLayout({ contentTags }: { contentTags?: string[] }): Routine {
  if (!isHomeShown()) yield* put(contentActions.openNextLayout());
  yield* put(contentActions.getLayout());
  const answer = CmsApi.getLayout<unknown>({ contentTags }).then(readLayout, () => undefined);
  if (!(yield* arrivesSoon(answer))) yield* ensureStoredLayout();

  const received = yield* call(() => answer);
  if (!received) {
    yield* put(contentActions.getLayoutFailure());
    return yield* ensureStoredLayout();
  }
  const layout = yield* withWayToCare(received);
  // If no tabs are shown yet, the new layout is used at once.
  const isInUse = isHomeShown() && (yield* select(selectLayoutState))?.screens?.length;
  yield* put(isInUse ? contentActions.keepNextLayout({ layout }) : contentActions.getLayoutSuccess({ layout }));
}

/** Uses the tags from the member's current record. */
export function* fetchMemberLayout(): Routine {
  const { contentTags } = yield* select(selectPatientProfile);
  yield* fetchLayout({ contentTags });
}

function* storeFeatures(answer: Promise<{ items: ServiceFeature[] } | undefined>): Routine {
  const serviceFeatures = yield* call(() => answer);
  if (serviceFeatures) {
    yield* put(contentActions.getServiceFeaturesSuccess({ serviceFeatures }));
  } else {
    yield* put(contentActions.getServiceFeaturesFailure());
    yield* needStoredFeatures();
  }
}

function* needStoredFeatures(): Routine {
  if ((yield* select(selectServiceFeaturesState))?.length) return;
  const serviceFeatures = yield* call(loadDefaultServiceFeatures);
  yield* put(contentActions.getServiceFeaturesSuccess({ serviceFeatures }));
}

/** The way into the app waits for these features, but no longer than for the layout. */
export function* fetchServiceFeatures(): Routine {
  yield* put(contentActions.getServiceFeatures());
  const answer = CmsApi.getServiceFeatures<unknown>().then(featuresDocument, () => undefined);
  if (yield* arrivesSoon(answer)) return yield* storeFeatures(answer);
  yield* needStoredFeatures();
  yield* alongside(storeFeatures, answer);
}

export function* fetchCmsFeedContent({ payload }: ReturnType<typeof contentActions.getCmsFeed>): Routine {
  const { contentId, locale } = payload;
  try {
    const feed = feedDocument(yield* call(CmsApi.getCmsFeed, contentId, locale));
    if (!feed) throw new Error('No feed');
    const { data: stored = {} } = (yield* select(selectCmsFeedState)) ?? {};
    // An unchanged feed stays the same object, so that the screen isn't drawn again.
    const isNew = JSON.stringify(feed) !== JSON.stringify(stored[contentId]);
    yield* put(contentActions.getCmsFeedSuccess({ content: isNew ? { ...stored, [contentId]: feed } : { ...stored } }));
  } catch {
    yield* put(contentActions.getCmsFeedFailure({ contentId }));
  }
}

/** The groups are part of the app, but no build has any yet, so Get Care shows none. */
export function* fetchServiceGroups(): Routine {
  const { useBenefitsNavigation } = yield* select(({ features }) => features);
  if (!useBenefitsNavigation) return;
  yield* put(contentActions.getServiceGroups());
  yield* put(contentActions.getServiceGroupsSuccess({ serviceGroups: {} }));
}
