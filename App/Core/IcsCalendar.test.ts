import { createIcsFile, parseIcsUrl } from './IcsCalendar';

const link = (...lines: string[]) =>
  `data:text/calendar;charset=utf8,${encodeURI(['BEGIN:VCALENDAR', 'BEGIN:VEVENT', ...lines, 'END:VEVENT', 'END:VCALENDAR'].join('\r\n'))}`;

test.each<[string, string[], object]>([
  ['in UTC', ['DTSTART:20240501T143000Z'], { startDate: '2024-05-01T14:30:00.000Z' }],
  [
    'in a time zone, in summer and in winter',
    ['DTSTART;TZID=America/Toronto:20240501T143000', 'DTEND;TZID="America/Toronto":20241220T143000'],
    { startDate: '2024-05-01T18:30:00.000Z', endDate: '2024-12-20T19:30:00.000Z' },
  ],
  [
    'where the time zone has no short name',
    ['DTSTART;TZID=Europe/Paris:20240501T143000'],
    { startDate: '2024-05-01T12:30:00.000Z' },
  ],
  [
    'a whole day',
    ['DTSTART;VALUE=DATE:20240501'],
    { startDate: '2024-05-01T00:00:00.000Z', endDate: '2024-05-02T00:00:00.000Z', allDay: true },
  ],
  ['missing', ['SUMMARY:x'], { startDate: undefined }],
  ['in an unknown time zone', ['DTSTART;TZID=Somewhere:20240501T143000'], { startDate: undefined }],
])('the start of an event: %s', (_, lines, expected) => {
  expect(parseIcsUrl(link(...lines))).toMatchObject(expected);
});

test('the texts are those of the event itself, with folded lines joined', () => {
  const lines = [
    'SUMMARY:Follow-up\\, again',
    'DESCRIPTION:Bring your ca',
    ' rd',
    'BEGIN:VALARM',
    'DESCRIPTION:Reminder',
    'END:VALARM',
    'COMMENT:x',
  ];
  expect(parseIcsUrl(link(...lines))).toMatchObject({
    title: 'Follow-up\\, again',
    description: 'Bring your card',
  });
  expect(parseIcsUrl(link('DESCRIPTION:One', 'DESCRIPTION:Two')).description).toEqual(['One', 'Two']);
});

test.each(['data:text/calendar;charset=utf8,%E0%A4%A', 'data:text/calendar;charset=utf8,BEGIN:VCALENDAR'])(
  '%s has no event',
  (address) => {
    expect(() => parseIcsUrl(address)).toThrow();
  },
);

test('a written event can be read again, whatever characters its texts contain', async () => {
  const start = new Date('2024-05-01T14:30:45Z');
  const end = new Date('2024-05-01T15:00:00Z');
  const title = `Room #4; ${'très long '.repeat(20)}`;
  const address = await createIcsFile({ title, description: 'First line\nSecond', start, end });
  expect(address).not.toMatch(/[#\s]/);
  for (const line of decodeURIComponent(address).split('\r\n').slice(1)) {
    expect(new TextEncoder().encode(line).length).toBeLessThanOrEqual(75);
  }
  expect(parseIcsUrl(address)).toEqual({
    title: title.replace(';', '\\;'),
    description: 'First line\\nSecond',
    startDate: '2024-05-01T14:30:00.000Z',
    endDate: '2024-05-01T15:00:00.000Z',
  });
});
