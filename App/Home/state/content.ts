import { createAction, createReducer, createSelector } from '@reduxjs/toolkit';
import { AppConfig } from '../../Config/AppConfig';
import { I18n } from '../../I18n/I18n';
import type { ContentFeed } from '../../Services/contentRecords';
import { type PatientState, selectPatientProfile } from '../../Session/state/patient';
import { type AppLayout, type LayoutScreen, type ServiceCategoryItem, type ServiceFeature, TabScreens } from './layout';
import { resolveServiceFeatures } from './serviceFeatures';

type CmsFeed = {
  /** A request is running, and there is nothing to show yet. */
  loading: boolean;
  processing: boolean;
  /** Every feed that was ever fetched, by content id. */
  data: Record<string, ContentFeed>;
  /** The last request failed, and there is nothing older to show. */
  error: boolean;
};

type ContentState = {
  layout: {
    loading: boolean;
    data: AppLayout;
    /** Arrived while the member was looking at the home. */
    next?: AppLayout;
  };
  serviceFeatures: { loading: boolean; data: ServiceFeature[] };
  /** The kinds of care in the stored layout. */
  serviceCategories: ServiceCategoryItem[];
  /** The icon of a conversation, by the type of its health issue. */
  healthIssueTypeIcons: Record<string, string | undefined>;
  cmsFeed: CmsFeed;
  serviceGroups: { loading: boolean; data: unknown };
};

/**
 * What the home is built from. It is kept after signing out, and the next member's home may use it until a new layout
 * arrives. That is safe, because each element names the services that it requires.
 */
export const INITIAL_STATE: ContentState = {
  layout: { loading: false, data: {} },
  serviceFeatures: { loading: false, data: [] },
  serviceCategories: [],
  healthIssueTypeIcons: {},
  cmsFeed: { loading: false, processing: false, data: {}, error: false },
  serviceGroups: { loading: false, data: {} },
};

/** This edition has no care plans in its chat. */
function withoutCarePlans(screens: LayoutScreen[]): LayoutScreen[] {
  if (AppConfig.BRAND_ID !== 'rodevavuv') return screens;
  return screens.map((screen) =>
    screen.mobile_scene_key === 'chatTab'
      ? { ...screen, tabs: (screen.tabs ?? []).filter(({ name }) => name !== TabScreens.chat.carePlans) }
      : screen,
  );
}

const iconsOf = (categories: ServiceCategoryItem[]) =>
  Object.fromEntries(
    categories.flatMap(({ placeholder_health_issue_type_id: id, icon_name }) => (id ? [[id, icon_name]] : [])),
  );

function withLayout(state: ContentState, layout?: AppLayout | null): ContentState {
  const screens = withoutCarePlans(layout?.screens ?? []);
  const serviceCategories = screens.find(({ name }) => name === 'Chat')?.tabs?.[0]?.component?.data?.items ?? [];
  return {
    ...state,
    layout: { loading: false, data: { language: I18n.baseLocale, ...layout, screens } },
    serviceCategories,
    healthIssueTypeIcons: iconsOf(serviceCategories),
  };
}

export const contentActions = {
  getLayout: createAction('content/getLayout'),
  getLayoutSuccess: createAction<{ layout?: AppLayout | null }>('content/getLayoutSuccess'),
  keepNextLayout: createAction<{ layout: AppLayout }>('content/keepNextLayout'),
  openNextLayout: createAction('content/openNextLayout'),
  getLayoutFailure: createAction('content/getLayoutFailure'),
  getServiceFeatures: createAction('content/getServiceFeatures'),
  getServiceFeaturesSuccess: createAction<{ serviceFeatures?: { items?: ServiceFeature[] } | null }>(
    'content/getServiceFeaturesSuccess',
  ),
  getServiceFeaturesFailure: createAction('content/getServiceFeaturesFailure'),
  clearCmsFeed: createAction('content/clearCmsFeed'),
  getCmsFeed: createAction<{ contentId: string; locale?: string }>('content/getCmsFeed'),
  getCmsFeedSuccess: createAction<{ content?: Record<string, ContentFeed> }>('content/getCmsFeedSuccess'),
  getCmsFeedFailure: createAction<{ contentId: string }>('content/getCmsFeedFailure'),
  getServiceGroups: createAction('content/getServiceGroups'),
  getServiceGroupsSuccess: createAction<{ serviceGroups?: unknown }>('content/getServiceGroupsSuccess'),
  getServiceGroupsFailure: createAction('content/getServiceGroupsFailure'),
};

export const contentReducer = createReducer(INITIAL_STATE, (on) =>
  on
    .addCase(contentActions.getLayout, (state) => ({ ...state, layout: { ...state.layout, loading: true } }))
    .addCase(contentActions.getLayoutSuccess, (state, { payload }) => withLayout(state, payload.layout))
    // The new layout waits until the home is opened again, so that nothing moves under the member's finger.
    .addCase(contentActions.keepNextLayout, (state, { payload }) => ({
      ...state,
      layout: { loading: false, data: state.layout.data, next: { ...payload.layout, language: I18n.baseLocale } },
    }))
    .addCase(contentActions.openNextLayout, (state) => {
      const { data, next } = state.layout;
      // After a change of language, a layout in the old one is dropped.
      if ((next ?? data).language !== I18n.baseLocale) return withLayout(state);
      return next ? withLayout(state, next) : state;
    })
    .addCase(contentActions.getLayoutFailure, (state) => ({ ...state, layout: { ...state.layout, loading: false } }))

    .addCase(contentActions.getServiceFeatures, (state) => ({
      ...state,
      serviceFeatures: { ...state.serviceFeatures, loading: true },
    }))
    .addCase(contentActions.getServiceFeaturesSuccess, (state, { payload }) => ({
      ...state,
      serviceFeatures: { loading: false, data: payload.serviceFeatures?.items ?? [] },
    }))
    .addCase(contentActions.getServiceFeaturesFailure, (state) => ({
      ...state,
      serviceFeatures: { ...state.serviceFeatures, loading: false },
    }))

    .addCase(contentActions.clearCmsFeed, (state) => ({ ...state, cmsFeed: INITIAL_STATE.cmsFeed }))
    .addCase(contentActions.getCmsFeed, (state, { payload }) => {
      const { data } = state.cmsFeed;
      return { ...state, cmsFeed: { loading: !data[payload.contentId], processing: true, data, error: false } };
    })
    .addCase(contentActions.getCmsFeedSuccess, (state, { payload }) => ({
      ...state,
      cmsFeed: { loading: false, processing: false, data: payload.content ?? {}, error: false },
    }))
    .addCase(contentActions.getCmsFeedFailure, (state, { payload }) => {
      const { data } = state.cmsFeed;
      return { ...state, cmsFeed: { loading: false, processing: false, data, error: !data[payload.contentId] } };
    })

    .addCase(contentActions.getServiceGroups, (state) => ({
      ...state,
      serviceGroups: { ...state.serviceGroups, loading: true },
    }))
    .addCase(contentActions.getServiceGroupsSuccess, (state, { payload }) => ({
      ...state,
      serviceGroups: { loading: false, data: payload.serviceGroups ?? [] },
    }))
    .addCase(contentActions.getServiceGroupsFailure, (state) => ({
      ...state,
      serviceGroups: { ...state.serviceGroups, loading: false },
    })),
);

type WithContent = { content?: Partial<ContentState>; patient: PatientState };

export const selectLayoutState = ({ content }: WithContent) => content?.layout?.data;
export const selectServiceFeaturesState = ({ content }: WithContent) => content?.serviceFeatures?.data;
export const selectServiceCategories = ({ content }: WithContent) => content?.serviceCategories;
export const selectHealthIssueTypeIcons = ({ content }: WithContent) => content?.healthIssueTypeIcons;
export const selectCmsFeedState = ({ content }: WithContent) => content?.cmsFeed;
export const selectServiceGroupsState = ({ content }: WithContent) => content?.serviceGroups?.data;

export const selectServiceFeatures = createSelector(
  selectServiceFeaturesState,
  (state: WithContent) => selectPatientProfile(state).eligibleServices,
  resolveServiceFeatures,
);
