import { clock } from '../Platform/clock';
import { createDays, dayKeyOf, dayOfKey, firstDayOf, splitSlotsByDay, splitSlotsByDayPart, withOffset } from './days';
import { calendarText } from './parts/calendarText';
import { getTimeframeUnit } from './parts/TimeFrameMessage';

/** Changes the device's time zone. The project's test environment provides it. */
declare const setTimeZone: (zone: string) => void;

const spring = { night: '2027-03-14', before: '2027-03-13', after: '2027-03-15' };
const autumn = { night: '2027-11-07', before: '2027-11-06', after: '2027-11-08' };

describe.each([
  ['America/New_York', '-05:00', '-04:00'],
  ['America/St_Johns', '-03:30', '-02:30'],
])('in %s', (zone, winter, summer) => {
  beforeEach(() => setTimeZone(zone));

  test.each([
    ['spring', spring, winter, summer],
    ['autumn', autumn, summer, winter],
  ])('no day is missing or repeated when clocks change in %s', (_, { before, night, after }, first, last) => {
    const days = createDays(`${before}T23:30:00${first}`, `${after}T00:10:00${last}`);
    expect(days.map(withOffset)).toEqual([
      `${before}T00:00:00${first}`,
      `${night}T00:00:00${first}`,
      `${after}T00:00:00${last}`,
    ]);
    expect(days.map((day) => dayOfKey(dayKeyOf(day)).valueOf())).toEqual(days.map((day) => day.valueOf()));

    jest.spyOn(clock, 'now').mockReturnValue(Date.parse(`${night}T23:50:00${last}`));
    expect(days.map((day) => calendarText(day, 'timeslot_formats').split(',')[0])).toEqual([
      'Yesterday',
      'Today',
      'Tomorrow',
    ]);
    const [from, , until] = days;
    if (from && until) expect([getTimeframeUnit(from, until), until.diff(from, 'days')]).toEqual(['days', 2]);
  });
});

test('days and times of day follow the time zone of a member who travels', () => {
  const slots = [{ start_at: '2030-05-04T02:30:00Z' }, { start_at: '2030-05-04T16:00:00Z' }];
  setTimeZone('America/Vancouver');
  expect([...splitSlotsByDay(slots).keys()]).toEqual(['2030-05-03', '2030-05-04']);
  expect(splitSlotsByDayPart(slots)).toEqual({ morning: [slots[1]], afternoon: [], evening: [slots[0]] });
  setTimeZone('America/St_Johns');
  expect([...splitSlotsByDay(slots).keys()]).toEqual(['2030-05-04']);
  expect(splitSlotsByDayPart(slots)).toEqual({ morning: [slots[0]], afternoon: [slots[1]], evening: [] });
});

test('a booking period that has already begun starts today, and one without an end has no days', () => {
  jest.spyOn(clock, 'now').mockReturnValue(Date.parse('2030-05-10T15:00:00Z'));
  expect(firstDayOf('2030-05-01T10:00:00Z').toISOString()).toBe('2030-05-10T15:00:00.000Z');
  expect(firstDayOf('2030-05-12T10:00:00Z').toISOString()).toBe('2030-05-12T10:00:00.000Z');
  expect(createDays(firstDayOf('soon'), 'never')).toEqual([]);
  expect(createDays('2030-05-01', '9999-01-01').length).toBeLessThan(1000);
});
