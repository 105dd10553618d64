import { microAppPage } from './microAppPage';

jest.mock('../Platform/ownScript', () => ({
  ownScript: (code: string) => ({ tag: `<script>${code}</script>`, source: '' }),
}));

/** Opens a micro-app, and returns a function that lists what it has asked the app to do. */
function open(props: { appId: string; [name: string]: unknown }) {
  const [, script = ''] = /<script>(.*)<\/script>/s.exec(microAppPage()) ?? [];
  document.body.innerHTML = '<main></main>';
  const told = jest.spyOn(window, 'postMessage').mockReturnValue();
  told.mockClear();
  document.body.append(Object.assign(document.createElement('script'), { textContent: `{${script}}` }));
  const config = { type: 'config', props, theme: { colors: {}, metrics: {} }, environment: { locale: 'en' } };
  window.dispatchEvent(new MessageEvent('message', { data: JSON.stringify(config) }));
  return (action: string) => told.mock.calls.map(([message]) => JSON.parse(message).props?.[action]).filter(Boolean);
}

const press = (name: RegExp) =>
  Array.from(document.querySelectorAll('button'))
    .find(({ textContent, hidden }) => !hidden && name.test(textContent ?? ''))
    ?.click();

test('the older booking page books a time only when the member confirms it', () => {
  const times = [9, 10].map((hour) => ({ start_at: new Date(2030, 4, 3, hour).toISOString() }));
  const asked = open({ appId: 'selfScheduling', times });

  press(/Confirm/);
  press(/9:00/);
  expect(asked('book')).toEqual([]);
  press(/Confirm/);
  expect(asked('book')).toEqual([times[0]?.start_at]);
});

test.each([
  [
    'a pharmacy',
    {
      type: 'pharmacy',
      name: 'Pharmacie du Plateau',
      address: { streetAddress: '1010, avenue du Mont-Royal Est', place: 'Montréal', regionCode: 'QC' },
      phones: [
        { countryCode: '1', number: '5145550199', type: 'FAX' },
        { countryCode: '1', number: '5145550176', type: 'MAIN' },
      ],
      onlineBookingUrl: 'https://pharmacy.example/book',
    },
    'Pharmacie du Plateau | 1010, avenue du Mont-Royal Est, Montréal | Call | Website',
    { callNumber: ['+15145550176'], openUrl: ['https://pharmacy.example/book'] },
  ],
  ['a professional without an address', { name: 'Élise Fortin', phones: null }, 'Élise Fortin', {}],
])('the health search shows %s', async (_, hit, shown, does) => {
  const answer = { ok: true, json: async () => ({ hits: [{ id: 'r1', ...hit }] }) };
  jest.spyOn(globalThis, 'fetch').mockResolvedValue(answer as Response);
  const asked = open({ appId: 'cliniaHealthNavigation' });
  Object.assign(document.querySelector('input') ?? {}, { value: 'plateau' });
  press(/Search/);
  await new Promise((resolve) => setTimeout(resolve));
  const texts = Array.from(document.querySelectorAll('article :is(h2, p, button)'), ({ textContent }) => textContent);
  expect(texts.join(' | ')).toBe(shown);
  press(/Call/);
  press(/Website/);
  for (const [action, expected] of Object.entries(does)) expect(asked(action)).toEqual(expected);
});
