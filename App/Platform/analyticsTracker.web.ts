import type { AnalyticsTracker, SelfDescribing, TrackerOptions } from './analyticsTracker.types';
import { appInfo } from './appInfo';
import { clock } from './clock';
import { randomId } from './randomId';

/** Sends events in batches to a Snowplow collector, using its public tracker protocol. */

const IGLU = 'iglu:com.snowplowanalytics';
const WAIT_FOR_MORE_MS = 500;
const EVENTS_KEPT = 200;

type Payload = Record<string, string>;
type Collector = { options: TrackerOptions; subject: string | null; waiting: Payload[] };

let collector: Collector | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;

/** Other errors are final: the collector would refuse the same events again. */
const worthAnotherTry = ({ status }: Response) => status >= 500 || status === 408 || status === 429;

async function flush(target = collector) {
  clearTimeout(timer);
  timer = undefined;
  if (!target || target.waiting.length === 0) return;
  const events = target.waiting;
  target.waiting = [];
  const body = JSON.stringify({ schema: `${IGLU}.snowplow/payload_data/jsonschema/1-0-4`, data: events });
  const sent = await fetch(`${target.options.endpoint}/com.snowplowanalytics.snowplow/tp2`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json; charset=UTF-8' },
    body,
    credentials: 'omit',
    // Lets the request finish after the page is closed. Browsers allow this only up to 64 KB.
    keepalive: body.length < 40_000,
  }).then(
    (response) => !worthAnotherTry(response),
    () => false,
  );
  // Failed events are sent with the next one, so that no timer keeps running while the collector is down.
  if (!sent) target.waiting = [...events, ...target.waiting].slice(-EVENTS_KEPT);
}

function track(event: Payload, entities: SelfDescribing[]) {
  if (!collector) return;
  const { options, subject, waiting } = collector;
  const payload: Payload = {
    ...event,
    eid: randomId(),
    dtm: String(clock.now()),
    p: 'web',
    tv: `tessarin-${appInfo.version}`,
    aid: options.appId,
    tna: options.namespace,
  };
  if (subject) payload.uid = subject;
  if (entities.length > 0) {
    payload.co = JSON.stringify({ schema: `${IGLU}.snowplow/contexts/jsonschema/1-0-1`, data: entities });
  }
  collector.waiting = [...waiting, payload].slice(-EVENTS_KEPT);
  timer ??= setTimeout(flush, WAIT_FOR_MORE_MS);
}

function trackSelfDescribing(event: SelfDescribing, entities: SelfDescribing[]) {
  const envelope = { schema: `${IGLU}.snowplow/unstruct_event/jsonschema/1-0-0`, data: event };
  track({ e: 'ue', ue_pr: JSON.stringify(envelope) }, entities);
}

// The last event that is reliable in every browser: phones close hidden pages without notice.
document.addEventListener('visibilitychange', () => {
  if (document.visibilityState === 'hidden') flush();
});

export const analyticsTracker: AnalyticsTracker = {
  create(options) {
    collector = { options, subject: null, waiting: [] };
  },
  removeAll() {
    flush();
    collector = undefined;
  },
  trackSelfDescribing,
  trackStructured({ category, action, label, property, value }, entities) {
    const event: Payload = { e: 'se', se_ca: category, se_ac: action };
    if (label !== undefined) event.se_la = label;
    if (property !== undefined) event.se_pr = property;
    if (value !== undefined) event.se_va = String(value);
    track(event, entities);
  },
  trackScreenView({ name, type }, entities) {
    const data = { id: randomId(), name, type };
    trackSelfDescribing({ schema: `${IGLU}.mobile/screen_view/jsonschema/1-0-0`, data }, entities);
  },
  setSubject(userId) {
    if (collector) collector.subject = userId;
  },
};
