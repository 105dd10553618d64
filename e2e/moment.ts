/** Tests start on a working morning, so that their result doesn't depend on the day and time of the run. */
export const MOMENT = process.env.MOMENT ?? '2027-01-13T10:00';

/** How far the clock must be moved to reach this moment in the local time zone. */
export const millisecondsUntil = (moment: string) => Date.parse(moment) - Date.now();

/**
 * Moves the clock of a test process or of a page. Time continues from there. Playwright copies this function into
 * pages, so it can't use anything from outside.
 */
export function turnClock(ahead: number, place: { Date: DateConstructor } = globalThis): void {
  const RealDate = place.Date;
  const now = () => RealDate.now() + ahead;
  place.Date = new Proxy(RealDate, {
    construct: (target, given, newTarget) => Reflect.construct(target, given.length > 0 ? given : [now()], newTarget),
    apply: (target) => new target(now()).toString(),
    get: (target, name) => (name === 'now' ? now : Reflect.get(target, name)),
  });
}
