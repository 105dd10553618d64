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

// These shapes keep the usable parts of the content service's documents: an editor's mistake must only cost one entry.

/** Drops entries with an id that appeared before, because they could never be found. */
const listOfDistinct =
  <Entry extends { id: string | number }>(entry: Shape<Entry>): Shape<Entry[]> =>
  (value) => {
    const entries = listOf(entry)(value);
    return entries?.filter((one, index) => entries.findIndex((other) => other.id === one.id) === index);
  };

/** Uses the name as the id when that is missing. */
const named =
  <Entry extends { id?: string }>(shape: Shape<Entry>, nameOf: (entry: Entry) => string) =>
  (value: unknown): (Entry & { id: string }) | undefined => {
    const entry = shape(value);
    return entry && { ...entry, id: entry.id ?? nameOf(entry) };
  };

/**
 * An unreadable service becomes one that no member has, so that the element isn't shown to members it isn't meant for.
 */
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
  // Drops services that lead nowhere.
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

/** Accepts "20", "20 min" or 20. */
const minutes: Shape<number> = (value) => number(Number.parseInt(String(value), 10));

const contentItem: Shape<ContentItem> = record(
  { id, title: text },
  {
    locale: text,
    language: text,
    length: minutes,
    difficulty: text,
    thumbnail: record({ url: text }),
    // The type of an entry depends on which of these fields exist, even if they are empty.
    audio: anything,
    video: anything,
    content: anything,
    service_filter: serviceFilter,
  },
);

/** Entries that are shown under a title, and found by their name. */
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

/** Sub-tabs are opened by name, so the name is the id. */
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
