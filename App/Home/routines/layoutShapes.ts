import { anything, flag, id, listOf, number, oneOf, record, type Shape, tableOf, text } from '@tessarin/shape';
import type { ContentCategory, ContentFeed, ContentItem, ContentSubcategory } from '../../Services/contentRecords';
import type {
  AppLayout,
  AppService,
  LayoutComponent,
  LayoutScreen,
  LayoutTab,
  QuickAction,
  RichTextNode,
  ServiceCategoryItem,
  ServiceFeature,
} from '../state/layout';

// What is usable of the content service's documents. An editor's slip there must cost members no more than the one entry.

/** Entries that can be told apart: of those with the same id, only the first would ever be found. */
const listOfDistinct =
  <Entry extends { id: string | number }>(entry: Shape<Entry>): Shape<Entry[]> =>
  (value) => {
    const entries = listOf(entry)(value);
    return entries?.filter((one, index) => entries.findIndex((other) => other.id === one.id) === index);
  };

/** The name stands in for an id that is missing. */
const named =
  <Entry extends { id?: string }>(shape: Shape<Entry>, nameOf: (entry: Entry) => string) =>
  (value: unknown): (Entry & { id: string }) | undefined => {
    const entry = shape(value);
    return entry && { ...entry, id: entry.id ?? nameOf(entry) };
  };

/** One that can't be read is one that nobody has: an element must not show to those whom it isn't for. */
const service = (value: unknown) => record({ service_id: text }, { id, name: text })(value) ?? { service_id: '' };
const serviceFilter = record({}, { boolean_operator: text, services: listOf(service) });
const forSome = { id, service_filter: serviceFilter };

const richText: Shape<RichTextNode> = (value) =>
  record(
    { nodeType: text },
    { data: tableOf(anything), content: listOf(richText), value: text, marks: listOf(record({ type: text })) },
  )(value);

const appService: Shape<AppService> = (value) => {
  const found = named(
    record(
      { name: text, title: text, action_type: oneOf('episode_creation', 'url', 'navigation') },
      { ...forSome, short_subtitle: text, icon: record({ url: text }), tag: text, action_value: text },
    ),
    ({ name }) => name,
  )(value);
  // A tile that leads nowhere is worse than none.
  return found?.action_type === 'navigation' || found?.action_value ? found : undefined;
};

const serviceCategory: Shape<ServiceCategoryItem> = named(
  record(
    { name: text, title: text },
    {
      ...forSome,
      placeholder_health_issue_type_id: text,
      short_subtitle: text,
      long_subtitle: richText,
      icon_name: text,
      tag: text,
      show_privacy_policy: flag,
      show_emergency_services: flag,
      app_services: listOfDistinct(appService),
      scope_of_practice: record({ id, title: text }, { subtitle: text }),
    },
  ),
  ({ name }) => name,
);

const quickAction: Shape<QuickAction> = named(
  record({ title: text, screen_name: text }, { ...forSome, name: text, icon_name: text, tab_name: text }),
  ({ title }) => title,
);

/** "20", "20 min" or 20. */
const minutes: Shape<number> = (value) => number(Number.parseInt(String(value), 10));

const contentItem: Shape<ContentItem> = record(
  { id, title: text },
  {
    locale: text,
    language: text,
    length: minutes,
    difficulty: text,
    thumbnail: record({ url: text }),
    // Which of these fields an entry has says what it is, also when nothing is in it.
    audio: anything,
    video: anything,
    content: anything,
    service_filter: serviceFilter,
  },
);

/** What is shown under a title, and known by its name. */
const shelved = <Entry extends { id?: string; name: string; title?: string }>(shape: Shape<Entry>) =>
  listOfDistinct((value) => {
    const entry = shape(value);
    return entry && { ...entry, id: entry.id ?? entry.name, title: entry.title ?? entry.name };
  });

const subcategories: Shape<ContentSubcategory[]> = shelved(
  record({ name: text, data: listOfDistinct(contentItem) }, { id, title: text }),
);

const categories: Shape<ContentCategory[]> = shelved(
  record({ name: text, content_subcategories: subcategories }, { id, title: text }),
);

export const feedDocument: Shape<ContentFeed> = record({ content_categories: categories });

const component: Shape<LayoutComponent> = named(
  record(
    { mobile_component_name: text },
    {
      ...forSome,
      name: text,
      data: record(
        {},
        {
          id,
          items: listOfDistinct(serviceCategory),
          actions: listOf(quickAction),
          documents: listOfDistinct(contentItem),
        },
      ),
    },
  ),
  ({ mobile_component_name }) => mobile_component_name,
);

/** Sub-tabs are opened by their names. */
const tab: Shape<LayoutTab> = (value) => {
  const found = record({ name: text, component }, { title: text, service_filter: serviceFilter })(value);
  return found && { ...found, id: found.name, title: found.title ?? found.name };
};

const screen: Shape<LayoutScreen> = record(
  { mobile_scene_key: text },
  {
    ...forSome,
    name: text,
    title: text,
    nav_icon_name: text,
    components: listOfDistinct(component),
    tabs: listOfDistinct(tab),
  },
);

export const layoutDocument: Shape<AppLayout> = record({ screens: listOf(screen) }, { id });

export const featuresDocument: Shape<{ items: ServiceFeature[] }> = record({
  items: listOf(record({ feature_id: text }, { service_filter: serviceFilter })),
});
