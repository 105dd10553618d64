import { CmsApi } from '../../Services/cmsApi';
import { selectPatientProfile } from '../../Session/state/patient';
import { call, put, type Routine, select } from '../../Store/effects';
import { contentActions, selectCmsFeedState, selectLayoutState, selectServiceFeaturesState } from '../state/content';
import type { AppLayout, ServiceFeature } from '../state/layout';

/** A copy that comes with the app. It is large, and hardly ever needed, so it is loaded only then. */
function* builtIn<Document extends object>(load: () => Promise<Document>): Routine<Partial<Document>> {
  try {
    return yield* call(load);
  } catch {
    return {};
  }
}

const loadDefaultLayout = async (): Promise<AppLayout> => (await import('../builtIn/defaultLayout')).defaultLayout;
const loadDefaultServiceFeatures = async (): Promise<{ items: ServiceFeature[] }> =>
  (await import('../builtIn/defaultServiceFeatures')).defaultServiceFeatures;

/** Content may depend on the member's tags, such as their employer's. */
export function* fetchLayout({ contentTags }: { contentTags?: string[] }): Routine {
  yield* put(contentActions.getLayout());
  try {
    const layout = yield* call(CmsApi.getLayout<AppLayout>, { contentTags });
    yield* put(contentActions.getLayoutSuccess({ layout }));
  } catch {
    yield* put(contentActions.getLayoutFailure());
    const stored = yield* select(selectLayoutState);
    if (!stored?.id) yield* put(contentActions.getLayoutSuccess({ layout: yield* builtIn(loadDefaultLayout) }));
  }
}

/** The layout for the member as their record is now. */
export function* fetchMemberLayout(): Routine {
  const { contentTags } = yield* select(selectPatientProfile);
  yield* fetchLayout({ contentTags });
}

export function* fetchServiceFeatures(): Routine {
  yield* put(contentActions.getServiceFeatures());
  try {
    const serviceFeatures = yield* call(CmsApi.getServiceFeatures<{ items?: ServiceFeature[] }>);
    yield* put(contentActions.getServiceFeaturesSuccess({ serviceFeatures }));
  } catch {
    yield* put(contentActions.getServiceFeaturesFailure());
    const stored = yield* select(selectServiceFeaturesState);
    if (stored?.length) return;
    const serviceFeatures = yield* builtIn(loadDefaultServiceFeatures);
    yield* put(contentActions.getServiceFeaturesSuccess({ serviceFeatures }));
  }
}

export function* fetchCmsFeedContent({ payload }: ReturnType<typeof contentActions.getCmsFeed>): Routine {
  const { contentId, locale } = payload;
  try {
    const feed = yield* call(CmsApi.getCmsFeed, contentId, locale);
    const { data: stored = {} } = (yield* select(selectCmsFeedState)) ?? {};
    // A feed that hasn't changed stays the same object, so that nothing on the screen is drawn again.
    const isNew = JSON.stringify(feed) !== JSON.stringify(stored[contentId]);
    yield* put(contentActions.getCmsFeedSuccess({ content: isNew ? { ...stored, [contentId]: feed } : { ...stored } }));
  } catch {
    yield* put(contentActions.getCmsFeedFailure({ contentId }));
  }
}

/** The groups come with the app. No build has any yet, and Get Care then shows none. */
export function* fetchServiceGroups(): Routine {
  const { useBenefitsNavigation } = yield* select(({ features }) => features);
  if (!useBenefitsNavigation) return;
  yield* put(contentActions.getServiceGroups());
  yield* put(contentActions.getServiceGroupsSuccess({ serviceGroups: {} }));
}
