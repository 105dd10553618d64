import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { places } from '../../Platform/places';
import type { PlacePrediction, PlaceRecord } from '../../Platform/places.types';
import { areaAround, getSelectedAddressPayload, transformAnswer } from '../placeAnswers';
import { usePlacesSearch } from '../usePlacesSearch';

const place: PlaceRecord = {
  placeID: 'g1',
  name: 'Maple "Leaf"',
  address: '1 Main St #4',
  openingHours: { openNow: true },
  addressComponents: [{ name: 'Ontario', shortName: 'ON', types: ['province'] }],
};

test('the bot gets the whole place as one value, with snake-case keys', () => {
  const { payload, addressInfo } = getSelectedAddressPayload(place, 'address', '{"slot":%VALUE%}');
  expect(JSON.parse(JSON.parse(payload))).toEqual({
    place_id: 'g1',
    name: 'Maple "Leaf"',
    address: '1 Main St #4',
    opening_hours: { open_now: true },
    address_components: [{ long_name: 'Ontario', short_name: 'ON', types: ['province'] }],
  });
  expect(addressInfo).toMatchObject({ placeId: 'g1', placeType: 'address', address: '1 Main St #4' });
  expect(transformAnswer({ placeID: 'g2', priceLevel: 3 })).toEqual({ place_id: 'g2', address_components: [] });
});

test('the area around a member extends equally far on all sides', () => {
  const area = areaAround({ latitude: 45, longitude: -73 }, 10_000);
  const metresInDegree = 111_195;
  expect((area.latitudeNE - 45) * metresInDegree).toBeCloseTo(10_000, -1);
  expect((-73 - area.longitudeSW) * metresInDegree * Math.cos(Math.PI / 4)).toBeCloseTo(10_000, -1);
});

let form: ReturnType<typeof usePlacesSearch>;
const Form = () => {
  form = usePlacesSearch({ type: undefined });
  return null;
};

describe('the search', () => {
  const root = createRoot(document.createElement('div'));

  /** A fake place service, which answers when the test says so. */
  const asked: Record<string, { answer: (found: PlacePrediction[]) => void; fail: (error: Error) => void }> = {};
  const found = (text: string): PlacePrediction[] => [{ placeID: text, primaryText: text }];

  beforeEach(() => {
    Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
    jest.useFakeTimers();
    jest.spyOn(places, 'predictions').mockImplementation(
      (text) =>
        new Promise((answer, fail) => {
          asked[text] = { answer, fail };
        }),
    );
    act(() => root.render(<Form key={Math.random()} />));
  });

  const type = (text: string, wait = 0) =>
    act(async () => {
      form[1](text);
      await jest.advanceTimersByTimeAsync(wait);
    });

  test('sends one request after a pause in typing, but shows at once that it is searching', async () => {
    await type('1', 900);
    await type('12', 900);
    expect(form[0].running).toBe(true);
    expect(places.predictions).not.toHaveBeenCalled();
    await type('12 Main', 1000);
    expect(places.predictions).toHaveBeenCalledTimes(1);
    // The search is limited to Canada for members there, and includes all types if the question names none.
    expect(places.predictions).toHaveBeenCalledWith('12 Main', { country: 'CA' }, expect.any(String));
    await act(async () => asked['12 Main']?.answer(found('12 Main')));
    expect(form[0]).toMatchObject({ running: false, results: found('12 Main') });
  });

  test('late results never replace newer ones', async () => {
    await type('old', 1000);
    await type('new', 1000);
    await act(async () => asked.new?.answer(found('new')));
    await act(async () => asked.old?.answer(found('old')));
    expect(form[0].results).toEqual(found('new'));
  });

  test('clearing the text drops running searches, and an error stays until the next search', async () => {
    await type('a', 1000);
    await type('', 1000);
    await act(async () => asked.a?.answer(found('a')));
    expect(form[0]).toMatchObject({ running: false, results: [] });
    await type('b', 1000);
    await act(async () => asked.b?.fail(new Error('offline')));
    expect(form[0]).toMatchObject({ running: false, error: new Error('offline') });
    await type('c');
    expect(form[0].error).toBeUndefined();
  });
});
