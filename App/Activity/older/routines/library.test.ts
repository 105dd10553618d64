import { playServices, startSession } from '../../../Store/testing';
import { WellnessCenterTypes as Types } from '../../state/older/wellnessCenterActions';
import { fetchContent } from './library';

afterEach(() => jest.restoreAllMocks());

const items = {
  video: [
    { id: 1, subcategory: 'Yoga', created_at: '2030-01-01T00:00:00Z' },
    { id: 2, subcategory: 'Strength' },
    { id: 3, subcategory: null },
  ],
  audio: [{ id: 4, subcategory: 'yoga', created_at: '2030-03-01T00:00:00Z' }],
  document: [{ id: 5, subcategory: 'YOGA' }],
};

test.each([
  [
    'by subcategory',
    200,
    [
      ['Yoga', 4, 1, 5, 5],
      ['Strength', 2],
    ],
  ],
  ['only if all parts could be loaded', 503, undefined],
])('a category of the library is stored %s', async (_, status, shelves) => {
  playServices((line) => {
    const kind = (['video', 'audio', 'document'] as const).find((one) => line.includes(`/${one}/`)) ?? 'video';
    return { status: kind === 'audio' ? status : 200, body: { items: items[kind] } };
  });
  const { run, getState } = startSession();
  await run(fetchContent, Types.setContent('Training'));
  const { data, retry } = getState().wellnessCenter.library;
  expect(data?.map(({ subcategory, data }) => [subcategory, ...data.map(({ id }) => id)])).toEqual(shelves);
  expect(retry).toBe(!shelves);
});
