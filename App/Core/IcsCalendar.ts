import { AppConfig } from '../Config/AppConfig';
import { dayjs } from '../I18n/dates';
import { clock } from '../Platform/clock';
import { randomId } from '../Platform/randomId';

type Text = string | string[] | undefined;

export type ParsedEvent = {
  /** As written in the calendar, with its escapes. A list if the calendar has several. */
  title: Text;
  description: Text;
  /** "2024-05-01T14:30:00.000Z". Missing if the calendar has no readable date. */
  startDate?: string;
  endDate?: string;
  allDay?: boolean;
};

const ADDRESS = 'data:text/calendar;charset=utf8,';

/** The properties of the first event. The keys include parameters: "DTSTART;TZID=America/Toronto". */
function firstEventOf(calendar: string): Record<string, string[]> {
  const unfolded = calendar.replace(/(\r\n|\n|\r)[ \t]/g, '');
  const open: string[] = [];
  let event: Record<string, string[]> | undefined;
  for (const line of unfolded.split(/\r\n|\n|\r/)) {
    const [, key = '', value = ''] = /^([^:]*):(.*)$/.exec(line) ?? [];
    // Events can contain other parts, such as alarms, which have descriptions too.
    const isInEvent = open.join('/') === 'VCALENDAR/VEVENT';
    if (key === 'BEGIN') open.push(value);
    else if (key === 'END' && isInEvent) break;
    else if (key === 'END') open.pop();
    else if (key && isInEvent) {
      event ??= Object.create(null) as Record<string, string[]>;
      event[key] = [...(event[key] ?? []), value];
    }
  }
  if (!event) throw new Error('The calendar has no event');
  return event;
}

/** How many milliseconds the clocks in a time zone are ahead of UTC. Throws if the zone is unknown. */
function offsetAt(moment: number, timeZone: string): number {
  const shown = new Date(moment).toLocaleString('en-US', { timeZone, hour12: false });
  const [month = 0, day, year = 0, hour = 0, minute, second] = (shown.match(/\d+/g) ?? []).map(Number);
  // At midnight, the hour can be 24.
  return Date.UTC(year, month - 1, day, hour % 24, minute, second) - moment;
}

/** Turns a time that was read as UTC into the moment at which clocks in the time zone show it. */
const momentIn = (timeZone: string, moment: number): number =>
  moment - offsetAt(moment - offsetAt(moment, timeZone), timeZone);

function readMoment(event: Record<string, string[]>, name: string) {
  const [key, [value = ''] = []] = Object.entries(event).find(([key]) => key.split(';')[0] === name) ?? [''];
  const zone = /;TZID="?([^";]+)/.exec(key)?.[1];
  try {
    const written = dayjs.utc(value.replace(/Z$/, ''));
    const moment = zone && !value.endsWith('Z') ? dayjs.utc(momentIn(zone, written.valueOf())) : written;
    if (moment.isValid()) return { moment, isDay: !value.includes('T') };
  } catch {
    // The time zone is unknown.
  }
  return undefined;
}

/** Reads the event from a link with a calendar file. Throws if there is none. */
export function parseIcsUrl(link: string): ParsedEvent {
  const event = firstEventOf(decodeURIComponent(link).replace(/^data:[^,]*,/, ''));
  const textOf = (name: string): Text => (event[name]?.[1] === undefined ? event[name]?.[0] : event[name]);
  const start = readMoment(event, 'DTSTART');
  const isDay = start?.isDay ?? false;
  const end = readMoment(event, 'DTEND')?.moment ?? start?.moment.add(isDay ? 1 : 0, 'day');
  return {
    title: textOf('SUMMARY'),
    description: textOf('DESCRIPTION'),
    startDate: start?.moment.toISOString(),
    endDate: end?.toISOString(),
    ...(isDay && { allDay: true }),
  };
}

/** Lines in calendar files are limited to 75 bytes. The rest continues on the next line, after a space. */
function fold(line: string): string {
  let length = 0;
  const characters = Array.from(line, (character) => {
    const size = character < '\u0080' ? 1 : 4;
    const isFull = length + size > 74;
    length = isFull ? size : length + size;
    return isFull ? `\r\n ${character}` : character;
  });
  return characters.join('');
}

const escaped = (text: string) => text.replace(/[\\;,]/g, '\\$&').replace(/\r\n|\n|\r/g, '\\n');

const timeOf = (date: { toISOString(): string }) => `${date.toISOString().slice(0, 16).replace(/[-:]/g, '')}00Z`;

type NewEvent = {
  title: string;
  description: string;
  start: { toISOString(): string };
  end: { toISOString(): string };
};

/** A calendar file with one event, as a link with which a browser adds it to the member's calendar. */
export async function createIcsFile({ title, description, start, end }: NewEvent): Promise<string> {
  const calendar = [
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    `PRODID:-//${AppConfig.PRODUCT_NAME_WEB}//EN`,
    'BEGIN:VEVENT',
    `UID:${randomId()}`,
    `DTSTAMP:${timeOf(new Date(clock.now()))}`,
    `DTSTART:${timeOf(start)}`,
    `DTEND:${timeOf(end)}`,
    `SUMMARY:${escaped(title)}`,
    `DESCRIPTION:${escaped(description)}`,
    'END:VEVENT',
    'END:VCALENDAR',
    '',
  ];
  // Encoded, because a "#" would end the file's contents.
  return ADDRESS + encodeURI(calendar.map(fold).join('\r\n')).replaceAll('#', '%23');
}
