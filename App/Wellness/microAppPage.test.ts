import { microAppPage } from './microAppPage';

jest.mock('../Platform/ownScript', () => ({
  ownScript: (code: string) => ({ tag: `<script>${code}</script>`, source: '' }),
}));

test('the older booking page books a time only when the member confirms it', () => {
  const [, script = ''] = /<script>(.*)<\/script>/s.exec(microAppPage()) ?? [];
  document.body.innerHTML = '<main></main>';
  const told = jest.spyOn(window, 'postMessage').mockReturnValue();
  document.body.append(Object.assign(document.createElement('script'), { textContent: script }));

  const times = [9, 10].map((hour) => ({ start_at: new Date(2030, 4, 3, hour).toISOString() }));
  const config = {
    type: 'config',
    props: { appId: 'selfScheduling', times },
    theme: { colors: {}, metrics: {} },
    environment: { locale: 'en' },
  };
  window.dispatchEvent(new MessageEvent('message', { data: JSON.stringify(config) }));
  const press = (name: RegExp) =>
    Array.from(document.querySelectorAll('button'))
      .find(({ textContent, hidden }) => !hidden && name.test(textContent ?? ''))
      ?.click();
  const booked = () => told.mock.calls.map(([message]) => JSON.parse(message).props?.book).filter(Boolean);

  press(/Confirm/);
  press(/9:00/);
  expect(booked()).toEqual([]);
  press(/Confirm/);
  expect(booked()).toEqual([times[0]?.start_at]);
});
