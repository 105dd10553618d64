import { AppConfig } from '../Config/AppConfig';
import type { AnalyticsSchemas } from '../Config/analyticsSchemas';
import { analyticsTracker } from '../Platform/analyticsTracker';
import type { SelfDescribing, StructuredEvent } from '../Platform/analyticsTracker.types';
import { clock } from '../Platform/clock';
import { device } from '../Platform/device';
import { errors } from '../Platform/errors';

type Data = Record<string, unknown>;
type EventEntry = AnalyticsSchemas['events'][string];

export const LAUNCH_CATEGORY = { START: 'start launch', EXIT: 'exit launch' } as const;
export const SCROLL_BEHAVIOUR_ACTIONS = { SCROLL_OUT_OF_VIEW: 'scroll component out of view' } as const;

const ALWAYS = ['app_info', 'tenant'];

let hasTracker = false;

/** The connection to the collector. Nothing is sent before `init`. */
export const _Snowplow = {
  init(): void {
    if (hasTracker) analyticsTracker.removeAll();
    analyticsTracker.create({
      namespace: AppConfig.SNOWPLOW.NAMESPACE,
      endpoint: AppConfig.SNOWPLOW.ENDPOINT,
      appId: AppConfig.SNOWPLOW.APP_ID,
      foregroundTimeoutSeconds: 600,
      backgroundTimeoutSeconds: 300,
    });
    hasTracker = true;
  },
  trackEvent(schema: string, data: Data, entities: SelfDescribing[]): void {
    if (hasTracker) analyticsTracker.trackSelfDescribing({ schema, data }, entities);
  },
  trackStructuredEvent(event: StructuredEvent, entities: SelfDescribing[]): void {
    if (hasTracker) analyticsTracker.trackStructured(event, entities);
  },
  trackScreen(name: string, type: string | undefined, entities: SelfDescribing[]): void {
    if (hasTracker) analyticsTracker.trackScreenView({ name, type }, entities);
  },
  setSubject(id?: string | number | null): void {
    if (hasTracker) analyticsTracker.setSubject(id === undefined || id === null ? null : String(id));
  },
};

let eventPairing: AnalyticsSchemas['events'] = {};
let entityPairing: AnalyticsSchemas['entities'] = {};
/** In the order in which they were attached. Events list them in this order. */
let activeEntities = new Map<string, SelfDescribing>();
let currentId: string | null = null;

/** An undefined value must not replace the default. */
const given = (data: Data): Data => Object.fromEntries(Object.entries(data).filter(([, value]) => value !== undefined));

const entry = <Entry>(table: Record<string, Entry>, name: string): Entry | undefined =>
  Object.hasOwn(table, name) ? table[name] : undefined;

/** Reports what members do. The calls return at once, and do nothing before `init`. */
export const _Analytics = {
  extractAdditionalProperties: (eventName: string): EventEntry | undefined => entry(eventPairing, eventName),

  getEntities: (names: readonly string[]): SelfDescribing[] =>
    [...activeEntities].filter(([name]) => names.includes(name)).map(([, entity]) => entity),

  trackEvent(eventName: string, properties: Data = {}, extraEntities: readonly string[] = []): void {
    if (!hasTracker) return;
    const event = _Analytics.extractAdditionalProperties(eventName);
    if (!event) {
      errors.captureMessage(`Attempting to send an unmapped event ${eventName}`);
      return;
    }
    const entities = _Analytics.getEntities([...(event.entities ?? []), ...extraEntities]);
    _Snowplow.trackEvent(event.schema, { ...event.properties, ...given(properties) }, entities);
  },

  identify(id?: string | number | null): void {
    if (!hasTracker || !id || String(id) === currentId || id === 'undefined') return;
    currentId = String(id);
    _Snowplow.setSubject(currentId);
  },

  clearIdentify(): void {
    currentId = null;
    _Snowplow.setSubject(null);
  },

  trackScreen(name = 'splash', type?: string): void {
    if (device.platform !== 'web') _Snowplow.trackScreen(name, type, _Analytics.getEntities(ALWAYS));
    else if (name) _Analytics.trackEvent('navigation', { screen_name: name });
  },

  /** Reports a milestone of the start-up, and adds it as a breadcrumb to error reports. */
  trackLoadingTime({
    category = 'Launch time',
    action = 'Action',
    label,
    property = 'time',
    value = clock.now(),
  }: Partial<StructuredEvent> = {}): void {
    if (!hasTracker) return;
    _Analytics.trackStructuredEvent(category, action, label, property, value);
    errors.addBreadcrumb({ category: 'Metrics', level: 'info', message: label ? `${action} - ${label}` : action });
  },

  trackScrollingBehaviour({
    category = 'Scrolling behaviour',
    action = SCROLL_BEHAVIOUR_ACTIONS.SCROLL_OUT_OF_VIEW,
    label,
  }: Partial<Pick<StructuredEvent, 'category' | 'action' | 'label'>> = {}): void {
    _Analytics.trackStructuredEvent(category, action, label);
  },

  trackStructuredEvent(category: string, action: string, label?: string, property?: string, value?: number): void {
    _Snowplow.trackStructuredEvent({ category, action, label, property, value }, _Analytics.getEntities(ALWAYS));
  },

  attachEntity(name: string, data: Data = {}): void {
    if (!hasTracker) return;
    const entity = entry(entityPairing, name);
    if (entity) activeEntities.set(name, { schema: entity.schema, data: { ...entity.data, ...given(data) } });
    else errors.captureException(new Error(`Attempt to attach untracked entity ${name}`));
  },

  detachEntity(name: string): void {
    activeEntities.delete(name);
  },

  /** Also runs when the region changes and has another collector. Attached entities and the member's id are cleared. */
  init(): void {
    eventPairing = AppConfig.ANALYTICS_SCHEMAS.events;
    entityPairing = AppConfig.ANALYTICS_SCHEMAS.entities;
    activeEntities = new Map();
    currentId = null;
    _Snowplow.init();
    _Analytics.attachEntity('app_info', { brand_id: AppConfig.BRAND_ID, app_version: device.getReadableVersion() });
  },
};
