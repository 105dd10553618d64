/** Tests start on a working morning, so that none of them depends on the day and hour at which it runs. */
export const MOMENT = process.env.MOMENT ?? '2027-01-13T10:00';

/** How far the clock has to be turned for a moment in the local time zone. */
export const millisecondsUntil = (moment: string) => Date.parse(moment) - Date.now();

/**
 * Turns the clock of a test process or of a page, where the function runs by itself and can use nothing from outside.
 * Time goes on from there.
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
