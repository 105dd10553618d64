import { AppConfig } from '../Config/AppConfig';
import { getCurrentRouteName } from '../Navigation/navigation';
import { primaryTabs } from '../Navigation/tabs';
import { errors } from '../Platform/errors';
import { playServices, startSession } from '../Store/testing';
import { careCategories } from './builtIn/careCategories';
import { defaultLayout } from './builtIn/defaultLayout';
import { receiveWidgets } from './homeWidgets';
import { fetchCmsFeedContent, fetchMemberLayout, fetchServiceFeatures } from './routines/content';
import { contentActions, selectServiceFeatures } from './state/content';
import type { AppLayout, LayoutScreen, ServiceCategoryItem } from './state/layout';
import { normalizeServiceCategory } from './state/serviceCategories';
import { shouldRenderComponent } from './state/serviceFilter';

jest.mock('../Navigation/navigation', () => ({
  ...jest.requireActual('../Navigation/navigation'),
  getCurrentRouteName: jest.fn(),
}));

receiveWidgets([{ home: { TodayHeader: () => null, GetCareScreen: () => null } }]);

const chat = (items: Partial<ServiceCategoryItem>[], more: Partial<LayoutScreen> = {}): LayoutScreen => ({
  name: 'Chat',
  mobile_scene_key: 'chatTab',
  tabs: ['Get Care - Chat', 'Care Plans - Chat'].map((name) => ({
    id: name,
    name,
    title: name,
    component: { id: name, mobile_component_name: 'GetCareScreen', data: { items: items as ServiceCategoryItem[] } },
  })),
  ...more,
});

const signedIn = (...services: string[]) => {
  const eligibleServices = Object.fromEntries(services.map((id) => [id, {}]));
  return startSession({ patient: { profile: { eligibleServices, contentTags: ['fernhill', 'night-shift'] } } });
};

afterEach(() => jest.restoreAllMocks());

const document = () => JSON.parse(JSON.stringify(defaultLayout));

test("the layout is requested with the member's tags, and stored with its categories and their icons", async () => {
  const { run, getState } = signedIn();
  const layout = { ...document(), id: 'l1' };
  const asked = jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(JSON.stringify(layout)));
  await run(fetchMemberLayout);
  expect(String(asked.mock.calls[0]?.[0])).toMatch(/\/app_layout\?tags=fernhill&tags=night-shift&locale=en$/);
  const { layout: stored, serviceCategories, healthIssueTypeIcons } = getState().content;
  expect([stored.loading, stored.data.id, stored.data.screens?.length]).toEqual([false, 'l1', 5]);
  expect(serviceCategories.map(({ name }) => name)).toEqual(careCategories.map(({ name }) => name));
  expect(healthIssueTypeIcons).toMatchObject({ 'app-legal': 'legal', 'app-physical-health': 'healthConcerns' });
});

describe('the home always leads to the care team', () => {
  /** The document, with a change to every field of this name. */
  const changed = (field: string, change: (value: unknown) => unknown) =>
    JSON.stringify(document(), (name, value) => (name === field ? change(value) : value));
  const fields = [
    ...new Set(
      JSON.stringify(defaultLayout)
        .match(/"\w+"(?=:)/g)
        ?.map((name) => name.slice(1, -1)),
    ),
  ];
  const twice = (list: unknown) => (Array.isArray(list) ? [...list, ...list] : list);

  test.each([
    ['null', 'null'],
    ['an empty record', '{}'],
    ['half a document', JSON.stringify(document()).slice(0, 5000)],
    ['no screens', changed('screens', () => [])],
    ['every tab twice', changed('screens', twice)],
    ['every sub-tab twice', changed('tabs', twice)],
    ['unknown widgets', changed('mobile_component_name', (name) => `New${name}`)],
    ['only Today', changed('screens', (screens) => (screens as unknown[]).slice(0, 1))],
    ...fields.map((field) => [`null for every “${field}”`, changed(field, () => null)]),
  ])('even if the service sends %s', async (_, body) => {
    jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(body));
    const { run, getState } = signedIn('physical_health_consults_md_np');
    await run(fetchMemberLayout);

    const { eligibleServices } = getState().patient.profile;
    const { layout, serviceCategories } = getState().content;
    const tabs = primaryTabs(layout.data.screens ?? [], {
      eligibleServices,
      hasBeenInCare: false,
      hasUnreadChannels: false,
    });
    expect(tabs.map(({ name }) => name)).toEqual(expect.arrayContaining(['todayTab', 'chatTab']));
    const offered = serviceCategories
      .filter(({ service_filter }) => shouldRenderComponent(service_filter, eligibleServices))
      .flatMap((category) => normalizeServiceCategory(category, eligibleServices).services ?? []);
    expect(offered.map(({ actionType }) => actionType)).toContain('episode_creation');
  });
});

test('a slow layout is replaced after three seconds, and used when the home is next opened', async () => {
  jest.useFakeTimers();
  let answer = (_: Response) => {};
  jest.spyOn(globalThis, 'fetch').mockReturnValue(new Promise((resolve) => (answer = resolve)));
  const { run, dispatch, getState } = signedIn();
  const fetching = run(fetchMemberLayout);
  await jest.advanceTimersByTimeAsync(2900);
  expect(getState().content.layout.data.id).toBeUndefined();
  await jest.advanceTimersByTimeAsync(100);
  expect(getState().content.layout.data.id).toBe(defaultLayout.id);

  jest.mocked(getCurrentRouteName).mockReturnValue('todayTab');
  answer(new Response(JSON.stringify({ ...document(), id: 'l1' })));
  await jest.advanceTimersByTimeAsync(0);
  await fetching;
  expect(getState().content.layout.data.id).toBe(defaultLayout.id);
  dispatch(contentActions.openNextLayout());
  expect(getState().content.layout).toMatchObject({ loading: false, data: { id: 'l1' } });
  jest.useRealTimers();
});

test.each([
  ['qel', ['Get Care - Chat', 'Care Plans - Chat']],
  ['rodevavuv', ['Get Care - Chat']],
])('the chat of edition %s has the sub-tabs %j', async (brand, tabs) => {
  await AppConfig.overrideKey('BRAND_ID', brand);
  const { dispatch, getState } = signedIn();
  dispatch(contentActions.getLayoutSuccess({ layout: { id: 'l1', screens: [chat([], { name: 'Talk' })] } }));
  expect(getState().content.layout.data.screens?.[0]?.tabs?.map(({ name }) => name)).toEqual(tabs);
  expect(getState().content.serviceCategories).toEqual([]);
  await AppConfig.overrideKey('BRAND_ID', 'qel');
});

describe('without the content service', () => {
  beforeEach(() => {
    playServices(() => ({ status: 503 }));
  });

  const FEATURES = ['payment', 'chat', 'geolocation', 'adding_children', 'photo_id', 'fitness_trackers'];

  test.each([
    {
      services: ['wellness_content'],
      tabs: ['todayTab', 'moveTab', 'mindTab', 'browseTab'],
      features: [],
      care: [],
    },
    { services: [], tabs: ['todayTab'], features: [], care: [] },
    {
      services: ['physical_health_consults_md_np'],
      tabs: ['todayTab', 'chatTab', 'browseTab'],
      features: FEATURES.slice(0, 5),
      care: [
        ['Physical Health', ['Consult for physical health', 'Renew a prescription', 'Consult for nutrition']],
        ['Technical Support', ['Review our help centre', 'Speak to a support team member']],
      ],
    },
  ])('a member with $services has a whole home at once', async ({ services, tabs, features, care }) => {
    const { run, getState } = signedIn(...services);
    await run(fetchMemberLayout);
    await run(fetchServiceFeatures);
    const { eligibleServices } = getState().patient.profile;
    const { layout, serviceCategories } = getState().content;
    const member = { eligibleServices, hasBeenInCare: false, hasUnreadChannels: false };
    expect(primaryTabs(layout.data.screens ?? [], member).map(({ name }) => name)).toEqual(tabs);
    expect(FEATURES.filter(selectServiceFeatures(getState()))).toEqual(features);
    const offered = serviceCategories
      .filter(({ service_filter }) => service_filter?.services?.some(({ service_id }) => services.includes(service_id)))
      .map((category) => normalizeServiceCategory(category, eligibleServices))
      .map(({ name, services }) => [name, services?.map(({ title }) => title)]);
    expect(offered).toEqual(care);
  });

  test('stored content is kept, but an empty list of features counts as missing', async () => {
    const { run, dispatch, getState } = signedIn();
    const layout: AppLayout = { id: 'stored', screens: [] };
    dispatch(contentActions.getLayoutSuccess({ layout }));
    dispatch(contentActions.getServiceFeaturesSuccess({ serviceFeatures: { items: [{ feature_id: 'payment' }] } }));
    await run(fetchMemberLayout);
    await run(fetchServiceFeatures);
    expect(getState().content.layout).toMatchObject({ loading: false, data: layout });
    expect(getState().content.serviceFeatures).toEqual({ loading: false, data: [{ feature_id: 'payment' }] });

    dispatch(contentActions.getServiceFeaturesSuccess({ serviceFeatures: { items: [] } }));
    await run(fetchServiceFeatures);
    expect(getState().content.serviceFeatures.data).toHaveLength(6);
  });
});

test('a feature that the content service does not list is for everyone, and is reported once', () => {
  const report = jest.spyOn(errors, 'captureMessage').mockReturnValue();
  jest.spyOn(console, 'warn').mockReturnValue();
  const { dispatch, getState } = signedIn('legal_consults');
  const forLawyers = { boolean_operator: 'OR', services: [{ service_id: 'legal_consults' }] };
  const items = [
    { feature_id: 'payment', service_filter: forLawyers },
    { feature_id: 'payment', service_filter: { boolean_operator: 'OR', services: [] } },
  ];
  dispatch(contentActions.getServiceFeaturesSuccess({ serviceFeatures: { items } }));
  const hasFeature = selectServiceFeatures(getState());
  expect(['payment', 'toString', 'toString'].map(hasFeature)).toEqual([false, true, true]);
  expect(report).toHaveBeenCalledTimes(1);
  expect(report).toHaveBeenCalledWith('Accessing a Service Feature that is missing from the config', {
    level: 'warning',
    extra: { feature_id: 'toString' },
  });
});

test('a feed stays on the screen while it is fetched again, even when that fails', async () => {
  const feed = { content_categories: [{ id: 'c1', name: 'Sleep', title: 'Sleep', content_subcategories: [] }] };
  const { run, dispatch, getState } = signedIn();
  const ask = async (contentId: string, status: number) => {
    playServices(() => ({ status, body: feed }));
    const action = contentActions.getCmsFeed({ contentId, locale: 'en' });
    dispatch(action);
    const { loading, processing } = getState().content.cmsFeed;
    await run(fetchCmsFeedContent, action);
    return { loading, processing, ...{ error: getState().content.cmsFeed.error } };
  };
  expect(await ask('f1', 503)).toEqual({ loading: true, processing: true, error: true });
  expect(await ask('f1', 200)).toEqual({ loading: true, processing: true, error: false });
  const stored = getState().content.cmsFeed.data.f1;
  expect(stored).toEqual(feed);
  expect(await ask('f1', 200)).toEqual({ loading: false, processing: true, error: false });
  expect(await ask('f1', 503)).toEqual({ loading: false, processing: true, error: false });
  expect(getState().content.cmsFeed.data.f1).toBe(stored);
});
