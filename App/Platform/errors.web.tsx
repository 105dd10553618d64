import type { SyntheticEvent } from 'react';
import { clock } from './clock';
import type { Breadcrumb, ErrorEvent, ErrorReportingOptions, Errors } from './errors.types';
import { randomId } from './randomId';
import { stackFrames } from './stackFrames';

/**
 * Sends errors to Sentry with its public envelope protocol. Its own package would be a fifth of all code before the
 * first screen.
 */

const BREADCRUMBS_KEPT = 100;

let options: ErrorReportingOptions | undefined;
let user: { id: string } | null = null;
const tags: Record<string, string> = {};
let breadcrumbs: (Breadcrumb & { timestamp: number })[] = [];
/** Errors that were already reported, since many are thrown again and caught a second time. */
const reported = new WeakSet<object>();

const secondsNow = () => clock.now() / 1000;

/** An error while reporting must not affect the app. */
function quietly(report: () => void) {
  try {
    report();
  } catch (error) {
    console.warn('An error could not be reported', error);
  }
}

/** `JSON.stringify` alone would turn errors into empty objects and fail on circular references. */
function toJson(event: ErrorEvent): string {
  const above: unknown[] = [];
  return JSON.stringify(event, function (this: unknown, _key, value) {
    if (value instanceof Error) return `${value.name}: ${value.message}`;
    if (typeof value !== 'object' || value === null) return value;
    while (above.length > 0 && above.at(-1) !== this) above.pop();
    if (above.includes(value)) return '[circular]';
    above.push(value);
    return value;
  });
}

/** Turns a DSN, "https://key@host/project", into the address for reports. */
function envelopeAddress(dsn: string): string | undefined {
  const [, protocol, key, host, project] = /^(https?:)\/\/([^@]+)@(.+)\/([^/]+)$/.exec(dsn) ?? [];
  return project && `${protocol}//${host}/api/${project}/envelope/?sentry_version=7&sentry_key=${key}`;
}

function send(details: ErrorEvent) {
  const address = options && envelopeAddress(options.dsn);
  if (!options || !address) return;
  const id = randomId().replaceAll('-', '');
  const event = options.beforeSend({
    event_id: id,
    timestamp: secondsNow(),
    platform: 'javascript',
    level: 'error',
    environment: options.environment,
    release: options.release,
    server_name: options.serverName,
    tags: { ...tags },
    user: user ?? undefined,
    breadcrumbs,
    request: { url: location.href, headers: { 'User-Agent': navigator.userAgent } },
    ...details,
  });
  if (!event) return;
  const envelope = [JSON.stringify({ event_id: id }), JSON.stringify({ type: 'event' }), toJson(event)].join('\n');
  // Sent as plain text, because other types would need a CORS preflight request.
  fetch(address, { method: 'POST', body: envelope, credentials: 'omit' }).catch(() => {});
}

/** Code can also throw a text or another object. Of an object, only the names of its fields are safe to send. */
function describe(thrown: unknown): { type: string; value: string; stack?: string } {
  if (thrown instanceof Error) return { type: thrown.name, value: thrown.message, stack: thrown.stack };
  if (typeof thrown !== 'object' || thrown === null) return { type: 'Error', value: String(thrown) };
  return { type: 'Error', value: `Thrown: a record of ${Object.keys(thrown).join(', ')}` };
}

function capture(thrown: unknown, extra: Record<string, unknown> | undefined, handled: boolean) {
  if (typeof thrown === 'object' && thrown !== null) {
    if (reported.has(thrown)) return;
    reported.add(thrown);
  }
  const { type, value, stack } = describe(thrown);
  const frames = stackFrames(stack);
  const stacktrace = frames.length > 0 ? { frames } : undefined;
  send({ extra, exception: { values: [{ type, value, stacktrace, mechanism: { type: 'generic', handled } }] } });
}

function addBreadcrumb(breadcrumb: Breadcrumb) {
  const kept = options ? options.beforeBreadcrumb(breadcrumb) : breadcrumb;
  if (kept) breadcrumbs = [...breadcrumbs, { ...kept, timestamp: secondsNow() }].slice(-BREADCRUMBS_KEPT);
}

/** Names the touched element by its test id or role, because its text may be the member's own. */
function noteTouch({ target }: SyntheticEvent) {
  const touched = target instanceof Element ? target.closest('[data-testid], [role], a, button, input') : null;
  const name = touched?.getAttribute('data-testid') ?? touched?.getAttribute('role') ?? touched?.localName;
  if (name) quietly(() => addBreadcrumb({ category: 'touch', level: 'info', message: `Touched ${name}` }));
}

function watchForUncaughtFaults() {
  // Without an error object, it is only a notice from the browser or comes from another site's script.
  window.addEventListener('error', ({ error }) => error && quietly(() => capture(error, undefined, false)));
  window.addEventListener('unhandledrejection', ({ reason }) => quietly(() => capture(reason, undefined, false)));
}

export const errors: Errors = {
  init(given) {
    if (!options) watchForUncaughtFaults();
    options = given;
  },
  setTag(name, value) {
    tags[name] = value;
  },
  setUser(given) {
    user = given;
  },
  captureException: (error, context) => quietly(() => capture(error, context?.extra, true)),
  captureMessage: (message, context) => quietly(() => send({ message, level: 'info', ...context })),
  addBreadcrumb: (breadcrumb) => quietly(() => addBreadcrumb(breadcrumb)),
  TouchBoundary: ({ children }) => (
    <div style={{ display: 'contents' }} onClickCapture={noteTouch}>
      {children}
    </div>
  ),
  // Browsers have no native code, so this throws an uncaught error instead.
  nativeCrash: () =>
    void setTimeout(() => {
      throw new Error('Test crash');
    }),
};
