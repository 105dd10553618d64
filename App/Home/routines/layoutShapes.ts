import { anything, flag, id, listOf, number, oneOf, record, type Shape, tableOf, text } from '@tessarin/shape';
import type { RichTextNode } from '../state/layout';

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
export const serviceFilter = record({}, { boolean_operator: text, services: listOf(service) });
const forSome = { id, service_filter: serviceFilter };

const richText: Shape<RichTextNode> = (value) =>
  record(
    { nodeType: text },
    { data: tableOf(anything), content: listOf(richText), value: text, marks: listOf(record({ type: text })) },
  )(value);

/** A service of a category. */
export const appService = (value: unknown) => {
  const found = named(
    record(
      { name: text, title: text, action_type: oneOf('episode_creation', 'url', 'navigation') },
      {
        ...forSome,
        short_subtitle: text,
        icon: record({ url: text }),
        tag: text,
        /** A command for the care bot, or a web address. */
        action_value: text,
      },
    ),
    ({ name }) => name,
  )(value);
  // Drops services that lead nowhere.
  return found?.action_type === 'navigation' || found?.action_value ? found : undefined;
};

/** A kind of care that members can ask for, such as physical health or legal advice. */
export const serviceCategory = named(
  record(
    { name: text, title: text },
    {
      ...forSome,
      /** Conversations about this type of issue have this category's icon. */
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

export const quickAction = named(
  record(
    // The tab to open, and the sub-tab in it.
    { title: text, screen_name: text },
    { ...forSome, name: text, icon_name: text, tab_name: text },
  ),
  ({ title }) => title,
);

/** Accepts "20", "20 min" or 20. */
const minutes: Shape<number> = (value) => number(Number.parseInt(String(value), 10));

/** An article, a video or an audio recording from the library. */
export const contentItem = record(
  { id, title: text },
  {
    locale: text,
    /** Some items have this instead of `locale`. */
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

const subcategories = shelved(record({ name: text, data: listOfDistinct(contentItem) }, { id, title: text }));

const categories = shelved(record({ name: text, content_subcategories: subcategories }, { id, title: text }));

export const feedDocument = record({ content_categories: categories });

export const component = named(
  record(
    /** The name of the widget that draws it. */
    { mobile_component_name: text },
    {
      ...forSome,
      name: text,
      // Each widget reads only its own fields.
      data: record(
        {},
        {
          /** The feed that the library shows. */
          id,
          /** The kinds of care that Get Care shows. */
          items: listOfDistinct(serviceCategory),
          /** For the quick actions on Today. */
          actions: listOf(quickAction),
          /** For the carousel on Today. */
          documents: listOfDistinct(contentItem),
        },
      ),
    },
  ),
  ({ mobile_component_name }) => mobile_component_name,
);

/** Sub-tabs are opened by name, so the name is the id. */
export const tab = (value: unknown) => {
  const found = record({ name: text, component }, { title: text, service_filter: serviceFilter })(value);
  return found && { ...found, id: found.name, title: found.title ?? found.name };
};

/** A tab of the home. Today has components; the others have sub-tabs. */
export const screen = record(
  /** The name of the tab's route. */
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

export const layoutDocument = record({ screens: listOf(screen) }, { id });

/** A part of the app that only some members have. */
export const serviceFeature = record({ feature_id: text }, { service_filter: serviceFilter });

export const featuresDocument = record({ items: listOf(serviceFeature) });
