import { errors } from './errors';
import type { ErrorReportingOptions } from './errors.types';

const options: ErrorReportingOptions = {
  dsn: 'https://key@errors.example.org/ca/7',
  environment: 'production',
  release: 'app@1.0.0+1',
  serverName: 'device-1',
  enableAutoSessionTracking: true,
  deactivateStacktraceMerging: true,
  beforeSend: (event) => (event.message === 'drop me' ? null : event),
  beforeBreadcrumb: (breadcrumb) => (breadcrumb.category === 'console' ? null : breadcrumb),
};

const request = jest.fn(async (_address: string, _init: { body: string }) => ({}));
const sent = () => request.mock.calls.map(([, { body }]) => JSON.parse(body.split('\n')[2] ?? ''));

beforeEach(() => {
  request.mockClear();
  Object.assign(window, { fetch: request });
  errors.init(options);
});

test('an exception is sent with its stack, the member and the breadcrumbs', () => {
  errors.setTag('brand_id', 'qel');
  errors.setUser({ id: 'member-1' });
  errors.addBreadcrumb({ category: 'console', message: 'a secret' });
  for (let step = 1; step <= 101; step++) errors.addBreadcrumb({ category: 'navigation', message: `step ${step}` });
  const error = new TypeError('broken');
  error.stack = [
    'TypeError: broken',
    '    at open (https://app.example.org/app.js:1:234)',
    '    at https://app.example.org/app.js:5:6',
    'start@https://app.example.org/app.js:7:8',
  ].join('\n');
  errors.captureException(error, { extra: { cause: new Error('deep') } });
  errors.captureException(error);

  expect(request).toHaveBeenCalledTimes(1);
  expect(request.mock.calls[0]?.[0]).toContain('https://errors.example.org/ca/api/7/envelope/?');
  const [event] = sent();
  expect(event).toMatchObject({
    environment: 'production',
    tags: { brand_id: 'qel' },
    user: { id: 'member-1' },
    extra: { cause: 'Error: deep' },
  });
  expect(event.breadcrumbs).toHaveLength(100);
  expect(event.breadcrumbs[0].message).toBe('step 2');
  const [exception] = event.exception.values;
  expect(exception).toMatchObject({ type: 'TypeError', value: 'broken' });
  expect(
    exception.stacktrace.frames.map((frame: { function?: string; lineno: number }) => [frame.function, frame.lineno]),
  ).toEqual([
    ['start', 7],
    [undefined, 5],
    ['open', 1],
  ]);
});

test('never throws, and never sends the values of a thrown object', () => {
  const circle: Record<string, unknown> = { name: 'loop' };
  circle.self = circle;
  errors.captureMessage('with a circle', { extra: { circle, twice: [circle, circle] } });
  errors.captureException({ accessToken: 'secret' });
  errors.captureMessage('drop me');
  expect(sent()).toHaveLength(2);
  expect(JSON.stringify(sent())).not.toContain('secret');
  expect(sent()[0].extra.circle).toEqual({ name: 'loop', self: '[circular]' });

  errors.init({ ...options, dsn: 'no address' });
  errors.captureMessage('nowhere to go');
  expect(request).toHaveBeenCalledTimes(2);
});

test('uncaught errors are reported once', () => {
  const error = new Error('uncaught');
  window.dispatchEvent(new ErrorEvent('error', { error }));
  window.dispatchEvent(Object.assign(new Event('unhandledrejection'), { reason: error }));
  expect(sent().filter((event) => event.exception?.values[0].value === 'uncaught')).toHaveLength(1);
});
